#include "platform/ui/tap_guard.h"

#include <ranges>

#include "platform/run_state.h"
#include "platform/scene/component_types.h"
#include "platform/ui/button.h"
#include "platform/ui/lists/draggable.h"
#include "platform/ui/on_screen.h"
#include "platform/ui/persistent_areas.h"
#include "platform/ui/scene_snapshot.h"

namespace {

// All in seconds.
constexpr double kPause = 1;               // longest pause between two taps of a series
constexpr double kHarmlessPause = 0.8;     // longest pause between two taps that cost nothing
constexpr double kFadeIn = 0.3;            // until a new area is fully visible
constexpr double kGlanceTime = 0.2;        // until a fully visible area accepts a tap
constexpr double kReadingTime = 1;         // until a fully visible question or notice accepts a tap
constexpr double kReadingTimeInStory = 2;  // for any area, if the reader has just tapped through a story
constexpr double kWaitForNew = 4;          // until a new area accepts a tap, if the reader keeps tapping
constexpr double kLongestDelay = 5;        // longest time from a tap to the question that it opens

constexpr float kAnywhere = std::numeric_limits<float>::infinity();

double SeenSince(const TouchArea& area) {
    if (const auto before = PersistentAreas::VisibleSince(area)) return *before;
    const auto* read = area.Host().Nearest<ToBeRead>();
    return std::max(area.ShownSince(), read ? read->ShownSince() : 0);
}

// The time since which the area is fully visible and doesn't move.
double ReadableSince(const TouchArea& area) {
    const auto* read = area.Host().Nearest<ToBeRead>();
    return std::max(SeenSince(area) + kFadeIn, read ? read->ReadableSince() : 0);
}

// Whether the object is the only button of a notice, so that the reader has nothing to decide.
bool IsOnlyButton(const Object& object) {
    const auto* notice = object.Nearest<ToBeRead>();
    if (!notice || &notice->Host() == &object) return false;
    return notice->Host().All<Button>() == std::vector{object.Get<Button>()};
}

bool IsHarmless(const TouchArea* area) {
    const auto* mark = area ? area->Host().Nearest<Harmless>() : nullptr;
    return (mark && mark->IsEnabled()) || (area && IsOnlyButton(area->Host()));
}

template <class Mark>
bool Has(const TouchArea* area) {
    return area && area->Get<Mark>();
}

// Whether the area is part of a question, and may cost something.
bool Asks(const TouchArea* area) {
    return area && area->Host().Nearest<ToBeRead>() && !IsHarmless(area) && !Has<Toggle>(area);
}

struct TapSeries {
    struct AreaPosition {
        Ref<const TouchArea> area;
        std::optional<Vec2> place;
    };

    Vec2 place{0};            // position of the first tap or, if isAnywhere, of the last tap
    double begun = 0;         // time of the first tap
    double last = 0;          // time of the last tap
    float reach = 0;          // pixels from `place` within which taps continue the series
    int finger = 0;           // the finger of the last tap
    bool mayBeAhead = false;  // a recent tap may have opened the area that was tapped first
    bool readsOn = false;     // the reader has just tapped through a story in this place
    bool isAnywhere = false;  // the series began on a GoesOn area, so it continues anywhere
    bool hasToggled = false;
    std::vector<AreaPosition> inReach;  // areas near the first tap

    bool IsNear(Vec2 where, float share = 1) const { return glm::distance(where, place) <= reach * share; }

    // Whether a tap here continues the series. `isLast`: there is no newer series.
    bool Continues(Vec2 where, const TouchArea* area, bool isLast) const {
        const bool isHarmless = IsHarmless(area);
        const bool needsLessRest = (isHarmless || Has<Toggle>(area)) && !hasToggled;
        const bool isHere = (isAnywhere && isLast) || IsNear(where, isHarmless ? 0.5f : 1);
        return isHere && Clock::Now() < last + (needsLessRest ? kHarmlessPause : kPause) && !MovesOnTo(area);
    }

    // Whether the reader taps something new. After a GoesOn area, that is a button that was already there,
    // such as the menu's. After anything else but a Toggle, it is a GoesOn area.
    bool MovesOnTo(const TouchArea* area) const {
        if (Has<GoesOn>(area)) return !isAnywhere && !hasToggled;
        return isAnywhere && area && area->ReactsToTaps() && Found(*area);
    }

    // Whether the area was there at the first tap. A question must have been fully visible then.
    bool Found(const TouchArea& area) const {
        if (begun == Clock::Now()) return true;
        if ((Asks(&area) ? ReadableSince(area) : SeenSince(area)) > begun) return false;
        if (area.ShownSince() > begun) return true;  // the previous screen had the same area
        const auto found = std::ranges::find(inReach, Ref<const TouchArea>(&area), &AreaPosition::area);
        // False if something covered the area at the first tap. Also false if the area has moved here since,
        // for example because a list was collapsed.
        return found != inReach.end() && (isAnywhere || !OnScreen::HasMoved(&area, found->place));
    }

