// Components that attach the edges of a widget or of a panel's clip region, or an object's position, to other
// objects. They do so when they are enabled, and again in every frame.
#pragma once

#include "platform/ui/panel.h"
#include "platform/ui/widget.h"

// A point on a target, to which an edge moves. Without a target, it is on the screen. In layouts: "Header 0
// -12", or "0 74" for the screen.
struct EdgeAnchor {
    Ref<Object> target;
    float share = 0;   // from 0, the target's left or lower edge, to 1, the opposite edge
    float offset = 0;  // units to add to that position
};

class EdgeAnchors : public Component {
public:
    // The anchors of the edges. If only one of two opposite edges has one, the other edge moves with it, so
    // that the size stays the same.
    std::optional<EdgeAnchor> left, right, bottom, top;
    void Apply();

protected:
    void OnEnable() override { Apply(); }
    void OnLateUpdate() override { Apply(); }

private:
    void ApplyTo(Widget& widget) const;
    void ApplyTo(Panel& panel) const;
    Rect MoveEdges(const Rect& area) const;
};

// Moves the object to a point of another one, or of the screen.
class Anchor : public Component {
public:
    Ref<Object> target;
    Pivot side = Pivot::Center;  // the point of the target to move to
    Vec2 share{0};               // added to the position, as a share of the target's size
    Vec2 offset{0};              // added to the position, in units
    void Apply();

protected:
    void OnEnable() override { Apply(); }
    void OnLateUpdate() override { Apply(); }
};
