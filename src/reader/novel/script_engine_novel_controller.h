// Plays novels.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "reader/page/page_reader_controller.h"

class ScriptEngineNovelController final : public PageReaderController,
                                          public SceneSingleton<ScriptEngineNovelController> {
public:
    // Call it when the page has shown the end.
    void LeaveAfterEnd(const std::shared_ptr<PersonalConfig>& config) { Start(LeaveStory(config)); }

private:
    std::vector<StoryOffer> CountStoryAndGetOffers(const PersonalConfig& config) override;
};
