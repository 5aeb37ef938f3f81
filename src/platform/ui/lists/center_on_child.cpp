/*
 * Brings the scroll view around the host to rest on one of the host's children. While enabled, it
 * runs Recenter whenever a drag of that view finishes. Recenter picks the shown child whose offset
 * is closest to where the throw leads, and CenterOn glides there and fires centerChanged if the
 * child is a new one.
 */
#include "platform/ui/lists/center_on_child.h"

#include "platform/scene/types.h"
#include "platform/ui/lists/content_bounds.h"

namespace {
constexpr float kThrown = 0.2f;  // seconds: where a thrown list would be by then decides
}

void CenterOnChild::OnEnable() {
    view_ = ScrollView::Of(Host());
    if (view_) handler_ = view_->dragFinished.Add(this, [this] { Recenter(); });
}

void CenterOnChild::OnDisable() {
    if (view_) view_->dragFinished.Remove(handler_);
}

float CenterOnChild::OffsetOf(const Object& child) const {
    const Object& list = view_->Host();
    const Rect area = ContentBounds(child, list).value_or(Rect{});
    const Rect region = view_->Get<Panel>()->ClipRegion().value_or(Rect{});
    const Vec2 way = area.Center() - region.Center();
    // Vertical offsets grow against y: a child centred at -300 in a region centred at -100 has
    // way.y = -200, so 200 is added.
    return view_->Offset() + (view_->GetAxis() == Axis::Horizontal ? way.x : -way.y);
}

void CenterOnChild::Recenter() {
    if (!view_) return;
    const float wanted = view_->Offset() + view_->Speed() * kThrown;
    Object* nearest = nullptr;
    float distance = 0;
    for (Object* child : Host().Children()) {
        if (!child->IsShown()) continue;
        const float own = std::abs(OffsetOf(*child) - wanted);
        if (nearest && own >= distance) continue;
        nearest = child;
        distance = own;
    }
    if (nearest) CenterOn(*nearest);
}

void CenterOnChild::CenterOn(Object& child) {
    if (!view_) return;
    view_->GlideTo(OffsetOf(child));
    if (std::exchange(centered_, &child) != Ref<Object>(&child)) centerChanged.Fire(child);
}

static const auto type =
    ComponentType<CenterOnChild>("CenterOnChild").Method("Recenter", &CenterOnChild::Recenter);
