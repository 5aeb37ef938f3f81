#include "platform/ui/lists/scroll_view.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/lists/growing_list.h"
#include "platform/ui/lists/over_list.h"
#include "platform/ui/touch_area.h"

namespace {

constexpr float kFriction = 3;        // how fast a list slows down
constexpr float kSpring = 14;         // how fast a list moves to its target
constexpr float kSlowest = 40;        // units per second: a slower list stops
constexpr float kArrived = 0.5f;      // units: a list that is closer to its target has arrived
constexpr float kRounding = 0.01f;    // units: a smaller offset counts as 0
constexpr float kNotch = 80;          // units to scroll for each step of the mouse wheel
constexpr float kPulledShare = 0.4f;  // share of the finger's movement that a list follows beyond its end

float Part(float perSecond) { return 1 - std::exp(-perSecond * Clock::Delta()); }

}  // namespace

void ScrollView::OnCreate() {
    GetOrAdd<Panel>();
    GetOrAdd<TouchArea>();  // so that the gaps in the list can be dragged, too
    startPosition_ = Host().Position();
}

void ScrollView::OnEnable() {
    Draggable::OnEnable();
    ShowBar();
}

void ScrollView::OnDisable() {
    Draggable::OnDisable();
    speed_ = 0;
    target_.reset();
}

void ScrollView::SetDragEffect(DragEffect effect) {
    effect_ = effect;
    if (effect == DragEffect::None) speed_ = 0;
}

void ScrollView::SetBar(Ref<ScrollBar> bar) {
    if (bar_) bar_->changed.Remove(barHandler_);
    bar_ = bar;
    if (!bar_) return;
    barHandler_ = bar_->changed.Add(this, [this](float value) { ScrollToShare(value); });
    ShowBar();
}

void ScrollView::SetMargins(Vec2 startAndEnd) {
    margins_ = startAndEnd;
    ContentChanged();
}

void ScrollView::MoveWithMargins(Vec2 startAndEnd) {
    const float offset = Offset();
    SetMargins(startAndEnd);
    ResetPosition();
    MoveTo(std::clamp(offset, 0.0f, MaxOffset()));
}

void ScrollView::ContentChanged() {
    content_.reset();
    StayAtStart();
    ShowBar();
}

// Keeps the list at its start while its content or its region grows.
void ScrollView::StayAtStart() {
    if (startPosition_ == Host().Position() && !IsMoving() && Offset() != 0) ResetPosition();
}

// Scrolls back to the list's end if that has moved closer, because the list has become shorter or the window
// taller. A list that is empty or still being filled stays where it is, because it may become as long again.
// So does a list that code has scrolled beyond its end.
void ScrollView::StayInView() {
    const bool isEndCloser =
        MaxOffset() < previousMaxOffset_ - kArrived && Length() > margins_.x + margins_.y;
    if (!isEndCloser || Offset() <= MaxOffset()) return;
    const auto* growing = Host().First<GrowingList>();
    if (!growing || growing->IsComplete()) MoveTo(MaxOffset());
}

void ScrollView::ResetPosition() {
    content_.reset();
    MoveTo(0);
    startPosition_ = Host().Position();
}

const Rect& ScrollView::Content() const {
    if (content_) return *content_;
    Vec2 low(std::numeric_limits<float>::max()), high(std::numeric_limits<float>::lowest());
    for (const auto& child : Host().ChildList()) {
        const std::optional<Rect> area = ContentBounds(*child, Host());
        if (!area) continue;
        low = glm::min(low, Vec2(area->x, area->y));
        high = glm::max(high, Vec2(area->Right(), area->Top()));
    }
    if (low.x > high.x) low = high = Vec2(0);
    const float start = margins_.x, end = margins_.y;
    if (GetAxis() == Axis::Horizontal) {
        low.x -= start;
        high.x += end;
    } else {
        high.y += start;
        low.y -= end;
    }
    content_ = {low.x, low.y, high.x - low.x, high.y - low.y};
    return *content_;
}

float ScrollView::Offset() const {
    const Rect region = Get<Panel>()->ClipRegion().value_or(Rect{});
    const Rect& content = Content();
    const float offset = GetAxis() == Axis::Horizontal ? region.x - content.x : content.Top() - region.Top();
    return std::abs(offset) < kRounding ? 0 : offset;
}

float ScrollView::Length() const {
    return GetAxis() == Axis::Horizontal ? Content().width : Content().height;
}

float ScrollView::MaxOffset() const {
    return std::max(0.0f, Length() - Get<Panel>()->ClipSize()[AxisIndex()]);
}

void ScrollView::MoveTo(float offset) {
    speed_ = 0;
    target_.reset();
    ScrollBy(offset - Offset());
}

// If the area is taller than the region, its beginning is shown.
void ScrollView::BringIntoView(const Rect& area) {
    const std::optional<Rect> region = Get<Panel>()->ClipRegion();
    if (!region || GetAxis() == Axis::Horizontal) return;
    const float above = region->Top() - margins_.x - area.Top(), below = region->y + margins_.y - area.y;
    const float way = std::min(above, std::max(0.0f, below));
    if (way != 0) MoveTo(std::clamp(Offset() + way, 0.0f, MaxOffset()));
}

