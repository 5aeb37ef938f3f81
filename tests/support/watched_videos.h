// Videos with a reward, which end immediately.
#pragma once

#include "platform/device/rewarded_videos.h"
#include "platform/ui/ui_root.h"
#include "shell/purchases/iron_source_manager.h"

class WatchedVideos : public RewardedVideos {
public:
    // Lets the app offer videos, as it does after a normal start.
    static void Offer(std::unique_ptr<RewardedVideos> videos = std::make_unique<WatchedVideos>()) {
        SetService<RewardedVideos>(std::move(videos));
        Object::Create("IronSourceManager", &Object::FindFirst<UIRoot>()->Host())->Add<IronSourceManager>();
    }

    bool IsAvailable() override { return true; }
    void Show(const std::string&, std::function<void(Event)> onEvent) override {
        onEvent(Event::Rewarded);
        onEvent(Event::Closed);
    }
};

// Videos that are available, but can't be shown.
class BrokenVideos : public RewardedVideos {
public:
    bool IsAvailable() override { return true; }
};
