// Keeps the edges of a widget or of a panel's region, or an object's position, at places of other objects.
// Applied when the component is switched on, and again whenever something has moved.
#pragma once

#include "platform/ui/panel.h"
#include "platform/ui/widget.h"

// A place along a target's width or height: 0 its left or lower edge, 1 the other; then so many units
// further. Without a target it is the screen's. In layouts: "Header 0 -12", or "0 74" for the screen.
struct EdgeAnchor {
    Ref<Object> target;
    float share = 0;
    float offset = 0;
};

class EdgeAnchors : public Component {
public:
    std::optional<EdgeAnchor> left, right, bottom, top;  // an edge without one stays
    void Apply();

protected:
    void OnEnable() override { Apply(); }
    void OnLateUpdate() override { Apply(); }

private:
    void ApplyTo(Widget& widget) const;
    void ApplyTo(Panel& panel) const;
    Rect Fit(const Rect& area) const;
};

// Puts the object at a point of another one, or of the screen.
class Anchor : public Component {
public:
    Ref<Object> target;
    Pivot side = Pivot::Center;
    Vec2 share{0};   // of the target's size, added
    Vec2 offset{0};  // units, added
    void Apply();

protected:
    void OnEnable() override { Apply(); }
    void OnLateUpdate() override { Apply(); }
};
