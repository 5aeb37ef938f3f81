/*
 * Moves a target with one finger and sends it back to 0, 0 on release. OnPress() claims the
 * finger, OnDrag() converts its touches to the coordinates of the target's parent and moves the
 * target, and OnRelease() starts the way back. Other fingers are ignored until the first one is
 * released. OnBackComplete follows only if the release was far enough from the rest position.
 */
#include "story/engine/views/selector/gestures/drag_object.h"

#include "platform/scene/component_types.h"
#include "platform/ui/camera.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/touch_area.h"

namespace ScriptEngine::Selector {

void DragObject::OnCreate() {
    auto* area = GetOrAdd<TouchArea>();
    area->press.Add(this, [this](const Touch& touch) { OnPress(touch); });
    area->drag.Add(this, [this](const Touch& touch) { OnDrag(touch); });
    area->release.Add(this, [this](const Touch& touch) { OnRelease(touch); });
}

Vec2 DragObject::PositionInParent(const Touch& touch) const {
    const Vec3 world = touch.camera->ToWorld(touch.position);
    const Object* parent = target->Parent();
    // The target's position is relative to its parent, so the touch must be in the same space.
    // Without a parent, that is the world.
    return parent ? Apply(glm::inverse(parent->WorldTransform()), Vec2(world)) : Vec2(world);
}

void DragObject::OnPress(const Touch& touch) {
    if (touchID_ || !target || !touch.camera) return;
    touchID_ = touch.finger;
    lastPos_ = PositionInParent(touch);
    // The return from an earlier drag may still be running, and would pull the object away from
    // the finger.
    if (auto* back = target->Get<TweenPosition>()) back->SetEnabled(false);
}

void DragObject::OnDrag(const Touch& touch) {
    if (touchID_ != touch.finger || !target || !touch.camera) return;
    // `way` is the movement since the last event. The last position is also updated while the
    // object may not move, so that it doesn't leap by the missed distance later.
    const Vec2 finger = PositionInParent(touch), way = finger - std::exchange(lastPos_, finger);
    const Vec2 place(target->Position());
    if (range_) {
        // atan2 gives -180 to 180 degrees, but the range is compared with 0 to 360: a finger at 0,
        // -1 gives -90, which becomes 270.
        const float degrees = glm::degrees(std::atan2(finger.y, finger.x));
        const float angle = degrees < 0 ? degrees + 360 : degrees;
        // With a range, the object is placed at the finger itself, and `scale` isn't used.
        if (angle >= range_->x && angle <= range_->y) target->SetPosition(finger.x, finger.y);
    } else {
        const bool mayMove = !direction_ || (*direction_ == E_DIRECTION::UP ? finger.y >= 0 : finger.y <= 0);
        if (mayMove) target->SetPosition(place.x + way.x * scale.x, place.y + way.y * scale.y);
    }
    if (restrictWithinPanel && dragEffect != DragEffect::MomentumAndSpring) StayInPanel();
    if (Vec2(target->Position()) != Vec2(0)) OnDragging.Fire();
}

void DragObject::StayInPanel() const {
    const Object* parent = target->Parent();
    if (!parent) return;
    const Panel* panel = panelRegion ? &*panelRegion : parent->Nearest<Panel>();
    const std::optional<Rect> region = panel ? panel->ClipRegion() : std::nullopt;
    const std::optional<Rect> content = region ? ContentIn(*panel) : std::nullopt;
    if (!content) return;
    // The moves that would align the low and the high edges. If the panel spans 0 to 100 and the
    // content 90 to 120, they are -90 and -20. Clamping 0 between them gives -20, so the content
    // ends at 100.
    const Vec2 toLow(region->x - content->x, region->y - content->y);
    const Vec2 toHigh(region->Right() - content->Right(), region->Top() - content->Top());
    // If the content is larger than the panel, it keeps covering the whole panel.
    const Vec2 way = glm::clamp(Vec2(0), glm::min(toLow, toHigh), glm::max(toLow, toHigh));
    const Matrix toParent = glm::inverse(parent->WorldTransform()) * panel->Host().WorldTransform();
    // `way` is a distance, not a point. Subtracting the converted origin removes the shift between
    // the two spaces, and leaves only rotation and scale.
    const Vec2 place = Vec2(target->Position()) + Apply(toParent, way) - Apply(toParent, Vec2(0));
    target->SetPosition(place.x, place.y);
}

std::optional<Rect> DragObject::ContentIn(const Panel& panel) const {
    const Widget* widget = contentRect ? &*contentRect : target->Get<Widget>();
    if (!widget) return ContentBounds(*target, panel.Host());
    const Matrix transform = glm::inverse(panel.Host().WorldTransform()) * widget->Host().WorldTransform();
    const Rect own = widget->Bounds();
    // All four corners are converted, because two opposite corners aren't enough for the bounds of
    // a rotated widget.
    Vec2 low = Apply(transform, {own.x, own.y}), high = low;
    for (const Vec2 corner :
         {Vec2(own.Right(), own.y), Vec2(own.x, own.Top()), Vec2(own.Right(), own.Top())}) {
        low = glm::min(low, Apply(transform, corner));
        high = glm::max(high, Apply(transform, corner));
    }
    return Rect{low.x, low.y, high.x - low.x, high.y - low.y};
}

void DragObject::OnRelease(const Touch& touch) {
    if (touchID_ != touch.finger) return;
    touchID_.reset();
    OnDragEnd.Fire();
    if (!target) return;
    // Measured now, because the object is back at 0, 0 when the tween finishes. With a cancel
    // distance of 50, a release at 30, 40 is canceled, as its length is exactly 50.
    const bool isCanceled = glm::length(Vec2(target->Position())) <= _cancelDistance;
    auto* back = TweenPosition::Begin(*target, Vec3(0), {.duration = _returnTime, .curve = _returnAnimStyle});
    // The component may be gone before the tween finishes, so the reference is checked first.
    back->finished.Set([self = Ref(this), isCanceled] {
        if (self && !isCanceled) self->OnBackComplete.Fire();
    });
}

static const auto type = ComponentType<DragObject>("Selector.DragObject")
                             .Field("target", &DragObject::target)
                             .Field("scale", &DragObject::scale)
                             .Field("returnStyle", &DragObject::_returnAnimStyle)
                             .Field("returnTime", &DragObject::_returnTime)
                             .Field("cancelDistance", &DragObject::_cancelDistance)
                             .Field("direction", &DragObject::direction_)
                             .Field("range", &DragObject::range_)
                             .Field("withinPanel", &DragObject::restrictWithinPanel)
                             .Field("effect", &DragObject::dragEffect)
                             .Field("panel", &DragObject::panelRegion)
                             .Field("content", &DragObject::contentRect);

}  // namespace ScriptEngine::Selector
