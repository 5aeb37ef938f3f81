// What a weak reference can point to: objects and components.
#pragma once

class Entity {
public:
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;
    virtual ~Entity();

    struct Key {
        std::uint32_t slot = 0;
        std::uint32_t generation = 0;  // 0: points to nothing
        bool operator==(const Key&) const = default;
    };
    Key GetKey() const { return key_; }
    static Entity* Find(Key key);
    [[noreturn]] static void ThrowGone();

protected:
    Entity();
    // References test false from now on, though the memory stays until the frame has ended.
    void Forget();

private:
    Key key_;
};

// What was looked for by name. It reads as a pointer, and may be null; to use a missing one untested throws,
// as with a Ref.
template <class T>
class Found {
public:
    explicit Found(T* target) : target_(target) {}
    operator T*() const { return target_; }  // NOLINT: reads as a pointer
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!target_) Entity::ThrowGone();
        return *target_;
    }

private:
    T* target_;
};

// A reference that tests false once its target is destroyed. Keep these across frames, never plain pointers.
// To use it untested then throws: the frame goes on, and the reader gets back to a screen that works.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}                                                     // NOLINT: reads as a pointer
    Ref(const T* target) : key_(target ? target->GetKey() : Entity::Key{}) {}  // NOLINT: reads as a pointer
    Ref(const Found<T>& target) : Ref(static_cast<T*>(target)) {}              // NOLINT: reads as a pointer

    T* Get() const { return static_cast<T*>(Entity::Find(key_)); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        T* target = Get();
        if (!target) Entity::ThrowGone();
        return *target;
    }
    explicit operator bool() const { return Entity::Find(key_) != nullptr; }
    bool operator==(const Ref&) const = default;

private:
    Entity::Key key_;
};
