// The reader of chats and of comics: the scene has the one page or the other.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "reader/page/page_reader_controller.h"

class ScriptEngineChatController final : public PageReaderController,
                                         public SceneSingleton<ScriptEngineChatController> {
private:
    std::vector<StoryOffer> Offers(const PersonalConfig& config) const override;
    bool OnCheckedNextStory(PersonalConfig& config) override;
};
