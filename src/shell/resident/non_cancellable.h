// Runs a task to its end even if the screen that started it is closed: the reader closes a popup, or follows
// a link.
//
//     const Json::Tree reply = co_await NonCancellable(CommonWebRequest::AsynchronousAPI(path, fields));
//
// A waiting caller resumes in the frame in which the task ends. Not for tasks that open popups: these close
// with their scene, and the task would never end.
#pragma once

#include "shell/resident/resident_object.h"

template <class T>
Task<T> NonCancellable(Task<T> work) {
    const auto result = std::make_shared<T>();
    const auto keep = [](Task<T> work, std::shared_ptr<T> result) -> Task<> {
        *result = co_await std::move(work);
    };
    const TaskHandle running = Resident().Start(keep(std::move(work), result));
    while (running.IsRunning()) co_await EndOfFrame{};
    co_return std::move(*result);
}

inline Task<> NonCancellable(Task<> work) {
    const TaskHandle running = Resident().Start(std::move(work));
    while (running.IsRunning()) co_await EndOfFrame{};
}
