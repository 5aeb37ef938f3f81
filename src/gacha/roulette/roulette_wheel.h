// How the prize wheel turns, slows down, and comes to rest where the server has said.
#pragma once

struct RouletteWheel {
    static constexpr float INITIAL_WAIT_TIME = 1, INITIAL_SPEED = 220;  // seconds; degrees per second

    bool isStopped = false;  // the reader has pressed stop
    float zAngle = 0;        // degrees that it has turned
    float speedPerSec = INITIAL_SPEED;
    float popupWait = INITIAL_WAIT_TIME;  // from the standstill to the prize

    // Without a place to stop at it goes on turning slowly.
    void Step(float seconds, std::optional<int> stopPosition);
    bool IsOver() const { return popupWait <= 0; }

private:
    void SlowDown(float byTenth, float seconds);  // by so much each tenth of a second
    int DegreesTo(int stopPosition) const;        // whole ones

    float compareTime_ = 0;  // seconds of the current tenth
};
