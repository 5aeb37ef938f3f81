// Runs work on another thread as a step of a task. The work is finished even if the task ends earlier. An
// exception in the work is thrown again in the task.
//
//     const auto decode = [bytes] { return Decode(bytes); };
//     const Picture picture = co_await RunInBackground(decode);
#pragma once

#include <future>

#include "platform/scene/task.h"
#include "platform/scene/thread_pool.h"

template <class Work>
Task<std::invoke_result_t<Work>> RunInBackground(Work work) {
    const auto step = std::make_shared<std::packaged_task<std::invoke_result_t<Work>()>>(std::move(work));
    auto result = step->get_future();
    ThreadPool::Run([step] { (*step)(); });
    while (result.wait_for(std::chrono::seconds(0)) != std::future_status::ready) co_await NextFrame{};
    co_return result.get();
}
