/*
 * Gives each entity an id that can still be asked about after the entity is gone. The constructor
 * takes a free slot, or appends one, and copies the slot's generation into the id. Invalidate
 * empties the slot and raises its generation, so Find no longer accepts the old id even when
 * another entity uses the slot.
 */
#include "platform/scene/entity.h"

namespace {

struct Slot {
    Entity* entity = nullptr;
    std::uint32_t generation = 1;
};

struct Slots {
    std::vector<Slot> all;
    std::vector<std::uint32_t> free;
};

Slots& GetSlots() {
    static auto& slots = *new Slots;  // never freed, because static objects may destroy entities at exit
    return slots;
}

}  // namespace

Entity::Entity() {
    Slots& slots = GetSlots();
    if (slots.free.empty()) {
        slots.free.push_back(static_cast<std::uint32_t>(slots.all.size()));
        slots.all.emplace_back();
    }
    entityId_.slot = slots.free.back();
    slots.free.pop_back();
    Slot& slot = slots.all[entityId_.slot];
    slot.entity = this;
    entityId_.generation = slot.generation;
}

Entity::~Entity() { Invalidate(); }

void Entity::Invalidate() {
    Slots& slots = GetSlots();
    Slot& slot = slots.all[entityId_.slot];
    // The destructor gets here a second time after an earlier Invalidate, when the slot may
    // already belong to another entity.
    if (slot.entity != this || slot.generation != entityId_.generation) return;
    slot.entity = nullptr;
    // An id with slot 0 and generation 1 stops matching here; the next entity in slot 0 gets
    // generation 2.
    ++slot.generation;
    slots.free.push_back(entityId_.slot);
}

Entity* Entity::Find(EntityId key) {
    // Has to come before the index: a default id names slot 0, which may not exist yet.
    if (key.generation == 0) return nullptr;
    const Slot& slot = GetSlots().all[key.slot];
    return slot.generation == key.generation ? slot.entity : nullptr;
}

void Entity::ThrowMissing() { throw std::out_of_range("a required object is missing"); }
