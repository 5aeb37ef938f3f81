// A picture that one finger moves and two fingers zoom, within a view.
#pragma once

#include "platform/ui/ui.h"

class DragAndPinchContent : public Component {
public:
    Ref<Widget> _viewPort, target_;
    float _dragSensitivity = 1;
    float _minScale = 1, _maxScale = 3;
    bool interactable = true;

    void Reset();  // restores the first position and size

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Vec2 ToContent(Vec2 screen) const;  // in the units of the target's position
    float Scale() const;                // relative to the first size
    void Begin(const std::vector<Touch>& touches);
    void Drag(const Touch& touch);
    void Pinch(const Touch& one, const Touch& other);
    void ValidatePosition();

    Vec3 initPosition_{0}, initScale_{1};
    std::vector<int> fingers_;  // fingers that were down in the last frame
    Vec2 startTouch_{0}, startTarget_{0};
    Vec2 pinchPivot_{0};  // from the target to the middle between the fingers
    float pinchDistance_ = 1, pinchScale_ = 1;
};
