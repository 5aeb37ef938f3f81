// Follows a finger and springs back when it is let go.
#pragma once

#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/touches.h"
#include "platform/ui/tween.h"

namespace ScriptEngine::Selector {

enum class E_DIRECTION { UP, DOWN };
BOOST_DESCRIBE_ENUM(E_DIRECTION, UP, DOWN)

class DragObject : public Component {
public:
    Event<> OnDragging, OnDragEnd;
    Event<> OnBackComplete;  // at rest again, after a drag that was long enough

    Ref<Object> target;  // what moves; its place of rest is 0 0
    Vec2 scale{1};       // how much of the finger's way it follows, along each axis
    Curve _returnAnimStyle = Curve::EaseInBack;
    float _returnTime = 0.5f;               // seconds
    float _cancelDistance = 0;              // units from rest: a drag that ends within them doesn't count
    std::optional<E_DIRECTION> direction_;  // the only one in which it moves
    std::optional<Vec2> range_;  // degrees, counted from the right: it is only under a finger between them

    // It stays inside a panel that clips: without one of its own, the nearest around the target. An effect
    // with a spring lets it out while it is dragged, as it flies back anyway.
    bool restrictWithinPanel = false;
    DragEffect dragEffect = DragEffect::MomentumAndSpring;
    Ref<Panel> panelRegion;
    Ref<Widget> contentRect;  // what has to stay inside, if it isn't the target's own widget

protected:
    void OnCreate() override;

private:
    void OnPress(const Touch& touch);
    void OnDrag(const Touch& touch);
    void OnRelease(const Touch& touch);
    Vec2 ToTarget(const Touch& touch) const;  // where the finger is, as the target's place
    void StayInPanel() const;
    std::optional<Rect> ContentIn(const Panel& panel) const;

    std::optional<int> touchID_;
    Vec2 lastPos_{0};
};

}  // namespace ScriptEngine::Selector
