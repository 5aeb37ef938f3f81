// A test with both a screen and a sample server.
#pragma once

#include "tests/support/screen.h"
#include "tests/support/server_run.h"

class ServerScreen : public ServerRun, public Screen {
protected:
    ServerScreen() { Root(); }

    // Runs a task on an object of the scene, as a screen would. The result comes when it has ended.
    template <class T>
    std::shared_ptr<std::optional<T>> Begin(Task<T> task) {
        const auto result = std::make_shared<std::optional<T>>();
        Root()->Get<UIRoot>()->Start(Keep(std::move(task), result));
        return result;
    }
    template <class T>
    T Result(Task<T> task) {
        const auto result = Begin(std::move(task));
        EXPECT_TRUE(WaitUntil([&] { return result->has_value(); }));
        return result->value_or(T{});
    }
    void Finish(Task<> task) {
        const TaskHandle handle = Root()->Get<UIRoot>()->Start(std::move(task));
        EXPECT_TRUE(WaitUntil([&] { return !handle.IsRunning(); }));
    }

private:
    template <class T>
    static Task<> Keep(Task<T> task, std::shared_ptr<std::optional<T>> result) {
        *result = co_await std::move(task);
    }
};
