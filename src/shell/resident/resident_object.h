// Objects that exist until the app ends, even if the scene changes. Each runs one component.
#pragma once

#include "platform/scene/component_types.h"

// Creates the object, or returns the existing one. Returns null if the component isn't part of this program.
inline Object* MakeResident(const std::string& name, std::string_view component) {
    if (Object* object = Object::Find(name)) return object;
    const TypeInfo* type = Types::Find(component);
    if (!type || !type->add) return nullptr;
    Object* object = Object::Create(name);
    object->SurviveScenes();
    type->add(*object);
    return object;
}

// Returns a component that exists until the app ends. Tasks that are started on it don't end when the screen
// changes.
inline Component& Resident() {
    return *MakeResident("ResidentController", "ResidentController")->Get<Component>();
}
