// Pictures to look at one by one: a finger that goes sideways turns to the next.
#pragma once

#include "platform/ui/lists/draggable.h"

class ImgPopup : public Draggable {
public:
    ImgPopup() { SetAxis(Axis::Horizontal); }

    void SetTextures(const std::vector<std::string>& urls, std::size_t showIndex);
    void ShowNext();
    void ShowBack();

protected:
    void Hold(const Touch&) override { totalX_ = 0; }
    void Follow(float way) override { totalX_ += way; }
    void LetGo() override;

private:
    Object& Pictures() const { return *Host().Child("Window/ImgContainer"); }
    void Turn(int way);

    int nowIndex_ = 0, maxIndex_ = -1;
    float totalX_ = 0;  // units that the finger has gone
};
