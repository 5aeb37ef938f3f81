// Lets a list come to rest with an entry in its middle, as the drum of a date does. It stands on the scroll
// view; the entries are what the first grid or table below arranges. The view's margins let the first and the
// last one reach the middle. Ready to include: Parts/DrumRoll.
#pragma once

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"

class CenteredList : public Component {
public:
    Event<Object&> centered;  // another entry has come to the middle, by the finger or otherwise

    Object* Entry() const { return entry_.Get(); }  // the one in the middle
    void CenterOn(const Object& entry);             // at once
    void GlideTo(const Object& entry);

    // Of the entries' labels, where they are set.
    std::optional<Color> color, centerColor;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Object* Nearest() const;
    float WayTo(const Object& entry) const;  // that the list has to be scrolled, in units
    void Show(Object& entry);

    Ref<Object> entry_;
    float offset_ = -1;  // where the list was when that was found out
};
