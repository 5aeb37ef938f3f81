#include "platform/ui/to_be_read.h"

#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/scene/types.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/widget.h"

namespace {

constexpr double kRest = 0.6;  // seconds without a finger; who only reads on taps sooner
constexpr double kLook = 1;    // seconds in which a reader sees what is new

struct Fingers {
    double begun = 0;                                        // since when they tap on without a rest
    double last = -std::numeric_limits<double>::infinity();  // when one was down
    double newScreen = 0;
};
RunState<Fingers> fingers;

// ... if another one went down now.
double BeginOfTaps() {
    const double now = Clock::Now();
    return now - fingers->last >= kRest ? now : fingers->begun;
}

}  // namespace

void ToBeRead::Comes(float seconds) { there_ = Clock::Now() + seconds; }

void ToBeRead::ComesWhenSeen() {
    there_ = std::numeric_limits<double>::infinity();
    Get<Widget>()->seen.Add(this, [this] { there_ = std::min(there_, Clock::Now()); });
}

void ToBeRead::NewScreen() { fingers->newScreen = Clock::Now(); }

void ToBeRead::Pass(Touch& touch) {
    if (touch.phase == Touch::Phase::Began) {
        if (!Takes(touch.area.Get())) touch.mayTap = false;
        fingers->begun = BeginOfTaps();
    }
    fingers->last = Clock::Now();
    if (touch.drag) fingers->newScreen = 0;  // whoever moves something there has seen it
}

bool ToBeRead::Takes(const TouchArea* area) {
    const double begun = BeginOfTaps();
    if (begun < fingers->newScreen) return false;
    const auto* read = area ? area->Host().Nearest<ToBeRead>() : nullptr;
    if (!read || begun >= read->there_) return true;
    const bool isBinding = read->isBinding_ && !area->Host().Name().starts_with("Close");
    return !isBinding && Clock::Now() >= read->there_ + kLook;
}

static const auto type = ComponentType<ToBeRead>("ToBeRead").Field("binding", &ToBeRead::SetBinding);
