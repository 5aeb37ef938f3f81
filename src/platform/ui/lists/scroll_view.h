// A list that fingers scroll. Add it to a panel with a clip region; the panel's children are the list.
//
//     <Panel name="ContentsPanel" clip="480 724" with="ScrollView"> <Table name="Rows" order="Name"/>
//     </Panel>
//
// Scrolling changes the object's position, and moves the panel's clip offset in the opposite direction, so
// that the clip region stays in place on the screen. Other code may change both, too.
#pragma once

#include "platform/ui/lists/draggable.h"
#include "platform/ui/lists/scroll_bar.h"
#include "platform/ui/panel.h"

enum class DragEffect { None, Momentum, MomentumAndSpring };  // how a list moves after a drag
BOOST_DESCRIBE_ENUM(DragEffect, None, Momentum, MomentumAndSpring)

class ScrollView : public Draggable {
public:
    Event<> stoppedMoving;

    void SetDragEffect(DragEffect effect);
    void SetBar(Ref<ScrollBar> bar);  // null: no bar
    // Empty units before the first entry and after the last one. The entries of a scrolled list stay in
    // place.
    void SetMargins(Vec2 startAndEnd);
    void MoveWithMargins(Vec2 startAndEnd);  // also moves the entries, so that the offset stays the same

    void ResetPosition();  // to the start of the list, where it stays while the list is being filled
    // How far the list is scrolled, in units. While the list is pulled beyond its ends, this is below 0 or
    // above the offset of its end.
    float Offset() const;
    float MaxOffset() const;
    void MoveTo(float offset);             // immediately
    void BringIntoView(const Rect& area);  // vertically to this area, in the object's units
    void GlideTo(float offset);
    void GlideBy(float way);  // scrolls by this many units, within the list's ends; repeated calls add up
    // Scrolls to a share of the list, from 0 at its start to 1 at its end.
    void ScrollToShare(float share) { MoveTo(share * MaxOffset()); }

    bool IsMoving() const override { return IsDragged() || speed_ != 0 || target_; }
    // Whether the list glides to an offset by itself: back from beyond its ends, or after GlideTo. False if
    // the mouse wheel moves it.
    bool IsGliding() const { return target_ && !isWheelTarget_; }

    void ContentChanged();  // call it when the list's size has changed; an Arrangement in it does so itself

    // Scrolls the list below the mouse pointer. Up and right are positive.
    static void TurnWheel(Vec2 notches);

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    void OnDragStart(const Touch& touch) override;
    void OnDrag(float way) override;
    void OnDragEnd() override;

private:
    int AxisIndex() const { return GetAxis() == Axis::Horizontal ? 0 : 1; }
    // The direction in which the object moves when the offset grows: 1 or -1.
    float MovementSign() const { return GetAxis() == Axis::Horizontal ? -1.0f : 1.0f; }
    const Rect& Content() const;
    float Length() const;
    void ScrollBy(float way);  // by this many units towards the end of the list
    void MoveToTarget();
    void MoveByMomentum();
    void Stop();         // ends its own movement, not a drag
    void StayAtStart();  // keeps the start in view while the list is being filled
    void StayInView();   // scrolls back to the list's end if that has moved closer
    void ShowBar() const;

    DragEffect effect_ = DragEffect::MomentumAndSpring;
    Vec2 margins_{0};
    Ref<ScrollBar> bar_;
    int barHandler_ = 0;
    float speed_ = 0;  // units per second, towards the end of the list
    std::optional<float> target_;
    bool isWheelTarget_ = false;
    std::optional<Vec3> startPosition_;    // the object's, at the start of the list
    float previousMaxOffset_ = 0;          // MaxOffset() when the list was last moved
    mutable std::optional<Rect> content_;  // in the object's units, with margins; none: must be measured
};
