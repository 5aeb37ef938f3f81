// Base class of the objects in the scene and of their components. A Ref points to one of them, and notices
// when it is destroyed.
#pragma once

class Entity {
public:
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;
    virtual ~Entity();

    // Identifies an entity, even after its end.
    struct EntityId {
        std::uint32_t slot = 0;
        std::uint32_t generation = 0;  // how often the slot was used; 0: no entity
        bool operator==(const EntityId&) const = default;
    };
    EntityId GetEntityId() const { return entityId_; }
    static Entity* Find(EntityId key);  // null if the entity has been destroyed
    [[noreturn]] static void ThrowMissing();

protected:
    Entity();
    // Makes all references to this entity test false. Its memory is freed at the end of the frame.
    void Invalidate();

private:
    EntityId entityId_;
};

// The result of a lookup by name. It works like a pointer that may be null, but dereferencing null throws an
// exception.
template <class T>
class Found {
public:
    explicit Found(T* target) : target_(target) {}
    operator T*() const { return target_; }  // NOLINT: implicit on purpose
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!target_) Entity::ThrowMissing();
        return *target_;
    }

private:
    T* target_;
};

// A reference that tests false once its target is destroyed. Use it instead of a pointer to keep a reference
// across frames. Dereferencing it after that throws an exception, which is logged and, except during a
// chapter, leads to the title screen.
template <class T>
class Ref {
public:
    Ref() = default;
    // These constructors are implicit on purpose.
    Ref(std::nullptr_t) {}                                                                    // NOLINT
    Ref(const T* target) : targetId_(target ? target->GetEntityId() : Entity::EntityId{}) {}  // NOLINT
    Ref(const Found<T>& target) : Ref(static_cast<T*>(target)) {}                             // NOLINT

    // Null if the target has been destroyed.
    T* Get() const { return static_cast<T*>(Entity::Find(targetId_)); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        T* target = Get();
        if (!target) Entity::ThrowMissing();
        return *target;
    }
    explicit operator bool() const { return Entity::Find(targetId_) != nullptr; }
    bool operator==(const Ref&) const = default;

private:
    Entity::EntityId targetId_;
};
