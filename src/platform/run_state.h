// State that belongs to one run of the app: a new run finds it as it was declared.
#pragma once

class RunStateBase {
public:
    // Puts every RunState back to its first value. The app calls it once its scenes are gone.
    static void ResetAll();

    RunStateBase(const RunStateBase&) = delete;
    RunStateBase& operator=(const RunStateBase&) = delete;

protected:
    RunStateBase();
    ~RunStateBase() = default;
    virtual void Reset() = 0;
};

// Declare it `static inline` in a class or at namespace scope, never inside a function or an object.
template <class T>
class RunState final : public RunStateBase {
public:
    RunState() requires std::default_initializable<T> : make_([] { return T{}; }) {}
    explicit RunState(std::function<T()> make) : make_(std::move(make)), value_(make_()) {}
    RunState(T first) requires std::copyable<T>  // NOLINT: reads as the value itself
        : make_([first] { return first; }), value_(std::move(first)) {}

    RunState& operator=(T value) {
        value_ = std::move(value);
        return *this;
    }

    T& Get() { return value_; }
    T& operator*() { return value_; }
    T* operator->() { return &value_; }
    operator T&() { return value_; }  // NOLINT: reads as the value itself

private:
    void Reset() override { value_ = make_(); }

    std::function<T()> make_;
    T value_{};
};
