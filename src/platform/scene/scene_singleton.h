// For components that exist once in a scene:
//
//     class BlindEffect : public Component, public SceneSingleton<BlindEffect>
#pragma once

#include "platform/scene/object.h"

template <class T>
class SceneSingleton {
public:
    // The scene's only component of this type. Null if there is none.
    static T* Singleton() {
        if (!instance_) instance_ = Object::FindFirst<T>();
        return instance_.Get();
    }

private:
    static inline Ref<T> instance_;
};