    void Add(const Touch& touch) {
        const TouchArea* area = touch.area.Get();
        if (begun == Clock::Now()) {
            if (area) reach = OnScreen::FingerWidth(area->Host());
            isAnywhere = Has<GoesOn>(area);
            for (const TouchArea* each : SceneSnapshot().FindAreas(place, isAnywhere ? kAnywhere : reach))
                inReach.push_back({each, OnScreen::PlaceOf(each->Host())});
        }
        if (touch.mayTap && Has<Toggle>(area)) {
            hasToggled = true;
            std::erase_if(inReach, [area](const AreaPosition& each) { return each.area.Get() == area; });
        }
        if (isAnywhere) place = touch.start;
        last = Clock::Now();
        finger = touch.finger;
    }
};

// The series of each recent touch, as it was after that touch; newest last.
RunState<std::vector<TapSeries>> history;
RunState<double> lastTaken;  // time of the last touch that wasn't ignored

// The series that a tap at this place continues, or a new one.
TapSeries SeriesAt(Vec2 place, const TouchArea* area) {
    std::erase_if(*history,
                  [](const TapSeries& series) { return Clock::Now() >= series.last + kLongestDelay; });
    TapSeries next{.place = place, .begun = Clock::Now()};
    for (const TapSeries& series : *history | std::views::reverse) {
        const bool isLast = &series == &history->back(), isNear = series.IsNear(place);
        if ((isLast || Asks(area)) && series.Continues(place, area, isLast)) return series;
        if (isNear || series.isAnywhere) next.mayBeAhead = true;
        if (isNear && isLast && (series.isAnywhere || series.readsOn)) next.readsOn = true;
    }
    return next;
}

// How long an area must have been readable before a tap on it counts, in seconds.
double ReadingTime(const TapSeries& series, const TouchArea& area) {
    if (series.readsOn) return IsHarmless(&area) ? kReadingTime : kReadingTimeInStory;
    return series.mayBeAhead && Asks(&area) ? kReadingTime : kGlanceTime;
}

// The time from which an area accepts taps, if it was there at the first tap of the series.
double StartForFound(const TapSeries& series, const TouchArea& area) {
    const double start = ReadableSince(area) + ReadingTime(series, area);
    const bool wasTooEarly = Asks(&area) && series.begun < start;
    return wasTooEarly ? std::max(start, series.begun + kReadingTime) : start;
}

// The time from which an area accepts taps, if it has appeared since the first tap of the series.
double StartForNew(const TapSeries& series, const TouchArea& area) {
    const double whole = ReadableSince(area);
    const auto* read = area.Host().Nearest<ToBeRead>();
    const bool wasCovered = read && read->WasCovered();
    const bool hasCome = read && !wasCovered && whole > series.begun;
    if (IsHarmless(&area) && hasCome && !series.hasToggled) return whole + kReadingTime;
    const bool isRefused = series.isAnywhere || (Asks(&area) && wasCovered);
    return isRefused ? std::numeric_limits<double>::infinity() : std::max(whole, *lastTaken) + kWaitForNew;
}

}  // namespace

void ToBeRead::MarkShown(float seconds) { shownSince_ = Clock::Now() + seconds; }

void ToBeRead::MarkShownWhenInView() {
    shownSince_ = std::numeric_limits<double>::infinity();
    Get<Widget>()->seen.Add(this, [this] { shownSince_ = std::min(shownSince_, Clock::Now()); });
}

void ToBeRead::MarkReadable() { readableSince_ = Clock::Now(); }

void ToBeRead::RecordTouch(const Touch& touch) {
    const TouchArea* area = touch.area.Get();
    if (touch.phase == Touch::Phase::Began) {
        TapSeries series = SeriesAt(touch.start, area);
        series.Add(touch);
        history->push_back(std::move(series));
        if (touch.mayTap) *lastTaken = Clock::Now();
    }
    if (touch.IsDown() || history->empty()) return;
    TapSeries& series = history->back();
    if (touch.finger != series.finger) return;  // another finger may rest on the screen
    if (glm::distance(touch.position, touch.start) <= series.reach / 2) return;
    if (Has<GoesOn>(area))
        series.last = Clock::Now();
    else if (Has<Draggable>(area) || OnScreen::HasMoved(area, touch.areaStart))
        series = {.place = Vec2(kAnywhere), .last = Clock::Now()};  // ends the series
    else
        history->pop_back();  // ignores this touch
}

void ToBeRead::GuardMovedAreas(const std::function<void()>& move) {
    const auto areas = [] { return SceneSnapshot().FindAreas(Vec2(0), kAnywhere); };
    std::map<const TouchArea*, std::optional<Vec2>> before;
    for (const TouchArea* area : areas()) before[area] = OnScreen::PlaceOf(area->Host());
    move();
    for (TouchArea* area : areas()) {
        if (before[area] == OnScreen::PlaceOf(area->Host())) continue;
        area->SetEnabled(false);
        area->SetEnabled(true);  // so that it counts as just shown
    }
}

bool ToBeRead::AcceptsTap(const TouchArea* area, Vec2 place, double came) {
    if (!area) return true;
    const TapSeries series = SeriesAt(place, area);
    if (Has<GoesOn>(area)) return !series.hasToggled;
    return came >= (series.Found(*area) ? StartForFound(series, *area) : StartForNew(series, *area));
}

static const auto type = ComponentType<ToBeRead>("ToBeRead");
static const auto isHarmless = ComponentType<Harmless>("Harmless");
static const auto goesOn = ComponentType<GoesOn>("GoesOn");
static const auto toggle = ComponentType<Toggle>("Toggle");
