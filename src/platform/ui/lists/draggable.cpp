/*
 * Turns touches into drags along one axis. Each enabled instance listens to touches through its
 * own handler and asks Find whether it is the one to move. finger_ holds the finger that drags; a
 * drag runs from OnDragStart through OnDrag for each further touch report to EndDrag.
 */
#include "platform/ui/lists/draggable.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/over_list.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/ui_root.h"

namespace {

bool IsAround(const Object& outer, const Object& object) {
    const Object* above = &object;
    while (above && above != &outer) above = OverList::DragParent(*above);
    return above != nullptr;
}

}  // namespace

const Draggable* Draggable::Find(const Touch& touch) {
    const TouchArea* area = touch.area.Get();
    if (!area || !touch.dragAxis) return nullptr;
    const auto findAlong = [area](Axis axis) -> const Draggable* {
        for (const Object* above = &area->Host(); above; above = OverList::DragParent(*above)) {
            const auto* found = above->Get<Draggable>();
            if (found && found->IsEnabledAndShown() && found->GetAxis() == axis) return found;
        }
        return nullptr;
    };
    if (const Draggable* found = findAlong(*touch.dragAxis)) return found;
    // Nothing can be dragged in this direction, but the finger may still turn.
    const Vec2 way = glm::abs(touch.position - touch.start);
    // A finger that is 30 to the side and 5 up from its start looks for a horizontal Draggable.
    return findAlong(way.x > way.y ? Axis::Horizontal : Axis::Vertical);
}

void Draggable::OnEnable() {
    handler_ = Touches::Handlers().Add([this](const Touch& touch) { OnTouch(touch); });
}

void Draggable::OnDisable() {
    Touches::Handlers().Remove(handler_);
    // Ends a drag silently: neither OnDragEnd nor dragFinished follows.
    finger_.reset();
}

void Draggable::OnTouch(const Touch& touch) {
    const Draggable* dragged = Find(touch);
    if (finger_ == touch.finger) {
        // Finding no Draggable doesn't end the drag, because a touch that merely stopped the list
        // may have no direction yet.
        if (!touch.IsDown() || (dragged && dragged != this)) return EndDrag();
    } else {
        const bool isMine = touch.area && IsAround(Host(), touch.area->Host());
        // A second finger can take over from a thumb that rests on the list.
        if ((finger_ && !IsHeldStill()) || !isMine || !touch.IsDown()) return;
        // A touch stops a moving list. Objects in front of the list don't move, so they can be tapped
        // instead.
        const bool isStopped = !finger_ && touch.phase == Touch::Phase::Began && IsMoving() &&
                               touch.area->Host().IsDescendantOf(Host());
        if (!isStopped && dragged != this) return;
        OnDragStart(touch);
        // Set after OnDragStart, which therefore still sees the old state in IsDragged, but before
        // the handlers of dragStarted run.
        finger_ = touch.finger;
        dragStarted.Fire();
    }
    const UIRoot* root = UIRoot::Of(Host());
    // Pixels become units: at 2 pixels per unit, a delta of 20 is a way of 10.
    OnDrag(touch.delta[axis_ == Axis::Horizontal ? 0 : 1] / (root ? root->PixelsPerUnit() : 1));
}

void Draggable::EndDrag() {
    finger_.reset();
    OnDragEnd();
}

bool Draggable::IsHeldStill() const {
    const auto& touches = Touches::All();
    // Without a finger no touch matches, so the result is false.
    const auto touch = std::ranges::find(touches, finger_, &Touch::finger);
    return touch != touches.end() && touch->phase == Touch::Phase::Resting;
}

static const auto type = ComponentType<Draggable>("Draggable").Field("axis", &Draggable::SetAxis);
