/*
 * Moves the wheel through falling speeds to a given position. Step() first turns the wheel, then
 * picks the phase from the current speed: down to cruising, cruising until the target is near,
 * slowing again, and creeping until the target is reached. After that, it counts down the wait for
 * the prize.
 */
#include "gacha/roulette/roulette_wheel.h"

#include <cmath>

namespace {
constexpr float kCruise = 64, kSlow = 24, kSlowest = 10;  // degrees per second
constexpr float kTenth = 0.1f;  // seconds; SlowDown() reduces the speed by `byTenth` in this time
constexpr int kDegreesOfPlace = 3, kTurn = 360;
}  // namespace

void RouletteWheel::SlowDown(float byTenth, float seconds) {
    speedPerSec -= byTenth * (compareTime_ + seconds) / kTenth;
    compareTime_ = std::fmod(compareTime_ + seconds, kTenth);
}

int RouletteWheel::DegreesTo(int stopPosition) const {
    const int angle = static_cast<int>(std::nearbyint(std::fmod(zAngle, static_cast<float>(kTurn))));
    // Gives 0 to 359. For a `zAngle` of 750 and position 20, the angle is 30 and the target 60, so
    // 30 degrees are left.
    return (kDegreesOfPlace * stopPosition + kTurn - angle) % kTurn;
}

void RouletteWheel::Step(float seconds, std::optional<int> stopPosition) {
    zAngle += seconds * speedPerSec;
    if (!isStopped) return;
    if (speedPerSec <= 0) {
        popupWait -= seconds;
    } else if (speedPerSec > kCruise) {
        SlowDown(3, seconds);
        // The clamp makes the speed exactly `kCruise`, which the equality test below depends on.
        speedPerSec = std::max(speedPerSec, kCruise);
    } else if (speedPerSec == kCruise) {
        const int left = stopPosition ? DegreesTo(*stopPosition) : 0;
        // Without a position, `left` is 0 and the wheel keeps cruising. If a long frame jumps over
        // this window, the wheel makes another turn.
        if (left >= 60 && left <= 64) SlowDown(2.5f, seconds);
    } else if (speedPerSec > kSlow) {
        SlowDown(1.5f, seconds);
    } else {
        if (speedPerSec > kSlowest) SlowDown(1.3f, seconds);
        if (stopPosition && DegreesTo(*stopPosition) == 0) speedPerSec = 0;
    }
}
