// What a finger moves along one axis: lists and carousels.
//
// A drag may begin on anything in it. It moves the innermost one around the finger that can go that way, so
// strips go sideways within a page that goes up and down.
#pragma once

#include "platform/scene/object.h"
#include "platform/ui/touches.h"

class Draggable : public Component {
public:
    Event<> dragStarted, dragFinished;

    void SetAxis(Axis axis) { axis_ = axis; }
    Axis GetAxis() const { return axis_; }
    bool IsDragged() const { return finger_.has_value(); }
    virtual bool IsMoving() const { return IsDragged(); }  // what moves by itself is stopped by a touch

    // The one that a finger moves, once it has left its place.
    static const Draggable* Find(const Touch& touch);

protected:
    void OnEnable() override;
    void OnDisable() override;

    virtual void Hold(const Touch& touch) = 0;  // the finger takes over
    virtual void Follow(float way) = 0;         // units, to the right or up
    virtual void LetGo() = 0;

    // Whether the finger that drags it doesn't move in this frame.
    bool IsHeldStill() const;

private:
    void OnTouch(const Touch& touch);
    void End();

    Axis axis_ = Axis::Vertical;
    int handler_ = 0;
    std::optional<int> finger_;
};
