// Replaces advertising videos if the app uses the sample server: shows a countdown of three seconds.
#pragma once

#include "platform/device/rewarded_videos.h"

class SampleVideos : public RewardedVideos {
public:
    bool IsAvailable() override { return true; }
    void Show(const std::string& placement, std::function<void(Event)> onEvent) override;
};
