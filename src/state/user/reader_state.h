// State that belongs to the reader: it is as it was declared, in a new run of the app and when another reader
// takes their place. Declare and use it like a RunState.
#pragma once

#include "platform/run_state.h"

class ReaderStateBase {
public:
    // The title screen calls it, when nothing of the reader's screens is left.
    static void ForgetAll() {
        for (const auto& forget : All()) forget();
    }

protected:
    static std::vector<std::function<void()>>& All() {
        static std::vector<std::function<void()>> all;
        return all;
    }
};

template <class T>
class ReaderState final : ReaderStateBase {
public:
    ReaderState() {
        All().push_back([this] { value_ = T{}; });
    }
    ReaderState(const ReaderState&) = delete;

    ReaderState& operator=(T value) {
        value_ = std::move(value);
        return *this;
    }

    T& Get() { return value_.Get(); }
    T& operator*() { return value_.Get(); }
    T* operator->() { return &value_.Get(); }
    operator T&() { return value_.Get(); }  // NOLINT: reads as the value itself

private:
    RunState<T> value_;
};
