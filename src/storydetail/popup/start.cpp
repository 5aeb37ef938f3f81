#include "storydetail/popup/start.h"
#include "core/storage/session_data.h"
#include "doors/shop.h"
#include "doors/storydetail.h"
#include "doors/storyflow.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/web/outside.h"
#include "storydetail/offers.h"
#include "storydetail/popup/story_popup.h"
#include "storydetail/popup/sw_score_popup.h"
#include "storydetail/story_detail_dao.h"

using namespace SessionDataKey;

namespace {

void ReportBuyRoute(Component& screen, const GStoryInfoDto& info, int scenarioId) {
    const int route = SessionData::Get<int>(TAPLOG_BUY_ROUTE);
    if (route == 0 || info.storyExCompFlag != 0) return;
    const std::string line = fmt::format(Message::TapBuyRouteStartStory, route, info.gstoryId, scenarioId);
    screen.Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG));
}

// The kind of a chapter that begins anew.
int KindOf(const StoryDetailDao& detail, int scenarioId) {
    const auto chapter = std::ranges::find(detail.chapterInfoList, scenarioId, &ChapterInfoDto::scenarioId);
    return chapter == detail.chapterInfoList.end() ? 0 : chapter->chapterStoryType;
}

template <class... Handlers>
struct Handle : Handlers... {
    using Handlers::operator()...;
};
template <class... Handlers>
Handle(Handlers...) -> Handle<Handlers...>;

}  // namespace

int StoryDetail::TakeStoryToReopen() {
    if (SessionData::Take(STORY_DETAIL_POPUP_FLAG) == 1) return SessionData::Get<int>(GSTORY_ID);
    if (SessionData::Take(STORY_DETAIL_POPUP_FROM_MOVIE_FLAG) == 1)
        return SessionData::Get<int>(MOVIE_GSTORY_ID);
    return 0;
}

void StoryDetail::StartStory(Component& screen, const StoryDetailDao& detail, const StoryTap::Start& start,
                             const std::string& route) {
    const GStoryInfoDto& info = *detail.gstoryInfo;
    ReportBuyRoute(screen, info, start.scenarioId);
    StoryFlow::Begin({.gstoryId = info.gstoryId,
                      .scenarioId = start.scenarioId,
                      .tellsAll = true,
                      .playMode = info.playMode,
                      .chapterStoryType = start.chapterStoryType,
                      .route = route,  // goes on from the popup's
                      .reopensStory = true});
}

Task<bool> StoryDetail::AskToRestart(int gstoryId, int chapterId) {
    const bool isSure = co_await CommonPopupManager::Ask(Message::FirstRemind, Message::Yes, Message::No);
    if (!isSure) co_return false;
    Json::Object fields{{"gstory_id", gstoryId}};
    if (chapterId != 0) fields["chapter_id"] = chapterId;
    co_await CommonWebRequest::Api(CairnConfig::API_TIME_RELASE_CLEAR, fields);
    co_return true;  // also where the server has kept the wait
}

void StoryPopup::OnTapMain() { Do(mainTap_); }
void StoryPopup::OnTapRead() { Do(readTap_); }

void StoryPopup::Do(const StoryAction& action) {
    const auto reload = [popup = Ref<StoryPopup>(this), story = gstoryId] {
        if (popup) popup->Redisplay(story);
    };
    std::visit(
        Handle{[this](const StoryTap::Start& start) { StartStory(start); },
               [this](const StoryTap::Restart& start) { Start(StartPlayLimitFirstStory(start)); },
               [this](const StoryTap::OpenWebStory& story) { WebPages::OpenOutside(*this, story.url); },
               [&](const StoryTap::ReleaseEarly&) {
                   const TimeReleaseDto* release = Detail().TimeRelease();
                   StoryDetail::ShowEarlyRelease(gstoryId, release ? release->nextChapterId : 0, reload);
               },
               [this](const StoryTap::OpenBundle& bundle) {
                   OnCloseButton();  // the bundle has a way back to its stories
                   Shop::ShowBundle(bundle.bundleId);
               },
               [](const StoryTap::ScoreNotice& chapter) {
                   CommonPopupManager::ShowPopup<SwScorePopup>("Prefabs/Popup/SwScoreNoticePopup")
                       ->ShowSwStoryNotice(chapter);
               },
               [](const StoryTap::Nothing&) {},
               [&](const auto&) {
                   EventLogDao::SetExchageRoute(Route());
                   StoryDetail::ShowOffer(action, reload);
               }},
        action);
}

void StoryPopup::StartStory(const StoryTap::Start& start) {
    const StoryTap::ScoreNotice notice{start.scenarioId, start.chapterStoryType};
    if (IsReadAgain(Detail(), start.chapterId)) return Do(notice);
    ForgetScreens();
    StoryDetail::StartStory(*this, Detail(), start, Route());
    Close();
}

Task<> StoryPopup::StartPlayLimitFirstStory(StoryTap::Restart start) {
    const bool isSure = co_await StoryDetail::AskToRestart(gstoryId, start.chapterId);
    if (isSure) StartStory({start.scenarioId, KindOf(Detail(), start.scenarioId)});
}
