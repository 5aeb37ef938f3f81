// A number that counts to its new value.
#pragma once

#include "platform/ui/ui.h"

class CountUpLabel : public Component {
public:
    Ref<Label> paramLabel;        // shows the number
    Ref<Tween> paramUpAnimation;  // an animation that plays when the counting begins; may be null
    int countUpFrame = 9;         // approximate number of frames from the old value to the new one

    // Changes the number. `countAnimation`: count to the new number instead of showing it at once.
    void SetParam(int param, bool countAnimation);
    // Adds this amount to the number.
    void AddParam(int param, bool countAnimation) { SetParam(afterParam_ + param, countAnimation); }
    int CurrentParam() const { return currentParam_; }  // the number that is visible now

protected:
    void OnUpdate() override;

private:
    void Show(int param);  // shows this number at once

    int currentParam_ = 0, afterParam_ = 0;  // the visible number, and the final one
    int diff_ = 0;                           // change of the visible number in each frame
};
