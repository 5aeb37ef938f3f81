// Pictures to look at one by one: a finger that goes sideways turns to the next.
#pragma once

#include "platform/ui/lists/draggable.h"

class ImgPopup : public Draggable {
public:
    ImgPopup() { SetAxis(Axis::Horizontal); }

    void SetTextures(const std::vector<std::string>& urls, std::size_t showIndex);
    void ShowNext();
    void ShowBack();
    void OnCloseButton();
    bool IsMoving() const override { return false; }

protected:
    void Hold(const Touch&) override { mTotalX = 0; }
    void Follow(float way) override { mTotalX += way; }
    void LetGo() override;

private:
    Object& Pictures() const { return *Host().Child("Window/ImgContainer"); }
    void Turn(int way);

    int mNowIndex = 0, mMaxIndex = -1;
    float mTotalX = 0;  // units that the finger has gone
};
