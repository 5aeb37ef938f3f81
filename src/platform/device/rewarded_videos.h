// Advertising videos that readers watch for a reward. This base class has none to show.
#pragma once

#include "platform/device/service.h"

class RewardedVideos {
public:
    enum class Event { Rewarded, Closed, ShowFailed };

    virtual ~RewardedVideos() = default;
    // Call it once, before the other functions.
    virtual void Initialize(const std::string& /*appKey*/) {}
    // Tells the service that the app goes to the background or returns.
    virtual void Pause(bool /*paused*/) {}
    virtual bool IsAvailable() { return false; }
    // `placement` tells the service what the reward is. onEvent is called on the main thread.
    virtual void Show(const std::string& /*placement*/, std::function<void(Event)> onEvent) {
        onEvent(Event::ShowFailed);
    }
};
