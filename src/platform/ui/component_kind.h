// Finds the kind of a component, for drawing and layout. Both need the kind of each component in every frame,
// so it is cached by type, which is faster than casts.
#pragma once

#include "platform/scene/component.h"

enum class ComponentKind { None, Widget, Panel, TouchArea, Arrangement };

ComponentKind ComponentKindOf(const Component& component);
