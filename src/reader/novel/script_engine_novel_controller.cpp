/*
 * Lists what to offer after a novel. The three conditions are independent, so the list may be
 * empty or hold several offers, in the order next story, purchase, recommendations.
 */
#include "reader/novel/script_engine_novel_controller.h"

#include "platform/scene/component_types.h"
#include "reader/common/after_story.h"

std::vector<StoryOffer> ScriptEngineNovelController::CountStoryAndGetOffers(const PersonalConfig& config) {
    std::vector<StoryOffer> offers;
    if (config.NextPopup == 1) offers.push_back(StoryOffer::NextStory);
    if (config.GstoryPopup == 1) offers.push_back(StoryOffer::Purchase);
    if (AfterStory::CountForRecommendations(config)) offers.push_back(StoryOffer::Recommendations);
    return offers;
}

static const auto type = ComponentType<ScriptEngineNovelController>("ScriptEngineNovelController");
