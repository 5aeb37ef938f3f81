/*
 * Turns what the server said about a finished story into stored values for the scenes that follow.
 * Offers go to StoryFlow, the screen to return to goes into the session, and the number of stories
 * read stays on the device. Nothing here changes the scene itself, so these functions have to run
 * before the reader leaves.
 */
#include "reader/common/after_story.h"

#include "core/device/adjust_settings.h"
#include "core/json/number.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/catalogue.h"
#include "interfaces/story_end.h"
#include "reader/common/listed.h"
#include "reader/options/personal_config.h"
#include "shell/names/scene_name.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;

namespace {

// Id of a genre. After its prologues, the reader returns to the title's page, even if it doesn't list them.
constexpr int kGenreWithTitlePage = 7;

// Needs TITLE_ID in the session. `character` is 0 if there is none to show.
void ReturnToTitlePage(int character = 0) {
    SessionData::Delete(WEBVIEW_URL);
    SessionData::Set(SCENE_NAME, SceneName::TitleScene);
    Titles::SetNextPage(SessionData::Get(TITLE_ID), {Titles::kMainStoriesTab, character});
}

}  // namespace

void AfterStory::SetOffers(const PersonalConfig& config, std::vector<StoryOffer> offers) {
    // The rating comes after the caller's own offers.
    if (config.RatingPopup == 1) offers.push_back(StoryOffer::StoryRating);
    StoryFlow::SetStoryEnd({.offers = std::move(offers),
                            .storyName = config.GstoryName,
                            .chapterId = config.ChapterId,
                            .nextChapterId = config.NextChapterId,
                            .nextGstoryId = Json::Number(config.NextGstoryTypeId),
                            .nextScenarioId = Json::Number(config.NextScenarioId)});
}

int AfterStory::IncrementStoryCount() {
    const int count = Json::Number(Tacet::TcPermanentData::GetData(PrefsDataKey::STORY_CLEAR_COUNT)) + 1;
    Tacet::TcPermanentData::SetData(PrefsDataKey::STORY_CLEAR_COUNT, std::to_string(count));
    return count;
}

bool AfterStory::CountForRecommendations(const PersonalConfig& config) {
    // Returns before counting, so such a story doesn't raise the number.
    if (config.RecommendCount == 0) return false;
    // Must be read before IncrementStoryCount, which creates the key. The first counted story
    // never leads to recommendations, even if RecommendCount is 1.
    const bool isFirst = !Tacet::TcPermanentData::HasKeyAndNullOrEmptyCheck(PrefsDataKey::STORY_CLEAR_COUNT);
    const int count = IncrementStoryCount();
    // With 2 stories stored and a RecommendCount of 3, the count becomes 3 and the result is true,
    // provided that NextPopup is 0.
    return !isFirst && count >= config.RecommendCount && config.NextPopup == 0;
}

void AfterStory::SetReturnScreen(const PersonalConfig& config) {
    // The new reader's tutorial comes first: it leads to the title's page whatever kind of story
    // was read.
    if (SessionData::Get(TUTORIAL_START_FLAG)) {
        AdjustSettings::TrackEventTutorialEnd(SessionData::Get<int>(TITLE_ID));
        return ReturnToTitlePage();
    }
    const auto story = MasterDao::MGstoryDao()->GetDto(config.GstoryId);
    if (!story || story->storyType != MGstoryDao::TYPE_PROLOGUE) return;
    if (!IsListed(*story) && story->genreId != kGenreWithTitlePage) return;
    // The title's page gets the character of the next story, or 0 if that story isn't found.
    const auto next = MasterDao::MGstoryDao()->GetDto(Json::Number(config.NextGstoryTypeId));
    ReturnToTitlePage(next ? next->charaId : 0);
}

Task<> AfterStory::FinishTitleTutorial() {
    const int title = SessionData::Get(TITLE_SCENE_TITLE_ID, 1);
    // The server is told only while the tutorial is still pending for this title.
    if (User().GetDtoTutorialDisplay(TitleSceneFirstTime, title))
        co_await TutorialUpdateDao::Using(TitleSceneFirstTime, true, title);
}
