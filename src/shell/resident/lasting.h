// For what must come to its end, whatever becomes of the screen that asked for it: the reader closes a popup,
// or a link takes them elsewhere.
//
//     const Json::Tree reply = co_await Lasting(CommonWebRequest::AsynchronousAPI(path, fields));
//
// Callers that wait go on in the frame in which it is done. What opens popups doesn't belong there: they end
// with their scene, and nobody would answer.
#pragma once

#include "shell/resident/resident_object.h"

template <class T>
Task<T> Lasting(Task<T> work) {
    const auto result = std::make_shared<T>();
    const auto keep = [](Task<T> work, std::shared_ptr<T> result) -> Task<> {
        *result = co_await std::move(work);
    };
    const TaskHandle running = Resident().Start(keep(std::move(work), result));
    while (running.IsRunning()) co_await EndOfFrame{};
    co_return std::move(*result);
}

inline Task<> Lasting(Task<> work) {
    const TaskHandle running = Resident().Start(std::move(work));
    while (running.IsRunning()) co_await EndOfFrame{};
}
