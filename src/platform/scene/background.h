// Work on another thread as one step of a task. It is carried out to its end even when the task ends before.
//
//     const auto decode = [bytes] { return Decode(bytes); };
//     const Picture picture = co_await Background(decode);
#pragma once

#include "platform/scene/main_thread.h"
#include "platform/scene/task.h"

template <class Work>
Task<std::invoke_result_t<Work>> Background(Work work) {
    using Result = std::invoke_result_t<Work>;
    const auto result = std::make_shared<std::optional<Result>>();
    MainThread::Await(std::move(work), [result](Result value) { *result = std::move(value); });
    while (!*result) co_await NextFrame{};
    co_return std::move(**result);
}
