// Tells what a component is for drawing and layout. That is needed for all components in every frame, so it
// is cached by type, which is faster than casts.
#pragma once

#include "platform/scene/component.h"

enum class ComponentKind { None, Widget, Panel, TouchArea, Arrangement };

ComponentKind ComponentKindOf(const Component& component);
