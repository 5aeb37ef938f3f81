// For an object that is in front of a list, but not part of it: a drag that begins on the object still moves
// the list.
#pragma once

#include "platform/scene/object.h"

class OverList : public Component {
public:
    Ref<Object> list;

    // The next object that a drag on `object` may move: its parent, or the list behind it.
    static const Object* DragParent(const Object& object);
};
