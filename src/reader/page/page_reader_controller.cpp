/*
 * Connects a page in portrait format with the engine, from the set-up to the screen after the
 * story. Once a script has loaded, the page is prepared and notices appear. When the page has
 * shown all of the script, it calls OnEndScript(), whose result tells it whether the story goes
 * on. At the exit, GoingToOtherScene() chooses between leaving at once, the page's own end and
 * LeaveStory(). Page() searches for the StoryPage at each call and needs one to exist.
 */
#include "reader/page/page_reader_controller.h"

#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "interfaces/storyflow.h"
#include "reader/common/after_story.h"
#include "reader/notices/notices.h"
#include "reader/page/page_menu.h"
#include "reader/page/story_page.h"
#include "shell/scenes/common_scene_manager.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/site_config.h"

using namespace ScriptEngine;
using namespace SessionDataKey;

StoryPage& PageReaderController::Page() const { return *Object::FindFirst<StoryPage>(); }

void PageReaderController::ConfigureEngine() const {
    // Each assignment replaces a whole shared configuration, so fields that aren't named here
    // return to their defaults. The empty braces do this for all fields, and nothing set earlier
    // remains.
    Site::DisplayConfig::Instance() = {.Orientation = Site::DisplayConfig::OrientationType::HORIZONTAL,
                                       .DisplayFit = DisplayFitCode::WIDTH,
                                       .BasicSize = {0, 0, 450, 800}};
    Site::TextBoxConfig::Instance() = {.TextColor = CairnConfig::STORY_TEXT_COLOR};
    Site::SelectorConfig::Instance() = {.TextColor = CairnConfig::SELECTOR_TEXT_COLOR,
                                        .Style = SelectorStyleType::DEFAULT};
    Site::EffectConfig::Instance() = {};
    Site::HistoryConfig::Instance() = {.TextColor = CairnConfig::HISTORY_TEXT_COLOR};
    Site::ErrorConfig::Instance() = {.TextColor = CairnConfig::ERROR_TEXT_COLOR};
    Site::SystemConfig::Instance() = {};
}

void PageReaderController::SetDelegates(DelegateEngine2Site& engine) {
    engine.OnShowLoading = [](bool) {};  // no loading screen, the page stays visible
    engine.OnDispatchFinishSetting = [this](const FinishSetting& setting) {
        // Stored first, because LeaveIfEnded() may already open the next screen.
        _FinishDestination = setting.Destination;
        Page().LeaveIfEnded();
    };
    // The page gets the same object last, so it can also replace a callback that was set above.
    Page().SetStoryDelegates(engine);
}

bool PageReaderController::OnPressAnywhere() {
    if (auto* menu = PageMenu::Singleton()) menu->HideSoon();
    return false;
}

void PageReaderController::OnAfterScriptLoad(const ConfigRef& config) {
    ReaderController::OnAfterScriptLoad(config);
    // StoryPage::OnAfterLoadScript() turns scrolling on. The notices must start after it, or the
    // list could be scrolled while they are open.
    Page().OnAfterLoadScript();
    Start(ShowNotices(config));
}

void PageReaderController::ReadStartReply(const Json::Object& reply, PersonalConfig& config) {
    ReaderController::ReadStartReply(reply, config);
    StoryFlow::StoreChapter(reply);
    // The title comes from the session, so it is shown only after the reply's chapter has been
    // stored.
    Page().ShowTitle();
}

// The list can't be scrolled while notices are open. Nothing else has to pause, as pages don't advance by
// themselves.
Task<> PageReaderController::ShowNotices(ConfigRef config) {
    Page().SetScrolling(false);
    co_await Notices::ShowUnlocked(*config);
    // Only TRUE suppresses this notice; an undecided value shows it, just as FALSE does.
    if (config->IsNextFreePlay != Config::Tribool::TRUE) co_await Notices::ShowLoveDial(*config);
    Page().SetScrolling(true);
}

Task<bool> PageReaderController::OnEndScript() {
    // The cast isn't checked at run time: the engine's current configuration must be a
    // PersonalConfig.
    const auto config = std::static_pointer_cast<PersonalConfig>(StoryHandler::Singleton()->GetConfig());
    const bool goesOn = co_await StoryEnd(CairnConfig::API_STORY_END, EndRequestFields(*config), config);
    // Cleared whether or not the story goes on.
    SessionData::Set(CHAT_STORY_RESTART_FLAG, false);
    co_return goesOn;
}

Task<> PageReaderController::GoingToOtherScene(ConfigRef config) {
    // Tested first, so a reader who leaves early sees neither the page's end nor notices. If
    // ShowEnd() returns true, no scene is loaded here, and the page stays open with its end.
    if (returnFlag_)
        co_await CommonSceneManager::LoadScene(SceneName::ClearPopupScene);
    else if (!Page().ShowEnd(config))
        co_await LeaveStory(config);
}

Task<> PageReaderController::LeaveStory(ConfigRef config) {
    if (config->IsFreePlayEnd == Config::Tribool::TRUE) co_await Notices::ShowLoveDial(*config);
    co_await Notices::ShowUnlocked(*config);
    // The offers and the return screen must be set before the scene changes at the end of this
    // task.
    AfterStory::SetOffers(*config, CountStoryAndGetOffers(*config));
    AfterStory::SetReturnScreen(*config);
    co_await AfterStory::FinishTitleTutorial();
    co_await CommonSceneManager::LoadScene(SceneName::ClearPopupScene);
}

void PageReaderController::onClickReturnButton() {
    // Set before Finish(), because GoingToOtherScene() reads it to skip the offers.
    returnFlag_ = true;
    StoryHandler::Singleton()->Finish();
}
