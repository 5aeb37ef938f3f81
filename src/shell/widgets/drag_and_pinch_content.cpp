/*
 * Moves and zooms a picture according to the fingers that are down. OnUpdate compares the finger
 * ids with those of the previous frame: after a change, BeginGesture stores the starting values,
 * and while the fingers stay the same, Drag or Pinch works from these values. ValidatePosition
 * comes last and pulls the picture back into its range. Scales are factors of the initial scale,
 * which OnCreate stores.
 */
#include "shell/widgets/drag_and_pinch_content.h"

#include "platform/scene/component_types.h"

namespace {

constexpr float kLeastDistance = 0.001f;  // pixels; prevents a division by zero

float Distance(const Touch& one, const Touch& other) {
    return std::max(glm::distance(one.position, other.position), kLeastDistance);
}

}  // namespace

void DragAndPinchContent::OnCreate() {
    initPosition_ = target_->Host().Position();
    initScale_ = target_->Host().Scale();
}

void DragAndPinchContent::Reset() {
    target_->Host().SetPosition(initPosition_);
    target_->Host().SetScale(initScale_);
}

void DragAndPinchContent::OnUpdate() {
    std::vector<Touch> touches;
    std::vector<int> fingers;
    for (const Touch& touch : Touches::All()) {
        if (!interactable || !touch.IsDown()) continue;
        touches.push_back(touch);
        fingers.push_back(touch.finger);
    }
    // Forgetting the fingers makes one that is still down start a new gesture when the content is
    // interactable again.
    if (!interactable) return fingers_.clear();
    // If a finger is added or lifted, the gesture starts again. Otherwise, the picture would jump.
    if (std::exchange(fingers_, fingers) != fingers)
        BeginGesture(touches);
    else if (touches.size() == 1)
        Drag(touches[0]);
    else if (touches.size() == 2)
        Pinch(touches[0], touches[1]);
    ValidatePosition();
}

void DragAndPinchContent::BeginGesture(const std::vector<Touch>& touches) {
    startTarget_ = Vec2(target_->Host().Position());
    if (touches.size() == 1) startTouch_ = ToContent(touches[0].position);
    if (touches.size() != 2) return;
    pinchPivot_ = ToContent((touches[0].position + touches[1].position) / 2.0f) - startTarget_;
    pinchDistance_ = Distance(touches[0], touches[1]);
    pinchScale_ = Scale();
}

void DragAndPinchContent::Drag(const Touch& touch) {
    // Uses the values from the gesture's start, so the place depends on where the finger is now,
    // not on its path.
    const Vec2 place = startTarget_ + _dragSensitivity * (ToContent(touch.position) - startTouch_);
    target_->Host().SetPosition(place.x, place.y);
}

void DragAndPinchContent::Pinch(const Touch& one, const Touch& other) {
    // Must be read before SetScale, because Scale() is derived from the object's current scale.
    const float before = Scale();
    const float scale = std::clamp(Distance(one, other) * pinchScale_ / pinchDistance_, _minScale, _maxScale);
    Object& target = target_->Host();
    target.SetScale({scale * initScale_.x, scale * initScale_.y, initScale_.z});
    // Keeps the point between the fingers in place. If the pivot is 100 units to the right, the
    // scale was 1 and the fingers go from 200 to 300 apart, the scale becomes 1.5 and the picture
    // moves 50 units to the left.
    const Vec2 place = Vec2(target.Position()) - pinchPivot_ / pinchScale_ * (scale - before);
    target.SetPosition(place.x, place.y);
}

void DragAndPinchContent::ValidatePosition() {
    Object& target = target_->Host();
    // A picture 800 wide at scale 1.5 can move (1200 - 600) / 2 = 300 units either way in a view
    // 600 wide. For a picture smaller than the view, abs keeps the limit positive; otherwise the
    // bounds of clamp would be reversed.
    const Vec2 limit = glm::abs(target_->Size() * Vec2(target.Scale()) - _viewPort->Size()) / 2.0f;
    target.SetPosition(Vec3(glm::clamp(Vec2(target.Position()), -limit, limit), 0));
}

// Converts to the space of the target's parent, in which its position is set. The target's own
// space would shift with the drag itself.
Vec2 DragAndPinchContent::ToContent(Vec2 screen) const {
    const Object& target = target_->Host();
    const Camera* camera = Camera::Of(target);
    const Matrix parent = target.Parent() ? target.Parent()->WorldTransform() : Matrix(1);
    return camera ? Apply(glm::inverse(parent), Vec2(camera->ToWorld(screen))) : screen;
}

float DragAndPinchContent::Scale() const { return target_->Host().Scale().x / initScale_.x; }

static const auto type = ComponentType<DragAndPinchContent>("DragAndPinchContent")
                             .Field("view", &DragAndPinchContent::_viewPort)
                             .Field("target", &DragAndPinchContent::target_)
                             .Field("sensitivity", &DragAndPinchContent::_dragSensitivity)
                             .Field("minScale", &DragAndPinchContent::_minScale)
                             .Field("maxScale", &DragAndPinchContent::_maxScale);
