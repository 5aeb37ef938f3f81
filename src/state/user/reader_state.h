// State that belongs to the reader. It is reset when the app restarts, and when another reader replaces this
// one. Declare and use it like a RunState.
#pragma once

#include "platform/run_state.h"

class ReaderStateBase {
public:
    // Resets every ReaderState. The title screen calls it when no other screen is left.
    static void ResetAll() {
        for (const auto& forget : ResetFunctions()) forget();
    }

protected:
    static std::vector<std::function<void()>>& ResetFunctions() {
        static std::vector<std::function<void()>> all;
        return all;
    }
};

template <class T>
class ReaderState final : ReaderStateBase {
public:
    ReaderState() {
        ResetFunctions().push_back([this] { value_ = T{}; });
    }
    ReaderState(const ReaderState&) = delete;

    ReaderState& operator=(T value) {
        value_ = std::move(value);
        return *this;
    }

    T& Get() { return value_.Get(); }
    T& operator*() { return value_.Get(); }
    T* operator->() { return &value_.Get(); }
    operator T&() { return value_.Get(); }  // NOLINT: implicit on purpose

private:
    RunState<T> value_;
};
