// Has the scroll view around it come to rest with one of its children in the middle.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class CenterOnChild : public Component {
public:
    Event<Object&> centerChanged;  // another child is, or is about to be, in the middle

    Object* Centered() const { return centered_.Get(); }
    void CenterOn(Object& child);  // glides there
    void Recenter();               // on the one that is nearest

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    float OffsetOf(const Object& child) const;  // that puts it in the middle

    Ref<ScrollView> view_;
    int handler_ = 0;
    Ref<Object> centered_;
};
