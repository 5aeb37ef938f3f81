// A rectangle that receives touches. The topmost area under a finger gets all events of that finger until it
// is lifted, so an area over the whole screen blocks everything behind it. An area gets no events if its
// object, or one above it in the object tree, has a fully transparent widget or panel.
#pragma once

#include "platform/scene/object.h"
#include "platform/ui/touches.h"

class TouchArea : public Component {
public:
    // The size of the rectangle, in the object's units. Without one, the area covers the object's widget or,
    // without a widget, the clip region of its panel.
    void SetSize(Vec2 size) { size_ = size; }
    void SetCenter(Vec2 center) { center_ = center; }  // relative to the object's position
    Rect Bounds() const;

    bool ReactsToTaps() const { return !(press.IsEmpty() && release.IsEmpty() && tap.IsEmpty()); }

    Event<const Touch&> press, release;  // `release`: the touch has ended, even if it was cancelled
    Event<> tap;                         // the finger was lifted, and has hardly moved
    Event<const Touch&> drag;            // the finger has moved, even if that may still become a tap
    Event<bool> hover;                   // whether the mouse is over it now

private:
    Vec2 size_{0}, center_{0};
};
