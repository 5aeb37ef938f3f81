// Animates the prize wheel: it turns, slows down, and stops at the position that the server has chosen.
#pragma once

struct RouletteWheel {
    static constexpr float INITIAL_WAIT_TIME = 1, INITIAL_SPEED = 220;  // seconds; degrees per second

    bool isStopped = false;  // the reader has pressed stop
    float zAngle = 0;        // degrees turned so far
    float speedPerSec = INITIAL_SPEED;
    float popupWait = INITIAL_WAIT_TIME;  // seconds between the wheel's stop and the prize

    // `stopPosition` is empty until the server has sent it. The wheel doesn't stop before that.
    void Step(float seconds, std::optional<int> stopPosition);
    bool IsOver() const { return popupWait <= 0; }

private:
    void SlowDown(float byTenth, float seconds);  // by `byTenth` every 0.1 s; call it in each frame
    int DegreesTo(int stopPosition) const;        // rounded to whole degrees

    float compareTime_ = 0;  // seconds since the last step of 0.1 s
};
