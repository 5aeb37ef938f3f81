// What the reader's room costs while nobody touches it.
#include <benchmark/benchmark.h>

#include "tests/myroom/room_visit.h"

namespace {

class IdleRoom : public RoomVisit {
public:
    IdleRoom() { Enter(); }
    void TestBody() override {}
};

// The frames of ten seconds, in which the banners turn. Between them the app sleeps.
void TenSecondsOfAnIdleRoom(benchmark::State& state) {
    IdleRoom room;
    constexpr int kFrames = 300;
    for (auto _ : state) {
        for (int i = 0; i < kFrames; ++i) Frames::Tick();
    }
}
BENCHMARK(TenSecondsOfAnIdleRoom)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

}  // namespace
