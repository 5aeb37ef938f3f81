// An ordered list of callbacks. It may be changed while it fires: removed callbacks are no longer called, and
// added ones are first called by the next Fire.
#pragma once

#include "platform/scene/entity.h"

template <class... Args>
class Event {
public:
    using Handler = std::function<void(Args...)>;

    // Returns a number for Remove.
    int Add(Handler handler) { return Add(nullptr, std::move(handler)); }
    // The handler is no longer called once its owner is destroyed.
    int Add(const Entity* owner, Handler handler) {
        std::erase_if(entries_, [](const auto& entry) { return !entry->IsLive(); });
        const Entity::EntityId key = owner ? owner->GetEntityId() : Entity::EntityId{};
        entries_.push_back(std::make_shared<Entry>(Entry{++lastNumber_, key, std::move(handler)}));
        return lastNumber_;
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
            if (entry->IsLive()) entry->handler(args...);
        }
    }

private:
    struct Entry {
        int number = 0;
        Entity::EntityId owner;
        Handler handler;
        bool live = true;
        bool IsLive() const { return live && (owner == Entity::EntityId{} || Entity::Find(owner)); }
    };
    std::vector<std::shared_ptr<Entry>> entries_;
    int lastNumber_ = 0;
};
