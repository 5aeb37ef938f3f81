// The parent object for popups and the loading panel in the current scene.
#pragma once

#include "platform/ui/ui.h"

inline Camera* MainCamera() {
    const Object* object = Object::Find("MainCamera");
    return object ? object->Get<Camera>() : nullptr;
}

// Returns the main camera's object or, if there is no camera, the UI root's.
inline Object* OverlayParent() {
    if (const Camera* camera = MainCamera()) return &camera->Host();
    const UIRoot* root = Object::FindFirst<UIRoot>();
    return root ? &root->Host() : nullptr;
}
