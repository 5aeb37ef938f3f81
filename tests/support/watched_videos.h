// Videos with a reward, each of which is watched to its end at once.
#pragma once

#include "platform/device/rewarded_videos.h"
#include "platform/ui/ui_root.h"
#include "shell/resident/iron_source_manager.h"

class WatchedVideos : public RewardedVideos {
public:
    // As the app's resident object has them.
    static void Offer() {
        SetService<RewardedVideos>(std::make_unique<WatchedVideos>());
        Object::Create("IronSourceManager", &Object::FindFirst<UIRoot>()->Host())->Add<IronSourceManager>();
    }

    bool IsAvailable() override { return true; }
    void Show(const std::string&, std::function<void(Event)> onEvent) override {
        onEvent(Event::Rewarded);
        onEvent(Event::Closed);
    }
};
