/*
 * Carries the time at which touch areas appeared from one screen to the next. RememberAreas stores
 * names, places and times, EndScreen stores the moment of the change, and VisibleSince matches a
 * new area against both.
 */
#include "platform/ui/persistent_areas.h"

#include "platform/draw/display.h"
#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/ui/on_screen.h"
#include "platform/ui/scene_snapshot.h"

namespace {

constexpr float kSame = 2;        // pixels: a smaller distance counts as the same place
constexpr double kSetting = 0.1;  // seconds after a screen change; an area that appears later is new

struct KnownArea {
    std::string name;
    Vec2 place;
    double since;
};
struct Screen {
    double left = -1;  // time when the reader left the screen
    std::vector<KnownArea> areas;
};
RunState<Screen> before;

}  // namespace

// Fills a separate list first, because VisibleSince still searches the previous one. An area that
// stays over several screens thus keeps its first time.
void PersistentAreas::RememberAreas() {
    const auto [width, height] = Display::Size();
    std::vector<KnownArea> areas;
    // An infinite distance around the screen's middle puts no limit on how far away an area may
    // be.
    for (const TouchArea* area :
         SceneSnapshot().FindAreas(Vec2(width, height) / 2.0f, std::numeric_limits<float>::infinity()))
        areas.push_back({area->Host().Name(), *OnScreen::PlaceOf(area->Host()),
                         VisibleSince(*area).value_or(area->ShownSince())});
    before->areas = std::move(areas);
}

void PersistentAreas::EndScreen() { before->left = Clock::Now(); }

std::optional<double> PersistentAreas::VisibleSince(const TouchArea& area) {
    const double wait = area.ShownSince() - before->left;
    // If the screen was left at 10.0, an area shown at 10.05 may be an old one, but one shown at
    // 10.2 is new. So is one shown before the change.
    if (wait < 0 || wait > kSetting) return std::nullopt;
    const auto place = OnScreen::PlaceOf(area.Host());
    const auto isSame = [&](const KnownArea& known) {
        return place && known.name == area.Host().Name() && glm::distance(known.place, *place) < kSame;
    };
    const auto same = std::ranges::find_if(before->areas, isSame);
    return same == before->areas.end() ? std::nullopt : std::optional(same->since);
}
