// Animates the prize wheel: it turns, slows down, and stops at the position that the server has chosen.
#pragma once

struct RouletteWheel {
    static constexpr float INITIAL_WAIT_TIME = 1, INITIAL_SPEED = 220;  // seconds until the prize; degrees/s

    bool isStopped = false;               // the reader has pressed stop, so the wheel slows down
    float zAngle = 0;                     // degrees turned so far
    float speedPerSec = INITIAL_SPEED;    // degrees per second
    float popupWait = INITIAL_WAIT_TIME;  // seconds between the wheel's stop and the prize

    // Turns the wheel for this time. `stopPosition` is empty until the server has sent it. The wheel doesn't
    // stop before that.
    void Step(float seconds, std::optional<int> stopPosition);
    bool IsOver() const { return popupWait <= 0; }  // the prize can be shown

private:
    void SlowDown(float byTenth, float seconds);  // `byTenth`: reduction per 0.1 s, in degrees per second
    int DegreesTo(int stopPosition) const;

    float compareTime_ = 0;  // seconds since the last full 0.1 s of slowing down
};
