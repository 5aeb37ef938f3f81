// A call that only one task may make at a time. The place is free again when the task ends, however it does.
#pragma once

#include "platform/run_state.h"

class OneAtATime {
public:
    explicit OneAtATime(RunState<bool>& isTaken)
        : isTaken_(isTaken), isMine_(!std::exchange(isTaken.Get(), true)) {}
    ~OneAtATime() { Leave(); }
    OneAtATime(const OneAtATime&) = delete;

    bool IsMine() const { return isMine_; }
    void Leave() {
        if (std::exchange(isMine_, false)) isTaken_ = false;
    }

private:
    RunState<bool>& isTaken_;
    bool isMine_;
};
