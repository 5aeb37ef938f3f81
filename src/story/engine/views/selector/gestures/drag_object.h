// Lets the reader drag an object, which springs back when it is released.
#pragma once

#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/touches.h"
#include "platform/ui/tween.h"

namespace ScriptEngine::Selector {

// The side of the rest position on which an object follows touches.
enum class E_DIRECTION { UP, DOWN };
BOOST_DESCRIBE_ENUM(E_DIRECTION, UP, DOWN)

class DragObject : public Component {
public:
    Event<> OnDragging, OnDragEnd;
    Event<> OnBackComplete;  // the object has sprung back after a drag that counts (see _cancelDistance)

    Ref<Object> target;  // the object that moves; its rest position is 0, 0
    Vec2 scale{1};       // how far `target` moves if the touch moves by 1, by axis
    Curve _returnAnimStyle = Curve::EaseInBack;
    float _returnTime = 0.5f;   // seconds
    float _cancelDistance = 0;  // layout units from the rest position; a drag that ends closer doesn't count
    std::optional<E_DIRECTION> direction_;  // the only side on which it follows touches; none: both
    // If set, the object only follows touches between these two angles, in degrees counterclockwise from the
    // right.
    std::optional<Vec2> range_;

    // Keeps the object inside a panel with a clipping area. Ignored with the effect MomentumAndSpring,
    // because the object springs back anyway.
    bool restrictWithinPanel = false;
    DragEffect dragEffect = DragEffect::MomentumAndSpring;  // only matters with restrictWithinPanel
    Ref<Panel> panelRegion;   // the panel that the object must not leave; null: the nearest one around it
    Ref<Widget> contentRect;  // the part that must stay in the panel; null: the target's own widget

protected:
    void OnCreate() override;

private:
    void OnPress(const Touch& touch);
    void OnDrag(const Touch& touch);
    void OnRelease(const Touch& touch);
    Vec2 PositionInParent(const Touch& touch) const;
    void StayInPanel() const;
    std::optional<Rect> ContentIn(const Panel& panel) const;  // in the panel's coordinates

    std::optional<int> touchID_;
    Vec2 lastPos_{0};
};

}  // namespace ScriptEngine::Selector
