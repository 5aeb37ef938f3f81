#include "platform/ui/to_be_read.h"

#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/scene/types.h"
#include "platform/ui/shown_scene.h"
#include "platform/ui/sight.h"

namespace {

// Seconds.
constexpr double kRow = 1;       // at most, from one tap to the next
constexpr double kGlance = 0.5;  // from the first sight of a thing until a finger can mean it
constexpr double kFadeIn = 0.3;  // ... until it is whole,
constexpr double kRead = 1;      // and from then on until one means it that was there before

constexpr double kAlways = -std::numeric_limits<double>::infinity();
constexpr float kAnywhere = std::numeric_limits<float>::infinity();

double SeenSince(const TouchArea& area) {
    const auto* read = area.Host().Nearest<ToBeRead>();
    return std::max(area.ShownSince(), read ? read->ShownSince() : 0);
}

double ReadableSince(const TouchArea& area) {
    const auto* read = area.Host().Nearest<ToBeRead>();
    return std::max(SeenSince(area) + kFadeIn, read ? read->WholeSince() : 0);
}

bool IsFree(const TouchArea* area) {
    const auto* mark = area ? area->Host().Nearest<Free>() : nullptr;
    return mark && mark->IsEnabled();
}

struct Row {
    struct Met {
        Ref<const TouchArea> area;
        double since;
    };

    Vec2 place{0};             // of its first tap
    double begun = 0;          // with that
    double last = kAlways;     // ... and with the last one
    float reach = 0;           // pixels
    bool isReading = false;    // it has touched a story's page or stage
    bool isAnywhere = false;   // ... and has not gone to a button since
    std::vector<Met> inReach;  // at its last tap

    bool GoesOnAt(Vec2 where, const TouchArea* area) const {
        const float way = glm::distance(where, place);
        return Clock::Now() < last + kRow && (isAnywhere || way <= (IsFree(area) ? reach / 2 : reach));
    }

    // Who reads on goes to a button that was there, such as the menu's: what that opens is meant, too.
    bool LeavesFor(const TouchArea& area) const {
        const bool isButton = !area.Get<GoesOn>() && !(area.press.IsEmpty() && area.tap.IsEmpty());
        return isAnywhere && isButton && Since(area) == kAlways;
    }

    // Since when it has been there: always, if the first tap found it.
    double Since(const TouchArea& area) const {
        if (begun == Clock::Now()) return kAlways;
        if (const double seen = SeenSince(area); seen > begun) return seen;
        const auto met = std::ranges::find(inReach, Ref<const TouchArea>(&area), &Met::area);
        return met == inReach.end() ? Clock::Now() : met->since;  // it has just been uncovered, or was there
    }

    void Look(bool isInStory) {
        std::vector<Met> met;
        for (const TouchArea* area :
             ShownScene().FindAreas(place, isInStory || isReading ? kAnywhere : reach))
            met.push_back({area, Since(*area)});
        inReach = std::move(met);
    }
};
RunState<Row> row;
RunState<bool> isInStory;

Row RowAt(Vec2 place, const TouchArea* area) {
    return row->GoesOnAt(place, area) ? *row : Row{.place = place, .begun = Clock::Now()};
}

}  // namespace

void ToBeRead::Comes(float seconds) { shownSince_ = Clock::Now() + seconds; }

void ToBeRead::ComesWhenSeen() {
    shownSince_ = std::numeric_limits<double>::infinity();
    Get<Widget>()->seen.Add(this, [this] { shownSince_ = std::min(shownSince_, Clock::Now()); });
}

void ToBeRead::Arrives() { wholeSince_ = Clock::Now(); }

void ToBeRead::NewScreen(bool isStory) { isInStory = isStory; }

void ToBeRead::Pass(Touch& touch) {
    const TouchArea* area = touch.area.Get();
    const bool readsOn = *isInStory && area && area->Get<GoesOn>();
    if (touch.phase == Touch::Phase::Began) {
        if (!Takes(area, touch.start)) touch.mayTap = false;
        *row = RowAt(touch.start, area);
        if (area && row->LeavesFor(*area))
            *row = {.place = touch.start, .begun = Clock::Now(), .isReading = true};
        if (area) row->reach = Sight::FingerWidth(area->Host());
        row->isReading = row->isReading || readsOn;
        row->isAnywhere = row->isAnywhere || readsOn;
        row->Look(*isInStory);
        row->last = Clock::Now();
    }
    if (touch.drag) row->last = readsOn ? Clock::Now() : kAlways;
}

bool ToBeRead::IsSecondTap() {
    return row->last > row->begun && Clock::Now() < row->begun + kFadeIn + kRead;
}

bool ToBeRead::Takes(const TouchArea* area, Vec2 place) {
    if (!area || area->Get<GoesOn>()) return true;
    if (Clock::Now() < SeenSince(*area) + kGlance) return false;
    const Row taps = RowAt(place, area);
    const double since = taps.Since(*area);
    if (since == kAlways) return true;
    if (taps.isReading && !IsFree(area)) return false;
    return Clock::Now() >= std::max(since, ReadableSince(*area)) + kRead;
}

static const auto type = ComponentType<ToBeRead>("ToBeRead");
static const auto goesOn = ComponentType<GoesOn>("GoesOn");
static const auto isFree = ComponentType<Free>("Free");
