// Limits how long the tour waits, in real time, because the machine may be busy. If it is very busy, a single
// check may take seconds, so each counts as 0.2 seconds at most.
#pragma once

class TourTimeout {
public:
    explicit TourTimeout(std::chrono::seconds most = std::chrono::minutes(1)) : left_(most) {}

    // Runs the app for a moment. Returns false if the time is up.
    bool Wait();
    // Waits until the condition is true. Returns false if the time is up.
    bool Await(const std::function<bool()>& condition);

private:
    std::chrono::duration<float> left_;
};
