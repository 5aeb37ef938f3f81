// A rectangle that takes touches. The topmost one under the finger gets them all until the finger is lifted;
// one that covers the whole screen thus blocks what lies below. Under a widget or panel that has faded out,
// it takes none.
#pragma once

#include "platform/scene/object.h"
#include "platform/ui/touches.h"

class TouchArea : public Component {
public:
    // In the object's units, around its position. Without a size it covers the object's widget, or
    // else the region of its panel.
    void SetSize(Vec2 size) { size_ = size; }
    void SetCenter(Vec2 center) { center_ = center; }
    Rect Bounds() const;

    double ShownSince() const { return shownSince_; }  // the app's time
    bool Answers() const { return !(press.IsEmpty() && release.IsEmpty() && tap.IsEmpty()); }  // to a tap

    Event<const Touch&> press, release;
    Event<> tap;  // released again, the finger having hardly moved
    Event<const Touch&> drag;
    Event<bool> hover;  // the mouse came or went

protected:
    void OnEnable() override;

private:
    double shownSince_ = 0;
    Vec2 size_{0}, center_{0};
};
