/*
 * Charges each short run of the app, by its measured length, to one budget that all calls share.
 */
#include "app/tour/tour_timeout.h"

#include "app/tour/finger.h"

bool TourTimeout::Wait() {
    constexpr float kGlance = 0.1f;  // seconds for which the app runs
    constexpr std::chrono::duration<float> kLongestLook{0.2f};
    const auto start = std::chrono::steady_clock::now();
    Finger::Wait(kGlance);
    timeLeft_ -=
        std::min<std::chrono::duration<float>>(std::chrono::steady_clock::now() - start, kLongestLook);
    return timeLeft_.count() > 0;
}

bool TourTimeout::WaitUntil(const std::function<bool()>& condition) {
    // Checked before waiting, so a condition that already holds costs no time.
    while (!condition()) {
        if (!Wait()) return false;
    }
    return true;
}
