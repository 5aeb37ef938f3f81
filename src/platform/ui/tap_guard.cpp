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

// Seconds.
constexpr double kRow = 1;            // at most, from one tap to the next
constexpr double kHarmlessRow = 0.8;  // ... on what costs nothing
constexpr double kFadeIn = 0.3;       // from the first sight of a thing until it is whole,
constexpr double kGlance = 0.2;       // from then until it takes a tap
constexpr double kRead = 1;           // ... if it has to be read first
constexpr double kReadOn = 2;         // ... after tapping through a story in that place
constexpr double kLongRow = 4;        // ... if the reader keeps tapping
constexpr double kLate = 5;           // from a tap to the question that it opens, on a slow connection

constexpr float kAnywhere = std::numeric_limits<float>::infinity();

double SeenSince(const TouchArea& area) {
    if (const auto before = PersistentAreas::Since(area)) return *before;
    const auto* read = area.Host().Nearest<ToBeRead>();
    return std::max(area.ShownSince(), read ? read->ShownSince() : 0);
}

// It isn't on its way any more, either.
double ReadableSince(const TouchArea& area) {
    const auto* read = area.Host().Nearest<ToBeRead>();
    return std::max(SeenSince(area) + kFadeIn, read ? read->WholeSince() : 0);
}

// There is nothing to decide.
bool IsOnlyButton(const Object& object) {
    const Object* sheet = object.Parent();
    const auto* read = sheet ? sheet->Nearest<ToBeRead>() : nullptr;
    return read && !object.Get<ToBeRead>() && read->Host().All<Button>() == std::vector{object.Get<Button>()};
}

bool IsHarmless(const TouchArea* area) {
    const auto* mark = area ? area->Host().Nearest<Harmless>() : nullptr;
    return (mark && mark->IsEnabled()) || (area && IsOnlyButton(area->Host()));
}

template <class Mark>
bool Has(const TouchArea* area) {
    return area && area->Get<Mark>();
}

// It may cost something.
bool Asks(const TouchArea* area) {
    return area && area->Host().Nearest<ToBeRead>() && !IsHarmless(area) && !Has<Toggle>(area);
}

struct Row {
    struct Met {
        Ref<const TouchArea> area;
        std::optional<Vec2> place;
    };

    Vec2 place{0};             // of its first tap; of the last one, where it goes on anywhere
    double begun = 0;          // with the first one
    double last = 0;           // ... and with the last one
    float reach = 0;           // pixels
    int finger = 0;            // that came last
    bool mayBeAhead = false;   // an earlier tap may have opened what the first one hit
    bool readsOn = false;      // it follows, after a pause, taps through a story in this place
    bool isAnywhere = false;   // it began on a GoesOn area
    bool hasTurned = false;    // it has tapped a Toggle
    std::vector<Met> inReach;  // of its first tap

    bool IsNear(Vec2 where, float share = 1) const { return glm::distance(where, place) <= reach * share; }

    // `isLast`: nothing has been touched since.
    bool GoesOnAt(Vec2 where, const TouchArea* area, bool isLast) const {
        const bool isHarmless = IsHarmless(area);
        const bool needsLessRest = (isHarmless || Has<Toggle>(area)) && !hasTurned;
        const bool isHere = (isAnywhere && isLast) || IsNear(where, isHarmless ? 0.5f : 1);
        return isHere && Clock::Now() < last + (needsLessRest ? kHarmlessRow : kRow) && !IsLeftFor(area);
    }

    // A reader who keeps tapping may go to a button that was there, like the menu's, or come back from one.
    bool IsLeftFor(const TouchArea* area) const {
        if (Has<GoesOn>(area)) return !isAnywhere && !hasTurned;
        return isAnywhere && area && area->Answers() && Found(*area);
    }

    // Its first tap did; a question only if it was whole by then.
    bool Found(const TouchArea& area) const {
        if (begun == Clock::Now()) return true;
        if ((Asks(&area) ? ReadableSince(area) : SeenSince(area)) > begun) return false;
        if (area.ShownSince() > begun) return true;  // it stood there on the screen before, too
        const auto found = std::ranges::find(inReach, Ref<const TouchArea>(&area), &Met::area);
        // It has been uncovered since, has moved here, as when a list folds, or was there.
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
            hasTurned = true;
            std::erase_if(inReach, [area](const Met& each) { return each.area.Get() == area; });
        }
        if (isAnywhere) place = touch.start;
        last = Clock::Now();
        finger = touch.finger;
    }
};

RunState<std::vector<Row>> rows;  // as each touch has left one, the last at the end
RunState<double> lastTaken;       // when a touch last may have done something

