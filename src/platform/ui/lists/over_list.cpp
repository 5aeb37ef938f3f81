/*
 * Makes a drag on an object in front of a list climb to that list instead of its parent.
 */
#include "platform/ui/lists/over_list.h"

#include "platform/scene/component_types.h"

const Object* OverList::DragParent(const Object& object) {
    const auto* over = object.Get<OverList>();
    return over ? over->list.Get() : object.Parent();
}

static const auto type = ComponentType<OverList>("OverList").Field("list", &OverList::list);
