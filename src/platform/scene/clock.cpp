/*
 * Keeps the time of the current run, which Advance and Skip move on and the other functions read.
 * As a RunState, it starts at zero again after a restart.
 */
#include "platform/scene/clock.h"

#include "platform/run_state.h"

namespace {

struct Time {
    std::int64_t frame = 0;
    double now = 0;
    double skipped = 0;
    float delta = 0;
};
RunState<Time> current;

}  // namespace

namespace Clock {

std::int64_t FrameNumber() { return current->frame; }
double Now() { return current->now; }
// After 10 s of frames and 60 s in the background, this is 70, while Now is still 10.
double RealTime() { return current->now + current->skipped; }
double Skipped() { return current->skipped; }
float Delta() { return current->delta; }

void Advance(float seconds) {
    ++current->frame;
    current->now += seconds;
    current->delta = seconds;
}
void Skip(double seconds) { current->skipped += seconds; }

}  // namespace Clock
