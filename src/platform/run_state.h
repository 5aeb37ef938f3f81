// State of one run of the app. It has its initial value again when the app is restarted.
#pragma once

class RunStateBase {
public:
    // Resets every RunState to its initial value. Call it when all objects are destroyed.
    static void ResetAll();

    RunStateBase(const RunStateBase&) = delete;
    RunStateBase& operator=(const RunStateBase&) = delete;

protected:
    RunStateBase();
    ~RunStateBase() = default;
    virtual void Reset() = 0;
};

// A value that is reset when the app is restarted. Declare it `static inline` in a class or at namespace
// scope, never inside a function or an object.
template <class T>
class RunState final : public RunStateBase {
public:
    RunState() requires std::default_initializable<T> : make_([] { return T{}; }) {}
    // `make` returns the initial value.
    explicit RunState(std::function<T()> make) : make_(std::move(make)), value_(make_()) {}
    RunState(T first) requires std::copyable<T>  // NOLINT: implicit on purpose
        : make_([first] { return first; }), value_(std::move(first)) {}

    RunState& operator=(T value) {
        value_ = std::move(value);
        return *this;
    }

    T& Get() { return value_; }
    T& operator*() { return value_; }
    T* operator->() { return &value_; }
    operator T&() { return value_; }  // NOLINT: implicit on purpose

private:
    void Reset() override { value_ = make_(); }

    std::function<T()> make_;
    T value_{};
};
