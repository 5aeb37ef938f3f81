// An ordered list of handlers. It may be changed while it fires: a handler that was removed isn't called any
// more, one that was added waits for the next time.
#pragma once

#include "platform/scene/entity.h"

template <class... Args>
class Event {
public:
    using Handler = std::function<void(Args...)>;

    // The returned number removes the handler.
    int Add(Handler handler) {
        entries_.push_back(std::make_shared<Entry>(Entry{++lastNumber_, std::move(handler)}));
        return lastNumber_;
    }
    // The handler ends with its owner.
    int Add(const Entity* owner, Handler handler) {
        return Add([owner = owner->GetKey(), handler = std::move(handler)](Args... args) {
            if (Entity::Find(owner)) handler(args...);
        });
    }
    void Set(Handler handler) {
        Clear();
        Add(std::move(handler));
    }
    void Remove(int number) {
        std::erase_if(entries_, [number](const auto& entry) {
            if (entry->number != number) return false;
            entry->live = false;
            return true;
        });
    }
    void Clear() {
        for (const auto& entry : entries_) entry->live = false;
        entries_.clear();
    }
    bool IsEmpty() const { return entries_.empty(); }

    void Fire(Args... args) const {
        const auto entries = entries_;
        for (const auto& entry : entries) {
            if (entry->live) entry->handler(args...);
        }
    }

private:
    struct Entry {
        int number;
        Handler handler;
        bool live = true;
    };
    std::vector<std::shared_ptr<Entry>> entries_;
    int lastNumber_ = 0;
};
