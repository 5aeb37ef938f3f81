// Objects that live from the first scene to the end of the run, each named after the component that it
// carries.
#pragma once

#include "platform/scene/component_types.h"

// Does nothing where there is one already, or where the type isn't part of this program.
inline Object* MakeResident(const std::string& name, std::string_view component) {
    if (Object* object = Object::Find(name)) return object;
    const TypeInfo* type = Types::Find(component);
    if (!type || !type->add) return nullptr;
    Object* object = Object::Create(name);
    object->SurviveScenes();
    type->add(*object);
    return object;
}

// For what must come to its end, whatever becomes of the screen that began it: tasks started on this one do.
inline Component& Resident() {
    return *MakeResident("ResidentController", "ResidentController")->Get<Component>();
}
