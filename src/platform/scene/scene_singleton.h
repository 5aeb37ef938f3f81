// For components of which a scene has one: `class BlindEffect : public Component, public
// SceneSingleton<BlindEffect>`.
#pragma once

#include "platform/scene/object.h"

template <class T>
class SceneSingleton {
public:
    // Null where the scene has none.
    static T* Singleton() {
        if (!_Instance) _Instance = Object::FindFirst<T>();
        return _Instance.Get();
    }

private:
    static inline Ref<T> _Instance;
};
