// A list that fingers move. It stands on the object of a panel that clips; what lies below is the list.
//
//     <Panel name="ContentsPanel" clip="480 724" with="ScrollView"> <Table name="Rows" order="Name"/>
//     </Panel>
//
// Moving the list changes two things, and others may set them, too: the object's position, and the panel's
// clip offset, which goes the other way, so that the region stays where it is on the screen.
//
// A drag may begin on anything in the list. It moves the innermost list around the finger that can go that
// way, so strips scroll sideways within a page that scrolls up and down.
#pragma once

#include "platform/ui/lists/scroll_bar.h"
#include "platform/ui/panel.h"
#include "platform/ui/touches.h"

enum class DragEffect { None, Momentum, MomentumAndSpring };  // what a list does when it is let go
BOOST_DESCRIBE_ENUM(DragEffect, None, Momentum, MomentumAndSpring)

class ScrollView : public Component {
public:
    Event<> dragStarted, dragFinished, stoppedMoving;

    void SetAxis(Axis axis) { axis_ = axis; }
    Axis GetAxis() const { return axis_; }
    void SetDragEffect(DragEffect effect);
    void SetBar(Ref<ScrollBar> bar);  // null: none
    // Units that stay free before the first entry and after the last one.
    void SetMargins(Vec2 startAndEnd);

    void ResetPosition();  // the start of the list, at rest: it stays there while the list is filled
    // How far the list is scrolled, in units; beyond its ends while it is pulled there.
    float Offset() const;
    float LastOffset() const;  // the end of the list
    void MoveTo(float offset);
    void GlideTo(float offset);
    // As a share of the way from the start (0) to the end (1).
    void SetDragAmount(float share) { MoveTo(share * LastOffset()); }

    bool IsDragged() const { return finger_.has_value(); }
    bool IsMoving() const { return IsDragged() || speed_ != 0 || IsSpringing(); }
    // The spring pulls the list back to its ends, and to where GlideTo sends it.
    bool IsSpringing() const { return springTarget_.has_value(); }
    void StopSpring();

    void ContentChanged();  // grids and tables call it

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    int Along() const { return axis_ == Axis::Horizontal ? 0 : 1; }
    float Sign() const { return axis_ == Axis::Horizontal ? -1.0f : 1.0f; }  // of the object's way
    const Rect& Content() const;
    void OnTouch(const Touch& touch);
    void Follow(const Touch& touch);
    void LetGo();
    void Scroll(float way);
    void Glide();
    void Roll();
    void Stop();
    void StayAtStart();
    void ShowBar() const;

    Axis axis_ = Axis::Vertical;
    DragEffect effect_ = DragEffect::MomentumAndSpring;
    Vec2 margins_{0};
    Ref<ScrollBar> bar_;
    int barHandler_ = 0, touchHandler_ = 0;
    std::optional<int> finger_;  // that drags it
    float speed_ = 0;            // units per second, towards the end
    std::optional<float> springTarget_;
    std::optional<Vec3> start_;            // the object's position, if the list is at its start
    mutable std::optional<Rect> content_;  // in the object's units, with its margins; none: to be measured
};
