// Makes a list stop with an entry in its middle, like the wheels of a date picker. Add it to the list's
// scroll view. The entries are the children of the first grid or table below it in the object tree. The
// scroll view needs margins that let the first and the last entry reach the middle. Layouts can include
// Parts/DrumRoll.
#pragma once

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"

class CenteredList : public Component {
public:
    Event<Object&> centered;  // another entry is now nearest to the middle

    Object* CenteredEntry() const { return centeredEntry_.Get(); }
    void CenterOn(const Object& entry);  // without an animation
    void GlideTo(const Object& entry);

    // Colours of the entries' labels: outside the middle, and in the middle. Unset: they don't change.
    std::optional<Color> color, centerColor;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Object* Nearest() const;
    float DistanceTo(const Object& entry) const;
    void MarkAsCentered(Object& entry);

    Ref<Object> centeredEntry_;
    float lastOffset_ = -1;
};
