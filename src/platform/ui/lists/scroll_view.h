// A list that fingers move. It stands on the object of a panel that clips; what lies below is the list.
//
//     <Panel name="ContentsPanel" clip="480 724" with="ScrollView"> <Table name="Rows" order="Name"/>
//     </Panel>
//
// Moving the list changes two things, and others may set them, too: the object's position, and the panel's
// clip offset, which goes the other way, so that the region stays where it is on the screen.
#pragma once

#include "platform/ui/lists/draggable.h"
#include "platform/ui/lists/scroll_bar.h"
#include "platform/ui/panel.h"

enum class DragEffect { None, Momentum, MomentumAndSpring };  // what a list does when it is let go
BOOST_DESCRIBE_ENUM(DragEffect, None, Momentum, MomentumAndSpring)

class ScrollView : public Draggable {
public:
    Event<> stoppedMoving;

    void SetDragEffect(DragEffect effect);
    void SetBar(Ref<ScrollBar> bar);  // null: none
    // Units that stay free before the first entry and after the last one.
    void SetMargins(Vec2 startAndEnd);

    void ResetPosition();  // the start of the list, at rest: it stays there while the list is filled
    // How far the list is scrolled, in units; beyond its ends while it is pulled there.
    float Offset() const;
    float LastOffset() const;  // the end of the list
    void MoveTo(float offset);
    void BringIntoView(const Rect& area);  // up or down, no further than needed; in the object's units
    void GlideTo(float offset);
    void GlideBy(float way);  // like a short drag, within the list's ends; repeated calls add up
    // As a share of the way from the start (0) to the end (1).
    void SetDragAmount(float share) { MoveTo(share * LastOffset()); }

    bool IsMoving() const override { return IsDragged() || speed_ != 0 || target_; }
    // Whether it glides back from beyond its ends, or to where GlideTo sends it; not by the mouse wheel.
    bool IsSpringing() const { return target_ && !isTurned_; }

    void ContentChanged();  // grids and tables call it

    // The mouse wheel: up and to the right is positive. It moves the list below the pointer.
    static void TurnWheel(Vec2 notches);

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    void Hold(const Touch& touch) override;
    void Follow(float way) override;
    void LetGo() override;

private:
    int Along() const { return GetAxis() == Axis::Horizontal ? 0 : 1; }
    float Sign() const { return GetAxis() == Axis::Horizontal ? -1.0f : 1.0f; }  // of the object's way
    const Rect& Content() const;
    float Length() const;
    void Scroll(float way);
    void Glide();
    void Roll();
    void Stop();
    void StayAtStart();
    void StayInView();
    void ShowBar() const;

    DragEffect effect_ = DragEffect::MomentumAndSpring;
    Vec2 margins_{0};
    Ref<ScrollBar> bar_;
    int barHandler_ = 0;
    float speed_ = 0;                      // units per second, towards the end
    std::optional<float> target_;          // where it glides
    bool isTurned_ = false;                // ... by the mouse wheel
    std::optional<Vec3> start_;            // the object's position, if the list is at its start
    float lastOffset_ = 0;                 // the end when the list was last moved
    mutable std::optional<Rect> content_;  // in the object's units, with its margins; none: to be measured
};
