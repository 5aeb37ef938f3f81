// A popup that shows pictures one by one. A swipe changes the picture.
#pragma once

#include "platform/ui/lists/draggable.h"

class ImgPopup : public Draggable {
public:
    ImgPopup() { SetAxis(Axis::Horizontal); }

    void SetTextures(const std::vector<std::string>& urls, std::size_t showIndex);
    void ShowNext();
    void ShowBack();

protected:
    void OnDragStart(const Touch&) override { swipeDistance_ = 0; }
    void OnDrag(float way) override { swipeDistance_ += way; }
    void OnDragEnd() override;

private:
    Object& Pictures() const { return *Host().Child("Window/ImgContainer"); }
    void ShowNeighbour(int way);

    int nowIndex_ = 0, maxIndex_ = -1;
    float swipeDistance_ = 0;
};
