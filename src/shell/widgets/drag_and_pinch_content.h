// A picture that one finger moves and two fingers zoom, within a view.
#pragma once

#include "platform/ui/ui.h"

class DragAndPinchContent : public Component {
public:
    Ref<Widget> _viewPort, target_;      // the visible area, and the picture
    float _dragSensitivity = 1;          // 1: the picture moves as far as the finger
    float _minScale = 1, _maxScale = 3;  // 1 is the initial scale
    bool interactable = true;

    void Reset();  // restores the first position and size

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Vec2 ToContent(Vec2 screen) const;
    float Scale() const;
    void BeginGesture(const std::vector<Touch>& touches);
    void Drag(const Touch& touch);
    void Pinch(const Touch& one, const Touch& other);
    void ValidatePosition();

    Vec3 initPosition_{0}, initScale_{1};
    std::vector<int> fingers_;
    Vec2 startTouch_{0}, startTarget_{0};
    Vec2 pinchPivot_{0};  // the middle between the fingers, seen from the picture's position
    float pinchDistance_ = 1, pinchScale_ = 1;
};
