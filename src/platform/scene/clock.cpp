#include "platform/scene/clock.h"

#include "platform/run_state.h"

namespace {

struct Time {
    std::int64_t frame = 0;
    double now = 0;
    float delta = 0;
};
RunState<Time> current;

}  // namespace

namespace Clock {

std::int64_t Frame() { return current->frame; }
double Now() { return current->now; }
float Delta() { return current->delta; }

void Advance(float seconds) {
    ++current->frame;
    current->now += seconds;
    current->delta = seconds;
}

}  // namespace Clock
