// One run of the app in a test: it ticks as fast as the machine can, and its end leaves nothing behind.
// Warnings, errors and exceptions in the log fail the test unless it says that it expects them.
#pragma once

#include <gtest/gtest.h>

#include "platform/log.h"
#include "platform/scene/frames.h"
#include "platform/scene/object.h"

class Run : public testing::Test {
protected:
    Run() {
        listener_ = Log::AddListener([this](Log::Level level, std::string_view text) {
            if (level != Log::Level::Info) complaints_.emplace_back(text);
        });
    }
    ~Run() override {
        Frames::EndRun();
        Log::RemoveListener(listener_);
        for (const std::string& complaint : complaints_)
            ADD_FAILURE() << "unexpected in the log: " << complaint;
    }

    static void Tick(int frames = 1) {
        for (int i = 0; i < frames; ++i) Frames::Tick();
    }
    static void Wait(float seconds) { Tick(static_cast<int>(std::ceil(seconds / Frames::kTickSeconds))); }

    // What the log has complained about so far; the test takes care of it.
    std::vector<std::string> TakeComplaints() { return std::exchange(complaints_, {}); }

private:
    int listener_ = 0;
    std::vector<std::string> complaints_;
};