void ScrollView::GlideTo(float offset) {
    speed_ = 0;
    target_ = offset;
    previousMaxOffset_ = MaxOffset();
    isWheelTarget_ = false;
}

void ScrollView::GlideBy(float way) {
    if (IsDragged()) return;
    dragStarted.Fire();
    GlideTo(std::clamp(target_.value_or(Offset()) + way, 0.0f, MaxOffset()));
    isWheelTarget_ = true;
    dragFinished.Fire();
}

void ScrollView::TurnWheel(Vec2 notches) {
    const TouchArea* area = Touches::FindArea(Touches::PointerPosition());
    // Fingers on a touchpad never move quite straight, so only the main direction counts.
    const Axis axis = std::abs(notches.x) > std::abs(notches.y) ? Axis::Horizontal : Axis::Vertical;
    for (const Object* above = area ? &area->Host() : nullptr; above; above = OverList::DragParent(*above)) {
        auto* view = above->Get<ScrollView>();
        if (view && view->IsEnabledAndShown() && view->GetAxis() == axis)
            return view->GlideBy(-notches[view->AxisIndex()] * view->MovementSign() * kNotch);
    }
}

void ScrollView::ScrollBy(float way) {
    if (!target_) previousMaxOffset_ = MaxOffset();
    if (way == 0) return;
    Vec3 position = Host().Position();
    Vec2 clip = Get<Panel>()->ClipOffset();
    position[AxisIndex()] += MovementSign() * way;
    clip[AxisIndex()] -= MovementSign() * way;
    Host().SetPosition(position);
    Get<Panel>()->SetClipOffset(clip);
    ShowBar();
}

void ScrollView::OnDragStart(const Touch& touch) {
    if (IsMoving()) Touches::ForbidTap(touch.finger);  // a touch that stops the list isn't a tap
    speed_ = 0;
    target_.reset();
    content_.reset();
}

void ScrollView::OnDrag(float way) {
    way *= MovementSign();
    const float offset = Offset(), last = MaxOffset();
    const bool isPulled = (offset <= 0 && way < 0) || (offset >= last && way > 0);
    if (isPulled && effect_ == DragEffect::MomentumAndSpring) {
        way *= kPulledShare;
    } else if (effect_ != DragEffect::MomentumAndSpring) {
        way = std::clamp(offset + way, 0.0f, last) - offset;
    }
    if (Clock::Delta() > 0) speed_ = glm::mix(speed_, way / Clock::Delta(), 0.6f);
    ScrollBy(way);
}

void ScrollView::OnDragEnd() {
    if (effect_ == DragEffect::None) speed_ = 0;
    const float offset = Offset(), inside = std::clamp(offset, 0.0f, MaxOffset());
    if (offset != inside) GlideTo(inside);
    dragFinished.Fire();
    if (!IsMoving()) stoppedMoving.Fire();
}

void ScrollView::OnUpdate() {
    if (IsDragged()) {
        if (IsHeldStill()) speed_ = 0;  // a finger that pauses before it is lifted doesn't throw the list
    } else if (target_) {
        MoveToTarget();
    } else if (speed_ != 0) {
        MoveByMomentum();
    } else {
        StayAtStart();
        StayInView();
    }
}

void ScrollView::MoveToTarget() {
    const float left = *target_ - Offset();
    if (std::abs(left) > kArrived) return ScrollBy(left * Part(kSpring));
    ScrollBy(left);
    Stop();
}

void ScrollView::MoveByMomentum() {
    ScrollBy(speed_ * Clock::Delta());
    speed_ -= speed_ * Part(kFriction);
    const float offset = Offset(), inside = std::clamp(offset, 0.0f, MaxOffset());
    if (offset != inside) {
        if (effect_ == DragEffect::MomentumAndSpring) return GlideTo(inside);
        ScrollBy(inside - offset);
        return Stop();
    }
    if (std::abs(speed_) < kSlowest) Stop();
}

void ScrollView::Stop() {
    if (!IsMoving()) return;
    speed_ = 0;
    target_.reset();
    stoppedMoving.Fire();
}

void ScrollView::ShowBar() const {
    if (!bar_ || !Get<Panel>()) return;
    const float offset = Offset(), last = MaxOffset();
    const float view = Get<Panel>()->ClipSize()[AxisIndex()];
    const float pulled = std::abs(offset - std::clamp(offset, 0.0f, last));
    const float whole = last + view;
    bar_->Show(last > 0 ? offset / last : 0, whole > 0 ? (view - pulled) / whole : 1);
}

static const auto type = ComponentType<ScrollView>("ScrollView")
                             .BasedOn<Draggable>()
                             .Field("effect", &ScrollView::SetDragEffect)
                             .Field("bar", &ScrollView::SetBar)
                             .Field("margins", &ScrollView::SetMargins)
                             .Method("ResetPosition", &ScrollView::ResetPosition);
