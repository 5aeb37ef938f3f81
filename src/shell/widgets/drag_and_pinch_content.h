// A picture that one finger moves and two fingers zoom, within a view.
#pragma once

#include "platform/ui/ui.h"

class DragAndPinchContent : public Component {
public:
    Ref<Widget> _viewPort, target_;      // the visible area, and the picture
    float _dragSensitivity = 1;          // 1: the picture moves as far as the finger
    float _minScale = 1, _maxScale = 3;  // 1 is the initial scale
    bool interactable = true;            // if false, touches are ignored

    void Reset();  // restores the first position and size

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // Converts a position on the screen to the units in which the picture is placed.
    Vec2 ToContent(Vec2 screen) const;
    float Scale() const;                                   // the picture's scale; 1 is the initial one
    void BeginGesture(const std::vector<Touch>& touches);  // stores where the fingers and the picture are
    void Drag(const Touch& touch);                         // moves the picture with one finger
    void Pinch(const Touch& one, const Touch& other);      // zooms the picture with two fingers
    void ValidatePosition();                               // moves the picture back into the view

    Vec3 initPosition_{0}, initScale_{1};  // values that Reset restores
    std::vector<int> fingers_;             // fingers that were down in the last frame
    Vec2 startTouch_{0}, startTarget_{0};  // positions of the finger and the picture when the gesture began
    Vec2 pinchPivot_{0};                   // the middle between the fingers, seen from the picture's position
    float pinchDistance_ = 1, pinchScale_ = 1;  // the fingers' distance and the scale when the pinch began
};
