// Videos with a reward, each of which is watched to its end at once.
#pragma once

#include "platform/device/rewarded_videos.h"
#include "platform/ui/ui_root.h"
#include "shell/purchases/iron_source_manager.h"

class WatchedVideos : public RewardedVideos {
public:
    // As the app's resident object has them.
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

// Others that are there, but can't be shown.
class BrokenVideos : public RewardedVideos {
public:
    bool IsAvailable() override { return true; }
};
