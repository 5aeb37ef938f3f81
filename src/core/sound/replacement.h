// Handlers that stand in for an operation: all of them are called, in the order in which they were added, and
// the last one's result counts. They may be added and removed on any thread.
#pragma once

#include <mutex>

template <class Signature>
class Replacement;

template <class Result, class... Args>
class Replacement<Result(Args...)> {
public:
    using Handler = std::function<Result(Args...)>;

    // The returned number removes the handler.
    int Add(Handler handler) {
        const std::lock_guard lock(mutex_);
        handlers_.emplace_back(++lastNumber_, std::move(handler));
        return lastNumber_;
    }
    void Remove(int number) {
        const std::lock_guard lock(mutex_);
        std::erase_if(handlers_, [number](const auto& entry) { return entry.first == number; });
    }

    // The result, or just true where there is none; nothing when no handler stands in.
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

    static inline std::mutex mutex_;  // shared, so that the lists can be moved
    List handlers_;
    int lastNumber_ = 0;
};
