// Leaves a visual novel, and collects the offers that follow its end.

#include "core/device/tc_plugin.h"
#include "reader/common/after_story.h"
#include "reader/notices/notices.h"
#include "reader/script_engine_controller.h"
#include "shell/scenes/common_scene_manager.h"
#include "story/engine/views/selector/selector_controller.h"

using ScriptEngine::Config;

namespace {

// At most one of the offers for the next chapter, the next story and a purchase gets in: with
// NextPopup and GstoryPopup both 1, only NextStory is added. The other offers don't depend on each
// other, so the list can be empty or hold up to five.
std::vector<StoryOffer> OffersOf(const PersonalConfig& config, bool recommendsStories) {
    std::vector<StoryOffer> offers;
    if (config.IsClear == Config::Tribool::TRUE && config.RatingPopup == 1)
        offers.push_back(StoryOffer::StoreRating);
    // Offer only one way to continue reading.
    if (config.NextChapterPlayPopup == 1)
        offers.push_back(StoryOffer::NextChapter);
    else if (config.NextPopup == 1)
        offers.push_back(StoryOffer::NextStory);
    else if (config.GstoryPopup == 1)
        offers.push_back(StoryOffer::Purchase);
    if (recommendsStories) offers.push_back(StoryOffer::Recommendations);
    if (config.IsSerialStory == Config::Tribool::TRUE) offers.push_back(StoryOffer::NextPart);
    if (config.play_limit_popup_flag == Config::Tribool::TRUE) offers.push_back(StoryOffer::Wait);
    return offers;
}

}  // namespace

// PlayGame sets showingSeekStory_ while its game runs, so the reader stays in this scene until
// that game has ended.
Task<> ScriptEngineController::OnGotoAnotherSceneTask(ConfigRef config) {
    // Hide a question that is still open, as the stage is already empty.
    if (auto* choices = ScriptEngine::NSelectorController::Singleton()) choices->Hide();
    while (showingSeekStory_) co_await NextFrame{};
    Tacet::TcPlugin::SetLightingUp(false);
    co_await ReaderController::OnGotoAnotherSceneTask(config);
}

// The notices are awaited one after the other, so they never overlap. The love score appears here
// only at the end of free play; AfterScriptLoad shows it in other cases.
Task<> ScriptEngineController::GoingToOtherScene(ConfigRef config) {
    if (config->IsFreePlayEnd == Config::Tribool::TRUE) co_await Notices::ShowLoveScore(*config);
    co_await Notices::ShowUnlocked(*config);
    const bool recommendsStories = AfterStory::CountForRecommendations(*config);
    // The offers and the return screen are stored before ClearPopupScene loads.
    AfterStory::SetOffers(*config, OffersOf(*config, recommendsStories));
    AfterStory::SetReturnScreen(*config);
    co_await AfterStory::FinishTitleTutorial();
    co_await CommonSceneManager::LoadScene(SceneName::ClearPopupScene);
}
