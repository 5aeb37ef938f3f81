// A coroutine that runs over several frames:
//
//     Task<> TitleScreen::FadeIn() {
//         co_await Seconds{0.5f};
//         auto reply = co_await Ask();   // runs another task inside this one, without losing a frame
//         while (!ready_) co_await NextFrame{};
//     }
//     Start(FadeIn());                   // starts it on a component: it runs to its first wait immediately
//
// Take arguments by value, because the coroutine may outlive the caller's variables.
#pragma once

struct NextFrame {};   // resumes after the updates of the next frame
struct EndOfFrame {};  // resumes when this frame has been drawn
struct Seconds {       // resumes after this time
    float seconds;
};

template <class T = void>
class Task;

namespace TaskDetail {

using Continue = std::coroutine_handle<>;  // a waiting coroutine

// These functions store where the running task continues, and when.
void Wait(Continue here, NextFrame);
void Wait(Continue here, EndOfFrame);
void Wait(Continue here, Seconds wait);

template <class Wanted>
struct Awaiter {
    Wanted wanted;
    bool await_ready() const noexcept { return false; }
    void await_suspend(Continue here) const { Wait(here, wanted); }
    void await_resume() const noexcept {}
};

// What a task stores while it runs. The compiler calls the functions with underscores in their names.
struct PromiseBase {
    Continue after;  // the task that waits for this one
    std::exception_ptr exception;

    struct FinalAwaiter {  // at the end of a task, continues the task that waits for it
        bool await_ready() const noexcept { return false; }
        template <class Promise>
        Continue await_suspend(std::coroutine_handle<Promise> here) const noexcept {
            const Continue after = here.promise().after;
            return after ? after : std::noop_coroutine();
        }
        void await_resume() const noexcept {}
    };
    std::suspend_always initial_suspend() const noexcept { return {}; }
    FinalAwaiter final_suspend() const noexcept { return {}; }
    void unhandled_exception() { exception = std::current_exception(); }

    Awaiter<NextFrame> await_transform(NextFrame wanted) const { return {wanted}; }
    Awaiter<EndOfFrame> await_transform(EndOfFrame wanted) const { return {wanted}; }
    Awaiter<Seconds> await_transform(Seconds wanted) const { return {wanted}; }
    template <class T>
    Task<T>&& await_transform(Task<T>&& task) const {
        return std::move(task);
    }
};

template <class T>
struct Promise : PromiseBase {
    std::optional<T> value;
    Task<T> get_return_object();
    template <class U>
    void return_value(U&& result) {
        value.emplace(std::forward<U>(result));
    }
    T Take() { return std::move(*value); }
};

template <>
struct Promise<void> : PromiseBase {
    Task<void> get_return_object();
    void return_void() const {}
    void Take() const {}
};

}  // namespace TaskDetail

// A coroutine that returns a T. It begins when it is started or awaited.
template <class T>
class [[nodiscard]] Task {
public:
    using promise_type = TaskDetail::Promise<T>;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Task(Handle handle) : handle_(handle) {}
    Task(Task&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    Task& operator=(Task&& other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Task() {
        if (handle_) handle_.destroy();
    }

    Handle Release() { return std::exchange(handle_, {}); }  // the caller then owns the coroutine

    bool await_ready() const noexcept { return false; }
    Handle await_suspend(TaskDetail::Continue after) {
        handle_.promise().after = after;
        return handle_;
    }
    T await_resume() {
        if (handle_.promise().exception) std::rethrow_exception(handle_.promise().exception);
        return handle_.promise().Take();
    }

private:
    Handle handle_;
};

template <class T>
Task<T> TaskDetail::Promise<T>::get_return_object() {
    return Task<T>(Task<T>::Handle::from_promise(*this));
}
inline Task<void> TaskDetail::Promise<void>::get_return_object() {
    return Task<void>(Task<void>::Handle::from_promise(*this));
}

// Refers to a started task, which may have ended.
class TaskHandle {
public:
    TaskHandle() = default;
    explicit TaskHandle(std::uint64_t number) : number_(number) {}

    bool IsRunning() const;
    // Ends the task at its current wait. Its local variables are destroyed at the end of the frame. A task
    // that stops itself runs on to its next wait.
    void Stop() const;
    bool operator==(const TaskHandle&) const = default;

private:
    std::uint64_t number_ = 0;  // 0: no task
};

Task<> Until(std::function<bool()> condition);  // checks the condition immediately, then once per frame
Task<> Join(TaskHandle other);
