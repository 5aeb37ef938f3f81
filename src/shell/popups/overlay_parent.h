// The parent object for popups and the loading panel in the current scene.
#pragma once

#include "platform/ui/ui.h"

inline Camera* MainCamera() {
    const Object* object = Object::Find("MainCamera");
    return object ? object->Get<Camera>() : nullptr;
}

inline Object* OverlayParent() {
    if (const Camera* camera = MainCamera()) return &camera->Host();
    const UIRoot* root = Object::FindFirst<UIRoot>();
    return root ? &root->Host() : nullptr;
}
