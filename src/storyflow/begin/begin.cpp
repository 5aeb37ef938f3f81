// Starts stories. Stores in the session which story starts, and to which screen the reader returns
// afterwards.

#include "core/storage/session_data.h"
#include "interfaces/catalogue.h"
#include "interfaces/story_end.h"
#include "interfaces/storyflow.h"
#include "platform/scene/scenes.h"
#include "shell/calls/event_log.h"
#include "shell/names/story_scenes.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "storyflow/begin/return_to_story_popup.h"
#include "storyflow/begin/story_helper.h"
#include "storyflow/data/next_detail.h"
#include "storyflow/story_offers.h"

using namespace SessionDataKey;

namespace {

int TypeOf(const StoryVisit& visit) {
    const auto story = MasterDao::MGstoryDao()->GetAnyDto(visit.gstoryId);
    return visit.storyType == 0 && story ? story->storyType : visit.storyType;
}

// The story type of the chapter: the caller's value or, for the chapter at which the reader stopped, the
// stored value. 0 for other chapters.
int ChapterTypeOf(const StoryVisit& visit) {
    if (visit.chapterStoryType) return *visit.chapterStoryType;
    const bool isWhereTheyStopped = (visit.scenarioId < 1 && visit.chapterId == 0) ||
                                    visit.scenarioId == User().GetGstoryContinueScenario(visit.gstoryId);
    return isWhereTheyStopped ? User().GetGstoryContinueChapterStoryType(visit.gstoryId) : 0;
}

// Deletes the data of the current story, but keeps the offers for the screen after it.
void ForgetStory() { SessionData::Delete(STORY_VISIT, CHAT_STORY_FLAG, COMIC_STORY_FLAG); }

// Novels, chats and comics are read in portrait format, which has its own scene.
SceneName StorySceneFor(const StoryVisit& visit) {
    const bool isUpright = visit.playMode == E_PlayMode::novel ||
                           MasterDao::MNovelDao()->isNovel(visit.gstoryId) ||
                           SessionData::Get(CHAT_STORY_FLAG) || SessionData::Get(COMIC_STORY_FLAG);
    return isUpright ? SceneName::StorySceneNovel : SceneName::StoryScene;
}

// Stores the story and its title for the screen to which the reader returns. This is done before the server
// sends the script, as the reader may return earlier.
void SetReopened(int gstoryId) {
    const auto story = MasterDao::MGstoryDao()->GetAnyDto(gstoryId);
    SessionData::Set(GSTORY_ID, gstoryId);
    SessionData::Set(TITLE_ID, story ? story->titleId : 0);
}

// If a list popup of the home is open, marks that the story was started from it. The home then opens the list
// again after the story.
void PassOn(SessionKey<int> isOpen, SessionKey<int> hasStarted) {
    if (SessionData::Take(isOpen) == 1) SessionData::Set(hasStarted, 1);
}

void SetEnd(const StoryVisit& visit) {
    const bool readsOn = Scenes::Active() == EnumName(SceneName::ClearPopupScene);
    const bool isSameStory = visit.gstoryId == SessionData::Get(GSTORY_ID);
    if (!readsOn || visit.reopensStory) SessionData::Set(STORY_DETAIL_POPUP_FLAG, visit.reopensStory ? 1 : 0);
    if (!readsOn) WebPages::SetPageToReopen(visit.returnPageUrl);
    // Both values are only valid for one story: the id of the character who gives a free chapter, and whether
    // chapters are paid for without asking.
    if (!readsOn || !isSameStory) {
        SessionData::Set(DAILY_FREE_ID, visit.dailyFreeId);
        SessionData::Delete(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG);
    }
    SetReopened(visit.gstoryId);
    if (visit.returnTo) SessionData::Set(SCENE_NAME, *visit.returnTo);
    if (visit.returnTo == SceneName::TitleScene) Titles::SetNextPage(SessionData::Get(TITLE_ID), {});
    // The web page from which the story was started stays visible until the story opens.
    SessionData::Set(WEBVIEW_STORY_START_FLAG, visit.returnPageUrl.empty() ? 0 : 1);
    SessionData::Set(TUTORIAL_START_FLAG, visit.isFirstStory);
    PassOn(HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG, HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG);
    PassOn(HOME_RECOMMEND_POPUP_OPEN_FLAG, HOME_RECOMMEND_POPUP_STORY_START_FLAG);
}

}  // namespace

void StoryFlow::Begin(const StoryVisit& visit) {
    if (visit.route) EventLogDao::SetStoryStartRoute(*visit.route);
    ForgetLastEnd();
    SetEnd(visit);
    ForgetStory();
    SessionData::Set(STORY_VISIT, visit);
    StoryHelper::SetSpecialStorySession(TypeOf(visit), ChapterTypeOf(visit));
    CommonSceneManager::Go(StorySceneFor(visit));
}

void StoryFlow::Continue(StoryVisit visit) {
    if (visit.scenarioId == 0) visit.scenarioId = User().GetGstoryContinueScenario(visit.gstoryId);
    Begin(visit);
}

Task<bool> StoryFlow::BeginNextChapter(int gstoryId, std::string route) {
    const auto next = co_await StoryEndNextDetailDao::OfNextChapter(gstoryId);
    if (!next || next->scenarioId == 0) co_return false;
    Begin({.gstoryId = gstoryId, .scenarioId = next->scenarioId, .route = std::move(route)});
    co_return true;
}

void StoryFlow::DeleteVisit() {
    ForgetStory();
    SessionData::Delete(STORY_END, STORY_DETAIL_POPUP_FLAG, WEBVIEW_URL, WEBVIEW_STORY_START_FLAG,
                        DAILY_FREE_ID);
}

Task<> ReturnToLastScene() {
    ForgetStory();
    return CommonSceneManager::LoadScene(SessionData::Get(SCENE_NAME, SceneName::HomeScene));
}

Task<> ReturnWithError() {
    co_await CommonPopupManager::Tell(Message::FileLoadError);
    co_await ReturnToLastScene();
}

Task<> ReturnToStoryPopup(int gstoryId) {
    StoryFlow::DeleteVisit();  // so that nothing else opens over the story's popup
    SetReopened(gstoryId);
    SessionData::Set(STORY_DETAIL_POPUP_FLAG, 1);
    const SceneName last = SessionData::Get(SCENE_NAME, SceneName::HomeScene);
    return CommonSceneManager::LoadScene(StoryScenes::ReopensStories(last) ? last : SceneName::TitleScene);
}
