#include "platform/ui/to_be_read.h"

#include <ranges>

#include "platform/run_state.h"
#include "platform/scene/types.h"
#include "platform/ui/button.h"
#include "platform/ui/lists/draggable.h"
#include "platform/ui/seen_before.h"
#include "platform/ui/shown_scene.h"
#include "platform/ui/sight.h"

namespace {

// Seconds.
constexpr double kRow = 1;            // at most, from one tap to the next
constexpr double kHarmlessRow = 0.8;  // ... where nothing is lost by it
constexpr double kGlance = 0.5;       // from the first sight of a thing until a finger can mean it
constexpr double kFadeIn = 0.3;       // ... until it is whole,
constexpr double kRead = 1;           // and from then on until it has been read
constexpr double kReadOn = 2;         // ... by a finger that has read through a story there
constexpr double kLongRow = 4;        // hardly anybody taps on for so long without a look
constexpr double kTwoThumbs = 2;      // one may come back to its place, after the other has been elsewhere

constexpr double kAlways = -std::numeric_limits<double>::infinity();
constexpr float kAnywhere = std::numeric_limits<float>::infinity();

double SeenSince(const TouchArea& area) {
    if (const auto before = SeenBefore::Since(area)) return *before;
    const auto* read = area.Host().Nearest<ToBeRead>();
    return std::max(area.ShownSince(), read ? read->ShownSince() : 0);
}

// By then it has been in sight for so many seconds, and isn't on its way any more.
double ReadableSince(const TouchArea& area, double seconds) {
    const auto* read = area.Host().Nearest<ToBeRead>();
    return std::max(SeenSince(area) + seconds, read ? read->WholeSince() : 0);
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
        double since;
    };

    Vec2 place{0};             // of its first tap; of the last one, where it goes on anywhere
    double begun = 0;          // with the first one
    double last = kAlways;     // ... and with the last one
    float reach = 0;           // pixels
    int finger = 0;            // that came last
    bool isElsewhere = false;  // than the one before, or after a drag
    bool readsOn = false;      // after a rest, and the finger hasn't left its place since it read there
    bool isAnywhere = false;   // it has touched what goes on
    bool hasTurned = false;    // something on or off
    std::vector<Met> inReach;  // at its last tap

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
        return isAnywhere && area && area->Answers() && Since(*area) == kAlways;
    }

    // Since when it has been there: always, if the first tap found it.
    double Since(const TouchArea& area) const {
        const bool isHarmless = IsHarmless(&area), asks = Asks(&area);
        if (begun == Clock::Now()) {
            const double toRead = readsOn && !isHarmless ? kReadOn : kRead;
            const bool mayBeAhead = readsOn || (asks && !isElsewhere);
            const bool isSeen = !mayBeAhead || Clock::Now() >= ReadableSince(area, kFadeIn) + toRead;
            return isSeen ? kAlways : begun;
        }
        if (const double seen = SeenSince(area); seen > begun) return seen;
        // A question that was too new for the first tap isn't old for the next one.
        if (const double meant = ReadableSince(area, kGlance); asks && meant > begun)
            return HasComeFor(area) && Clock::Now() >= SeenSince(area) + kRead ? kAlways : meant;
        if (area.ShownSince() > begun) return kAlways;  // it stood there on the screen before, too
        const auto met = std::ranges::find(inReach, Ref<const TouchArea>(&area), &Met::area);
        // It has just been uncovered, has moved here, as when a list folds, or was there.
        const bool isNew = met == inReach.end() || (!isAnywhere && Sight::HasMoved(&area, met->place));
        return isNew ? Clock::Now() : met->since;
    }

    // The finger has seen all of it, and was only a moment too early.
    bool HasComeFor(const TouchArea& question) const {
        return isElsewhere && !isAnywhere && ReadableSince(question, kFadeIn) <= begun;
    }

    void Add(const TouchArea* area, bool isTaken) {
        if (area) reach = Sight::FingerWidth(area->Host());
        isAnywhere = isAnywhere || (isTaken && Has<GoesOn>(area));
        const bool isTurned = isTaken && Has<Toggle>(area);
        hasTurned = hasTurned || isTurned;
        std::vector<Met> met;
        for (const TouchArea* each : ShownScene().FindAreas(place, isAnywhere ? kAnywhere : reach))
            met.push_back(
                {each, Sight::PlaceOf(each->Host()), isTurned && each == area ? Clock::Now() : Since(*each)});
        inReach = std::move(met);
        last = Clock::Now();
    }
};

