// A number that counts to its new value.
#pragma once

#include "platform/ui/ui.h"

class CountUpLabel : public Component {
public:
    Ref<Label> paramLabel;
    Ref<Tween> paramUpAnimation;  // played when it begins to count; may be missing
    int countUpFrame = 9;         // how many frames the count takes

    void SetParam(int param, bool countAnimation);
    void AddParam(int param, bool countAnimation) { SetParam(afterParam_ + param, countAnimation); }
    int CurrentParam() const { return currentParam_; }

protected:
    void OnUpdate() override;

private:
    void Show(int param);

    int currentParam_ = 0, afterParam_ = 0;
    int diff_ = 0;  // added in each frame
};
