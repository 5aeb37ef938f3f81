// An object that a finger moves along one axis, such as a list or a carousel.
//
// A drag can begin anywhere in the object. It moves the innermost Draggable that can move in the finger's
// direction, so a page that scrolls vertically can contain strips that scroll horizontally.
#pragma once

#include "platform/scene/object.h"
#include "platform/ui/touches.h"

class Draggable : public Component {
public:
    Event<> dragStarted, dragFinished;

    void SetAxis(Axis axis) { axis_ = axis; }
    Axis GetAxis() const { return axis_; }
    bool IsDragged() const { return finger_.has_value(); }
    virtual bool IsMoving() const { return IsDragged(); }  // also true while it moves by itself

    // The Draggable that a touch moves; null before the finger has moved far enough.
    static const Draggable* Find(const Touch& touch);

protected:
    void OnEnable() override;
    void OnDisable() override;

    virtual void OnDragStart(const Touch& touch) = 0;  // a finger begins to drag it, or stops its movement
    virtual void OnDrag(float way) = 0;  // the finger has moved by this many units to the right or up
    virtual void OnDragEnd() = 0;

    bool IsHeldStill() const;

private:
    void OnTouch(const Touch& touch);
    void EndDrag();

    Axis axis_ = Axis::Vertical;
    int handler_ = 0;
    std::optional<int> finger_;
};
