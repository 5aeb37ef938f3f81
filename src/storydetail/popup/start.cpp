#include "core/device/open_url_bridge.h"
#include "core/storage/session_data.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "storydetail/popup/story_detail_popup.h"
#include "storydetail/storydetail.h"
#include "storydetail/unlock_prompts.h"
#include "storyflow/storyflow.h"

using enum SessionDataKey;

namespace {

// A list that the home opens again after a story: it is told that one has begun from it.
void PassOn(SessionDataKey isOpen, SessionDataKey hasStarted) {
    if (SessionData::Get<int>(isOpen) != 1) return;
    SessionData::Set(isOpen, 0);
    SessionData::Set(hasStarted, 1);
}

template <class... Handlers>
struct Handle : Handlers... {
    using Handlers::operator()...;
};

}  // namespace

void StoryDetailPopup::OnTapMain() { Do(mainTap_); }
void StoryDetailPopup::OnTapRead() { Do(readTap_); }

void StoryDetailPopup::Do(const StoryAction& action) {
    std::visit(Handle{[this](const StoryTap::Start& start) { StartStory(start); },
                      [this](const StoryTap::Restart& start) {
                          Start(StartPlayLimitFirstStory(start.scenarioId, start.chapterId));
                      },
                      [](const StoryTap::OpenWebStory& story) { OpenURLBridge::OpenURL(story.url); },
                      [&](const auto&) {
                          const auto reload = [popup = Ref<StoryDetailPopup>(this), story = gstoryId] {
                              if (popup) popup->Redisplay(story);
                          };
                          Service<UnlockPrompts>().Open(action, reload);
                      }},
               action);
}

bool StoryDetailPopup::IsPossible(const StoryAction& action) {
    return std::holds_alternative<StoryTap::Start>(action) ||
           std::holds_alternative<StoryTap::Restart>(action) ||
           std::holds_alternative<StoryTap::OpenWebStory>(action) || Service<UnlockPrompts>().Has(action);
}

void StoryDetailPopup::StartStory(const StoryTap::Start& start) {
    const StoryTap::ScoreNotice notice{start.scenarioId, start.chapterStoryType};
    if (IsReadAgain(StoryDetailDao::Data(), start.chapterId) && IsPossible(notice)) return Do(notice);
    sendTapLogOfTapBuyRouteStartStory(start.scenarioId);
    SessionData::Set(STORY_GSTORY_ID, StoryDetailDao::Data().gstoryInfo->gstoryId);
    PassOn(HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG, HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG);
    PassOn(HOME_RECOMMEND_POPUP_OPEN_FLAG, HOME_RECOMMEND_POPUP_STORY_START_FLAG);
    StoryHelper::SetSpecialStorySession(mGstoryDto->storyType, start.chapterStoryType);
    LeaveFor(start.scenarioId);
}

Task<> StoryDetailPopup::StartPlayLimitFirstStory(int scenarioId, int chapterId) {
    const bool isSure = co_await StoryDetail::AskToRestart(gstoryId, chapterId);
    if (!isSure) co_return;
    SessionData::Delete(STORY_GSTORY_ID);  // of a story that couldn't begin
    LeaveFor(scenarioId);
}

Task<bool> StoryDetail::AskToRestart(int gstoryId, int chapterId) {
    const bool isSure = co_await CommonPopupManager::Ask(Message::FirstRemind, Message::Yes, Message::No);
    if (!isSure) co_return false;
    Json::Object fields{{"gstory_id", gstoryId}};
    if (chapterId != 0) fields["chapter_id"] = chapterId;
    co_await CommonWebRequest::Api(CairnConfig::API_TIME_RELASE_CLEAR, fields);
    co_return true;  // also where the server has kept the wait
}

void StoryDetailPopup::LeaveFor(int scenarioId) {
    EventLogDao::SetStoryStartRoute(EventLogConfig::ROUTE_STORY_DETAIL_POPUP);  // goes on from the popup's
    InitBookshelfFlag();
    Close();
    SessionData::Set(STORY_SCENARIO_ID, scenarioId);
    SessionData::Set(STORY_DETAIL_POPUP_FLAG, 1);
    SessionData::Set(GSTORY_ID, gstoryId);  // the home opens it again, also where it couldn't begin
    SessionData::Set(PLAY_MODE, StoryDetailDao::Data().gstoryInfo->playMode);
    Start(CommonSceneManager::LoadScene(SceneName::StoryScene));
}

void StoryDetailPopup::sendTapLogOfTapBuyRouteStartStory(int scenarioId) {
    const int route = SessionData::Get<int>(TAPLOG_BUY_ROUTE);
    if (route == 0 || StoryDetailDao::Data().gstoryInfo->storyExCompFlag != 0) return;
    const std::string line = fmt::format(Message::TapBuyRouteStartStory, route, gstoryId, scenarioId);
    Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG));
}

void StoryDetailPopup::clearTapLogOfBuyRoute() const {
    SessionData::Set(TAPLOG_BUY_ROUTE, 0);
    SessionData::Delete(EVENT_LOG_STORY_DETAL_ROUTE);
}
