/*
 * Drives the wheel with fixed time steps, first without a stop and then with one, and checks its
 * speed and the angle at which it comes to rest.
 */
#include "gacha/roulette/roulette_wheel.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

constexpr float kFrame = 1 / 30.0f;  // seconds between two frames

TEST(RouletteWheelTest, StopsAtTheServersPosition) {
    for (const int place : {0, 10, 57, 119}) {
        RouletteWheel wheel;
        for (int frame = 0; frame < 40; ++frame) wheel.Step(kFrame, place);
        EXPECT_EQ(wheel.speedPerSec, 220) << "the wheel turns at full speed until the reader stops it";
        wheel.isStopped = true;
        for (int frame = 0; frame < 3000 && !wheel.IsOver(); ++frame) wheel.Step(kFrame, place);
        EXPECT_TRUE(wheel.IsOver());
        // A place is 3 degrees wide, so 119 ends at 357. The modulo drops the full turns made
        // before.
        EXPECT_EQ(std::lround(wheel.zAngle) % 360, place * 3);
    }
}

TEST(RouletteWheelTest, TurnsUntilTheServerHasReplied) {
    RouletteWheel wheel;
    wheel.isStopped = true;
    // Half a minute without a place only slows the wheel to 64. It needs the place to finish.
    for (int frame = 0; frame < 900; ++frame) wheel.Step(kFrame, std::nullopt);
    EXPECT_EQ(wheel.speedPerSec, 64);
    for (int frame = 0; frame < 3000 && !wheel.IsOver(); ++frame) wheel.Step(kFrame, 30);
    EXPECT_EQ(std::lround(wheel.zAngle) % 360, 90);
}

}  // namespace
