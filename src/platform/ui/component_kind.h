// What a component means to the screen. Drawing and measuring ask it of all components in each frame: the
// answer is remembered by type, which takes less time than casts do.
#pragma once

#include "platform/scene/component.h"

enum class ComponentKind { None, Widget, Panel, TouchArea, Arrangement };

ComponentKind ComponentKindOf(const Component& component);
