#include "platform/ui/persistent_areas.h"

#include "platform/draw/display.h"
#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/ui/on_screen.h"
#include "platform/ui/scene_snapshot.h"

namespace {

constexpr float kSame = 2;        // pixels
constexpr double kSetting = 0.1;  // seconds until a screen has shown all that it begins with

struct Thing {
    std::string name;
    Vec2 place;
    double since;
};
struct Screen {
    double left = -1;  // at that time, for the one that is here
    std::vector<Thing> things;
};
RunState<Screen> before;

}  // namespace

void PersistentAreas::Keep() {
    const auto [width, height] = Display::Size();
    std::vector<Thing> things;
    for (const TouchArea* area :
         SceneSnapshot().FindAreas(Vec2(width, height) / 2.0f, std::numeric_limits<float>::infinity()))
        things.push_back({area->Host().Name(), *OnScreen::PlaceOf(area->Host()),
                          Since(*area).value_or(area->ShownSince())});
    before->things = std::move(things);
}

void PersistentAreas::Leave() { before->left = Clock::Now(); }

std::optional<double> PersistentAreas::Since(const TouchArea& area) {
    const double wait = area.ShownSince() - before->left;
    if (wait < 0 || wait > kSetting) return std::nullopt;
    const auto place = OnScreen::PlaceOf(area.Host());
    const auto isSame = [&](const Thing& thing) {
        return place && thing.name == area.Host().Name() && glm::distance(thing.place, *place) < kSame;
    };
    const auto same = std::ranges::find_if(before->things, isSame);
    return same == before->things.end() ? std::nullopt : std::optional(same->since);
}
