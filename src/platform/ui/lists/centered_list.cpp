/*
 * Keeps track of the list entry nearest to the middle of the scroll view and pulls it there once
 * the view stops. OnUpdate looks for it when the offset has changed, recolours the labels and
 * fires the event. DistanceTo gives the signed change of offset that would centre an entry, and
 * both ways of moving add it to the current offset.
 */
#include "platform/ui/lists/centered_list.h"

#include "platform/scene/component_types.h"
#include "platform/ui/label.h"
#include "platform/ui/lists/content_bounds.h"

namespace {
constexpr float kThere = 0.5f;  // units: a smaller distance from the middle is ignored
}

void CenteredList::OnCreate() {
    GetOrAdd<ScrollView>()->stoppedMoving.Add(this, [this] {
        const Object* nearest = Nearest();
        if (nearest && std::abs(DistanceTo(*nearest)) > kThere) GlideTo(*nearest);
    });
}

float CenteredList::DistanceTo(const Object& entry) const {
    const auto bounds = ContentBounds(entry, Host());
    const auto region = Get<Panel>()->ClipRegion();
    if (!bounds || !region) return 0;
    const Vec2 way = region->Center() - bounds->Center();
    return Get<ScrollView>()->GetAxis() == Axis::Horizontal ? -way.x : way.y;
}

Object* CenteredList::Nearest() const {
    const auto* list = Host().First<Arrangement>();
    const std::vector<Object*> entries = list ? list->Cells() : std::vector<Object*>();
    const auto distance = [this](const Object* entry) { return std::abs(DistanceTo(*entry)); };
    const auto nearest = std::ranges::min_element(entries, {}, distance);
    return nearest == entries.end() ? nullptr : *nearest;
}

void CenteredList::CenterOn(const Object& entry) {
    auto* view = Get<ScrollView>();
    view->MoveTo(view->Offset() + DistanceTo(entry));
    // Updates at once, so that the colours and CenteredEntry already match the new offset when the
    // caller goes on.
    OnUpdate();
}

void CenteredList::GlideTo(const Object& entry) {
    auto* view = Get<ScrollView>();
    view->GlideTo(view->Offset() + DistanceTo(entry));
}

void CenteredList::OnUpdate() {
    const float offset = Get<ScrollView>()->Offset();
    // Before a first entry is centred the offset isn't compared, so entries added later are found
    // without any scrolling.
    if (centeredEntry_ && std::exchange(lastOffset_, offset) == offset) return;
    Object* nearest = Nearest();
    if (nearest && centeredEntry_ != nearest) MarkAsCentered(*nearest);
}

void CenteredList::MarkAsCentered(Object& entry) {
    const auto paint = [](const Object& object, const std::optional<Color>& shade) {
        auto* label = object.First<Label>();
        if (shade && label) label->SetColor(*shade);
    };
    for (const Object* each : Host().First<Arrangement>()->Cells()) {
        paint(*each, each == &entry ? centerColor : color);
    }
    // Set before the event, so that handlers already get the new entry from CenteredEntry.
    centeredEntry_ = &entry;
    centered.Fire(entry);
}

static const auto type = ComponentType<CenteredList>("CenteredList")
                             .Field("color", &CenteredList::color)
                             .Field("centerColor", &CenteredList::centerColor);
