// Handlers that replace an operation. All are called in the order in which they were added, and the last
// result counts. They can be added and removed on any thread.
#pragma once

#include <mutex>

template <class Signature>
class OverrideHandlers;

template <class Result, class... Args>
class OverrideHandlers<Result(Args...)> {
public:
    using Handler = std::function<Result(Args...)>;

    // Returns the handler's number, for Remove().
    int Add(Handler handler) {
        const std::lock_guard lock(mutex_);
        handlers_.emplace_back(++lastNumber_, std::move(handler));
        return lastNumber_;
    }
    void Remove(int number) {
        const std::lock_guard lock(mutex_);
        std::erase_if(handlers_, [number](const auto& entry) { return entry.first == number; });
    }

    // Calls the handlers. Returns the last result, or nothing without handlers. If the handlers return void,
    // returns whether there are any handlers.
    auto operator()(const Args&... args) const {
        if constexpr (std::is_void_v<Result>) {
            const auto handlers = Handlers();
            for (const auto& [number, handler] : handlers) handler(args...);
            return !handlers.empty();
        } else {
            std::optional<Result> result;
            for (const auto& [number, handler] : Handlers()) result = handler(args...);
            return result;
        }
    }

private:
    using List = std::vector<std::pair<int, Handler>>;

    List Handlers() const {
        const std::lock_guard lock(mutex_);
        return handlers_;
    }

    static inline std::mutex mutex_;  // shared by all lists, because a mutex can't be moved
    List handlers_;
    int lastNumber_ = 0;
};
