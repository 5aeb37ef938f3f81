#include "platform/ui/to_be_read.h"

#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/scene/types.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/widget.h"

namespace {

constexpr double kRest = 0.6;    // seconds without a finger; who only reads on taps sooner
constexpr double kFadeIn = 0.3;  // seconds, of all that comes up
constexpr double kRead = 0.7;    // seconds before a question is answered
constexpr double kLook = 1;      // seconds in which who taps on sees what is new

struct Fingers {
    double begun = 0;                                        // since when they tap on without a rest
    double last = -std::numeric_limits<double>::infinity();  // when one was down
    double newScreen = 0;
    bool areReading = false;  // a story
};
RunState<Fingers> fingers;

// ... if another one went down now.
double BeginOfTaps() {
    const double now = Clock::Now();
    return now - fingers->last >= kRest ? now : fingers->begun;
}

}  // namespace

void Answers::OnEnable() { there_ = Clock::Now() + kFadeIn; }

void ToBeRead::Comes(float seconds) { there_ = Clock::Now() + seconds; }

void ToBeRead::ComesWhenSeen() {
    there_ = std::numeric_limits<double>::infinity();
    Get<Widget>()->seen.Add(this, [this] { there_ = std::min(there_, Clock::Now()); });
}

void ToBeRead::NewScreen(bool isStory) {
    if (std::exchange(fingers->areReading, isStory) && !isStory) fingers->newScreen = Clock::Now();
}

void ToBeRead::Pass(Touch& touch) {
    if (touch.phase == Touch::Phase::Began) {
        if (!Takes(touch.area.Get())) touch.mayTap = false;
        fingers->begun = BeginOfTaps();
    }
    fingers->last = Clock::Now();
    if (touch.drag) fingers->newScreen = 0;  // whoever moves something there has seen it
}

bool ToBeRead::Takes(const TouchArea* area) {
    const double now = Clock::Now(), begun = BeginOfTaps();
    if (begun < fingers->newScreen) return false;
    if (!area) return true;
    const auto* read = area->Host().Nearest<ToBeRead>();
    const auto* answer = area->Get<Answers>();
    const double there = std::max(read ? read->there_ : 0, answer ? answer->There() : 0);
    const bool isBinding =
        fingers->areReading ? read && read->isBinding_ && !area->Get<Closes>() : answer != nullptr;
    if (isBinding && now < there + kRead) return false;
    if (!fingers->areReading || !read || begun >= read->there_) return true;
    return !isBinding && now >= there + kLook;
}

static const auto type = ComponentType<ToBeRead>("ToBeRead").Field("binding", &ToBeRead::SetBinding);
static const auto answers = ComponentType<Answers>("Answers");
static const auto closes = ComponentType<Closes>("Closes");
