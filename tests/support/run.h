// Runs the app in a test, as fast as the machine can. All state is reset at the end. Warnings, errors and
// exceptions in the log fail the test, unless the test removes them with TakeWarnings().
#pragma once

#include <gtest/gtest.h>

#include <mutex>
#include <thread>

#include "platform/log.h"
#include "platform/run_state.h"
#include "platform/scene/frames.h"
#include "platform/scene/object.h"
#include "platform/scene/pending_work.h"

class Run : public testing::Test {
protected:
    Run() {
        RunStateBase::ResetAll();  // tests that don't use this class may have left some state
        listener_ = Log::AddListener([this](Log::Level level, std::string_view text) {
            if (level == Log::Level::Info) return;
            std::lock_guard lock(mutex_);
            warnings_.emplace_back(text);
        });
    }
    ~Run() override {
        Frames::EndRun();
        Log::RemoveListener(listener_);
        for (const std::string& complaint : warnings_)
            ADD_FAILURE() << "unexpected in the log: " << complaint;
    }

    static void Tick(int frames = 1) {
        for (int i = 0; i < frames; ++i) Frames::Tick();
    }
    // Runs the app for this many seconds of its own time, including the work of other threads.
    static void Wait(float seconds) {
        for (float passed = 0; passed < seconds; passed += Frames::kTickSeconds) {
            Tick();
            PendingWork::Await();
        }
    }

    // Runs the app until the condition is true. Use it to wait for other threads. Returns false if it isn't
    // true after this many seconds of real time.
    static bool WaitUntil(const std::function<bool()>& condition, float seconds = 20) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::duration<float>(seconds);
        while (!condition()) {
            if (std::chrono::steady_clock::now() > end) return false;
            Tick();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return true;
    }

    // Starts a task, as a screen would. The result is set when the task has ended.
    template <class T>
    static std::shared_ptr<std::optional<T>> Begin(Task<T> task) {
        const auto result = std::make_shared<std::optional<T>>();
        Caller().Start(Keep(std::move(task), result));
        return result;
    }
    template <class T>
    static T Result(Task<T> task) {
        const auto result = Begin(std::move(task));
        EXPECT_TRUE(WaitUntil([&] { return result->has_value(); }));
        return result->value_or(T{});
    }
    static void Finish(Task<> task) {
        const TaskHandle handle = Caller().Start(std::move(task));
        EXPECT_TRUE(WaitUntil([&] { return !handle.IsRunning(); }));
    }
    // The component that runs the tasks of a test. It is destroyed with its scene.
    static Component& Caller() {
        Object* object = Object::Find("Caller");
        return *(object ? object : Object::Create("Caller"))->GetOrAdd<Component>();
    }

    std::vector<std::string> TakeWarnings() {
        std::lock_guard lock(mutex_);
        return std::exchange(warnings_, {});
    }

private:
    template <class T>
    static Task<> Keep(Task<T> task, std::shared_ptr<std::optional<T>> result) {
        *result = co_await std::move(task);
    }

    int listener_ = 0;
    std::mutex mutex_;  // any thread may log
    std::vector<std::string> warnings_;
};
