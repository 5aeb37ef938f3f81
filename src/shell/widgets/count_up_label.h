// A number that counts to its new value.
#pragma once

#include "platform/ui/ui.h"

class CountUpLabel : public Component {
public:
    Ref<Label> paramLabel;
    Ref<Tween> paramUpAnimation;  // an animation that plays when the counting begins; may be null
    int countUpFrame = 9;         // approximate number of frames from the old value to the new one

    // `countAnimation`: count to the new number instead of showing it at once.
    void SetParam(int param, bool countAnimation);
    void AddParam(int param, bool countAnimation) { SetParam(afterParam_ + param, countAnimation); }
    int CurrentParam() const { return currentParam_; }  // the number that is visible now

protected:
    void OnUpdate() override;

private:
    void Show(int param);

    int currentParam_ = 0, afterParam_ = 0;
    int diff_ = 0;  // change of the visible number in each frame
};
