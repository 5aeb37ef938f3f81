// For what stands over a list without lying in it: a finger that begins there moves the list all the same.
#pragma once

#include "platform/scene/object.h"

class OverList : public Component {
public:
    Ref<Object> list;

    // From what a finger is on, outwards: what it may move next.
    static const Object* Around(const Object& object);
};
