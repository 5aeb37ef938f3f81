// How long the tour waits for something, by the real clock: the machine may be busy. It may be so busy that a
// look takes seconds; then it is the number of looks that counts.
#pragma once

class TourTimeout {
public:
    explicit TourTimeout(std::chrono::seconds most = std::chrono::minutes(1)) : left_(most) {}

    // Lets the app run on for a moment. False once it has lasted too long.
    bool Rest();
    // Until the condition holds. False if it never did.
    bool Await(const std::function<bool()>& condition);

private:
    std::chrono::duration<float> left_;
};