// The one that a tap there goes on with, or a new one.
Row RowAt(Vec2 place, const TouchArea* area) {
    std::erase_if(*rows, [](const Row& row) { return Clock::Now() >= row.last + kLate; });
    Row next{.place = place, .begun = Clock::Now()};
    for (const Row& row : *rows | std::views::reverse) {
        const bool isLast = &row == &rows->back(), isNear = row.IsNear(place);
        if ((isLast || Asks(area)) && row.GoesOnAt(place, area, isLast)) return row;
        if (isNear || row.isAnywhere) next.mayBeAhead = true;
        if (isNear && isLast && (row.isAnywhere || row.readsOn)) next.readsOn = true;
    }
    return next;
}

// Seconds for which an area must have been readable before a tap on it counts.
double ReadingTime(const Row& row, const TouchArea& area) {
    if (row.readsOn) return IsHarmless(&area) ? kRead : kReadOn;
    return row.mayBeAhead && Asks(&area) ? kRead : kGlance;
}

// When taps on an area begin to count that was there at the row's first tap.
double StartForFound(const Row& row, const TouchArea& area) {
    const double start = ReadableSince(area) + ReadingTime(row, area);
    const bool wasTooEarly = Asks(&area) && row.begun < start;
    return wasTooEarly ? std::max(start, row.begun + kRead) : start;
}

// When taps on an area begin to count that has appeared since the row's first tap.
double StartForNew(const Row& row, const TouchArea& area) {
    const double whole = ReadableSince(area);
    const auto* read = area.Host().Nearest<ToBeRead>();
    const bool wasCovered = read && read->WasCovered();
    const bool hasCome = read && !wasCovered && whole > row.begun;
    if (IsHarmless(&area) && hasCome && !row.hasTurned) return whole + kRead;
    const bool isRefused = row.isAnywhere || (Asks(&area) && wasCovered);
    return isRefused ? std::numeric_limits<double>::infinity() : std::max(whole, *lastTaken) + kLongRow;
}

}  // namespace

void ToBeRead::Comes(float seconds) { shownSince_ = Clock::Now() + seconds; }

void ToBeRead::ComesWhenSeen() {
    shownSince_ = std::numeric_limits<double>::infinity();
    Get<Widget>()->seen.Add(this, [this] { shownSince_ = std::min(shownSince_, Clock::Now()); });
}

void ToBeRead::Arrives() { wholeSince_ = Clock::Now(); }

void ToBeRead::Pass(const Touch& touch) {
    const TouchArea* area = touch.area.Get();
    if (touch.phase == Touch::Phase::Began) {
        Row row = RowAt(touch.start, area);
        row.Add(touch);
        rows->push_back(std::move(row));
        if (touch.mayTap) *lastTaken = Clock::Now();
    }
    if (touch.IsDown() || rows->empty()) return;
    Row& row = rows->back();
    if (touch.finger != row.finger) return;  // a thumb may rest on the screen meanwhile
    if (glm::distance(touch.position, touch.start) <= row.reach / 2) return;
    if (Has<GoesOn>(area))
        row.last = Clock::Now();
    else if (Has<Draggable>(area) || OnScreen::HasMoved(area, touch.areaStart))
        row = {.place = Vec2(kAnywhere), .last = Clock::Now()};  // so that one is over
    else
        rows->pop_back();  // as if it hadn't been
}

void ToBeRead::Shift(const std::function<void()>& move) {
    const auto areas = [] { return SceneSnapshot().FindAreas(Vec2(0), kAnywhere); };
    std::map<const TouchArea*, std::optional<Vec2>> before;
    for (const TouchArea* area : areas()) before[area] = OnScreen::PlaceOf(area->Host());
    move();
    for (TouchArea* area : areas()) {
        if (before[area] == OnScreen::PlaceOf(area->Host())) continue;
        area->SetEnabled(false);
        area->SetEnabled(true);  // so it has just come
    }
}

bool ToBeRead::Takes(const TouchArea* area, Vec2 place, double came) {
    if (!area) return true;
    const Row row = RowAt(place, area);
    if (Has<GoesOn>(area)) return !row.hasTurned;
    return came >= (row.Found(*area) ? StartForFound(row, *area) : StartForNew(row, *area));
}

static const auto type = ComponentType<ToBeRead>("ToBeRead");
static const auto isHarmless = ComponentType<Harmless>("Harmless");
static const auto goesOn = ComponentType<GoesOn>("GoesOn");
static const auto toggle = ComponentType<Toggle>("Toggle");
