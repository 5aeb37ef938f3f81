// Limits how long an automated run waits. It counts real time, but at most 0.2 seconds for each call of Wait,
// because a call may take seconds on a busy machine.
#pragma once

class TourTimeout {
public:
    explicit TourTimeout(std::chrono::seconds most = std::chrono::minutes(1)) : timeLeft_(most) {}

    // Runs the app for a moment. Returns false if the time is up.
    bool Wait();
    bool WaitUntil(const std::function<bool()>& condition);

private:
    std::chrono::duration<float> timeLeft_;
};