RunState<std::vector<Row>> rows;  // as each touch has left one, the last at the end

// The one that a tap there goes on with, or a new one.
Row RowAt(Vec2 place, const TouchArea* area) {
    Row next{.place = place, .begun = Clock::Now(), .isElsewhere = true};
    for (const Row& row : *rows | std::views::reverse) {
        const bool isLast = &row == &rows->back();
        const bool counts = isLast || (Asks(area) && Clock::Now() < row.last + kTwoThumbs);
        if (!counts) continue;
        if (row.GoesOnAt(place, area, isLast)) return row;
        const bool isNear = row.IsNear(place);
        if (isNear || (row.isAnywhere && isLast)) next.isElsewhere = false;
        if (isNear && (row.isAnywhere || row.readsOn)) next.readsOn = true;
    }
    return next;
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
        row.Add(area, touch.mayTap);
        if (row.isAnywhere) row.place = touch.start;
        row.finger = touch.finger;
        while (rows->size() > 1 && Clock::Now() >= rows->front().last + kTwoThumbs)
            rows->erase(rows->begin());
        rows->push_back(std::move(row));
    }
    if (touch.IsDown() || rows->empty()) return;
    Row& row = rows->back();
    if (touch.finger != row.finger) return;  // a thumb may rest on the screen meanwhile
    if (glm::distance(touch.position, touch.start) <= row.reach / 2) return;
    if (Has<GoesOn>(area))
        row.last = Clock::Now();
    else if (Has<Draggable>(area) || Sight::HasMoved(area, touch.from))
        row = Row();  // so that one is over
    else
        rows->pop_back();  // as if it hadn't been
}

void ToBeRead::Shift(const std::function<void()>& move) {
    const auto areas = [] { return ShownScene().FindAreas(Vec2(0), kAnywhere); };
    std::map<const TouchArea*, std::optional<Vec2>> before;
    for (const TouchArea* area : areas()) before[area] = Sight::PlaceOf(area->Host());
    move();
    for (TouchArea* area : areas()) {
        if (before[area] == Sight::PlaceOf(area->Host())) continue;
        area->SetEnabled(false);
        area->SetEnabled(true);  // so it has just come
    }
}

bool ToBeRead::Takes(const TouchArea* area, Vec2 place, double came) {
    if (!area) return true;
    const Row taps = RowAt(place, area);
    if (Has<GoesOn>(area)) return !taps.hasTurned;
    if (came < SeenSince(*area) + kGlance) return false;
    const double since = taps.Since(*area);
    if (since == kAlways) return true;
    const auto* read = area->Host().Nearest<ToBeRead>();
    if (!read || taps.hasTurned) return false;
    const bool isNew = !read->wasCovered_ && SeenSince(*area) > taps.begun;
    if (isNew && IsHarmless(area)) return came >= ReadableSince(*area, kFadeIn) + kRead;
    const bool wasHeldBack = since == taps.begun && !taps.readsOn;  // from the first tap, which found it
    return !taps.isAnywhere && came >= since + (wasHeldBack ? kRead : kLongRow);
}

static const auto type = ComponentType<ToBeRead>("ToBeRead");
static const auto isHarmless = ComponentType<Harmless>("Harmless");
static const auto goesOn = ComponentType<GoesOn>("GoesOn");
static const auto toggle = ComponentType<Toggle>("Toggle");
