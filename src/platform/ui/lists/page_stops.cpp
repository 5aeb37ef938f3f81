#include "platform/ui/lists/page_stops.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"

namespace {

constexpr float kNear = 0.1f;  // share of a page: a page that is closer than this counts as reached
constexpr float kLeast = 10;   // units: shorter drags don't turn the page

}  // namespace

void PageStops::OnCreate() {
    auto* strip = Get<ScrollView>();
    strip->dragStarted.Add(this, [this, strip] { dragStartOffset_ = strip->Offset(); });
    strip->dragFinished.Add(this, [this] { Snap(); });
}

void PageStops::Snap() {
    auto* strip = Get<ScrollView>();
    const float offset = strip->Offset(), way = offset - dragStartOffset_;
    const float next = std::floor(offset / pageDistance + kNear) + (way > 0 ? 1.0f : 0.0f);
    if (std::abs(way) > kLeast) strip->GlideTo(std::clamp(next * pageDistance, 0.0f, strip->MaxOffset()));
}

static const auto type = ComponentType<PageStops>("PageStops").Field("page", &PageStops::pageDistance);
