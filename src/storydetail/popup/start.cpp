/*
 * Carries out what the main and read buttons of a story's popup stand for. OnTapMain and OnTapRead
 * hand their stored action to RunAction, which deals with starting a chapter and opening a bundle
 * directly and leaves the rest to RunActionTask, as those actions have to wait for something.
 * Chapters started here go through StoryPopup::StartStory, which either shows a notice first or
 * passes the story to StoryFlow and closes the popup.
 */
#include "storydetail/popup/start.h"

#include "core/storage/session_data.h"
#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "storydetail/popup/story_popup.h"
#include "storydetail/popup/sw_score_popup.h"
#include "storydetail/story_detail_dao.h"

using namespace SessionDataKey;

namespace {

void ReportBuyRoute(Component& screen, const GStoryInfoDto& info, int scenarioId) {
    const int route = SessionData::Get<int>(TAPLOG_BUY_ROUTE);
    // Route 0 means that none is stored; StoryPopup::Close resets it to that. A story with
    // storyExCompFlag set isn't reported either.
    if (route == 0 || info.storyExCompFlag != 0) return;
    const std::string line = fmt::format(Message::TapBuyRouteStartStory, route, info.gstoryId, scenarioId);
    screen.Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG));
}

}  // namespace

int StoryDetail::TakeStoryIdToReopen() {
    // The popup's flag has priority: the id under MOVIE_GSTORY_ID is looked up only if the flag
    // isn't 1.
    if (SessionData::Take(STORY_DETAIL_POPUP_FLAG) == 1) return SessionData::Get<int>(GSTORY_ID);
    return SessionData::Take(MOVIE_GSTORY_ID);
}

void StoryDetail::StartStory(Component& screen, const StoryDetailDao& detail, const StoryTap::Start& start,
                             const std::string& route) {
    const GStoryInfoDto& info = *detail.gstoryInfo;
    ReportBuyRoute(screen, info, start.scenarioId);
    StoryFlow::Begin({.gstoryId = info.gstoryId,
                      .scenarioId = start.scenarioId,
                      .sendsAllIds = true,
                      .playMode = info.playMode,
                      .chapterStoryType = start.chapterStoryType,
                      .route = route,
                      .reopensStory = true});
}

Task<bool> StoryDetail::AskToRestart(int gstoryId, int chapterId) {
    const bool isSure = co_await CommonPopupManager::Ask(Message::FirstRemind, Message::Yes, Message::No,
                                                         MessagePopup::DelayedButton::Left);
    if (!isSure) co_return false;
    Json::Object fields{{"gstory_id", gstoryId}};
    // Chapter 0, the default, stands for no particular chapter, so the field is left out of the
    // request.
    if (chapterId != 0) fields["chapter_id"] = chapterId;
    co_await CommonWebRequest::Api(CairnConfig::API_TIME_RELASE_CLEAR, fields);
    co_return true;  // even if the request has failed
}

void StoryPopup::OnTapMain() { RunAction(mainTap_); }
void StoryPopup::OnTapRead() { RunAction(readTap_); }

void StoryPopup::RunAction(const StoryAction& action) {
    if (const auto* start = std::get_if<StoryTap::Start>(&action)) return StartStory(*start);
    if (const auto* bundle = std::get_if<StoryTap::OpenBundle>(&action)) {
        OnCloseButton();  // the bundle's popup can open the story's popup again
        return Shop::ShowBundle(bundle->bundleId);
    }
    Start(RunActionTask(action));
}

// Takes the action by value: the task can go on after RunAction has returned, when a reference to
// the caller's action might no longer hold.
Task<> StoryPopup::RunActionTask(StoryAction action) {
    if (const auto* start = std::get_if<StoryTap::Restart>(&action)) {
        const bool isSure = co_await StoryDetail::AskToRestart(gstoryId, start->chapterId);
        // The restart has its own way to the chapter and returns below, without the reload that
        // follows other actions.
        if (isSure) StartStory({start->scenarioId, Detail().StoryTypeOf(start->scenarioId)});
        co_return;
    }
    const bool mayUnlock = !std::holds_alternative<StoryTap::OpenWebStory>(action);
    // A purchase made by the action would also end the wait in ReloadWhenOutdated, and the story
    // would be loaded twice at the same time. Opening a web story unlocks nothing, so the wait
    // goes on and the popup isn't loaded again.
    if (mayUnlock) reloadTask_.Stop();  // Redisplay loads the story, too
    co_await StoryDetail::RunAction(
        action, {.gstoryId = gstoryId, .playMode = Detail().gstoryInfo->playMode, .route = LoggedRoute()});
    if (mayUnlock) Redisplay(gstoryId);
}

void StoryPopup::StartStory(const StoryTap::Start& start) {
    // The notice gets the chapter to start. This popup stays open under it, since Close is reached
    // only on the other path.
    if (IsReadAgain(Detail(), start.chapterId))
        return CommonPopupManager::ShowPopup<SwScorePopup>("Prefabs/Popup/SwScoreNoticePopup")
            ->ShowSwStoryNotice(start);
    // Must come before Close, which sets the buying route to 0; ReportBuyRoute would then find
    // nothing to report.
    StoryDetail::StartStory(*this, Detail(), start, LoggedRoute());
    Close();
}
