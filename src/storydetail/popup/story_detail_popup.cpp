#include "storydetail/popup/story_detail_popup.h"

#include "core/storage/prefs_custom_data.h"
#include "core/storage/session_data.h"
#include "platform/scene/types.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "storydetail/data/ticket_stories.h"
#include "storydetail/storydetail.h"

using enum SessionDataKey;

namespace {

constexpr float kFadeDelay = 0.05f;  // seconds
constexpr float kFadeTime = 0.35f;
constexpr char kOpened[] = "RECCOMEND_DATA";  // lists of stories that the home recommends again
constexpr char kNotBought[] = "RECCOMEND_NOT_BUY_DATA";

StoryDetailPopup* OpenPopup() {
    const Object* popup = CommonPopupManager::ShowPopup(CairnConfig::POPUP_STORY_DETAIL);
    return popup ? popup->Get<StoryDetailPopup>() : nullptr;
}

void NoteForRecommendations(const GStoryInfoDto& info) {
    PrefsCustomData::Set(kOpened, info.gstoryId, PrefsCustomData::ReccomendDisplayCount);
    if (info.storyExchangeFlag == 0 || info.storyExCompFlag == 1)
        PrefsCustomData::Remove(kNotBought, info.gstoryId);
    else
        PrefsCustomData::Set(kNotBought, info.gstoryId, PrefsCustomData::ReccomendDisplayCount);
}

}  // namespace

void StoryDetail::Show(int gstoryId) {
    if (StoryDetailPopup* popup = OpenPopup()) popup->ShowStoryDetailPopup(gstoryId);
}

void StoryDetail::ShowFromBookshelf(int gstoryId) {
    if (StoryDetailPopup* popup = OpenPopup()) popup->ShowStoryDetailPopupFromBookshelf(gstoryId);
}

void StoryDetail::ShowFromCampaign(int gstoryId) {
    if (StoryDetailPopup* popup = OpenPopup()) popup->ShowStoryDetailPopupFromCampaign(gstoryId);
}

void StoryDetailPopup::ShowStoryDetailPopup(int story) { Load(story); }

void StoryDetailPopup::ShowStoryDetailPopupFromBookshelf(int story) {
    isBookshelf = true;
    Load(story);
}

void StoryDetailPopup::ShowStoryDetailPopupFromCampaign(int story) {
    isCampaign = true;
    Load(story);
}

// The story that was asked for last is the one that shows.
void StoryDetailPopup::Load(int story) {
    isRoll = false;
    loading_.Stop();
    countDown_.Stop();
    loading_ = Start(ShowStoryPopupTask(story));
}

Task<> StoryDetailPopup::ShowStoryPopupTask(int story) {
    gstoryId = story;
    ReportView();
    Sheet().SetShown(false);
    co_await TicketStories::Using(story);
    if (auto* bars = Object::FindFirst<HeaderFooterPanel>()) bars->SetUnlimitedTicket();  // one may be over
    co_await StoryDetailDao::Using(story);
    const auto& info = StoryDetailDao::Data().gstoryInfo;
    mGstoryDto = MasterDao::MGstoryDao()->GetDto(story);
    if (!info || !mGstoryDto) {
        co_await Fail();
        co_return;
    }
    NoteForRecommendations(*info);
    favorite = info->favoriteFlag;
    if (info->storyDetailHistoryFlag == 1 && !info->lpUrl.empty()) WebPages::Open(info->lpUrl);
    Sheet().SetShown(true);
    SetInformationPanel();
    SetStoryTab();
    AdjustPosition(true);
    RedisplayAnimation(false);
    countDown_ = Start(CountDown());
}

// The question whether to quit may stand over it by now: only the top popup can be closed.
Task<> StoryDetailPopup::Fail() {
    co_await Until([this] { return *PopupPanel::popupCount == place_; });
    OnCloseButton();
    CommonPopupManager::ShowSmallPopupMessage(Message::StoryDetailError);
}

void StoryDetailPopup::ReportView() {
    if (const int tab = SessionData::Get<int>(TAPLOG_HOME_TAB_ID); tab != 0) {
        const std::string line = fmt::format(Message::TapStoryDetailFromHome, tab, gstoryId);
        Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG, 0));
    }
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, EventLogDao::Screen(),
                                     "StoryDetailPopup", "", fmt::format("|story={}|", gstoryId)));
}

void StoryDetailPopup::RedisplayAnimation(bool erase, int story) {
    isErase = erase;
    moveGstoryId = story;
    const float from = erase ? 1 : 0;
    TweenAlpha::Begin(Sheet(), from, 1 - from, {.duration = kFadeTime, .delay = kFadeDelay})
        ->finished.Set([this] { PopupPanelFinish(); });
}

void StoryDetailPopup::PopupPanelFinish() {
    if (std::exchange(isErase, false)) Redisplay(moveGstoryId);
}

void StoryDetailPopup::Redisplay(int story) {
    if (isBookshelf) {
        SessionData::Set(BOOKSHELF_SELECT_STORY_ID, story);
        SessionData::Set(STORY_DETAIL_POPUP_OPEN_FLAG, true);
    } else if (isCampaign) {
        SessionData::Set(BOOKSHELFPOPUP_OPEN_FLAG, false);
        SessionData::Set(CAMPAIGN_SELECT_STORY_ID, story);
        SessionData::Set(STORY_DETAIL_POPUP_OPEN_FLAG, true);
    } else {
        InitBookshelfFlag();
    }
    Load(story);
}

void StoryDetailPopup::InitBookshelfFlag() const {
    SessionData::Set(STORY_DETAIL_POPUP_OPEN_FLAG, false);
    SessionData::Set(BOOKSHELFPOPUP_OPEN_FLAG, false);
}

void StoryDetailPopup::MoveTo(int story) {
    if (isRoll) return;
    isRoll = true;
    RedisplayAnimation(true, story);
}

void StoryDetailPopup::OnTapPreviousStory() {
    if (isRoll) return;
    MoveTo(StoryDetailDao::Data().gstoryInfo->backGstoryId);
    EventLogDao::SetStoryDetailRoute(EventLogConfig::ROUTE_STORY_DETAIL_PREVIOUS);
}

void StoryDetailPopup::OnTapNextStory() {
    if (isRoll) return;
    MoveTo(StoryDetailDao::Data().gstoryInfo->nextGstoryId);
    EventLogDao::SetStoryDetailRoute(EventLogConfig::ROUTE_STORY_DETAIL_NEXT);
}

void StoryDetailPopup::OnTapPrologButton() { MoveTo(StoryDetailDao::Data().gstoryInfo->prologuGstoryId); }

void StoryDetailPopup::OnCloseButton() {
    SessionData::Set(STORY_DETAIL_POPUP_OPEN_FLAG, false);
    if (!isCampaign) SessionData::Set(BOOKSHELFPOPUP_OPEN_FLAG, isBookshelf);
    SessionData::Set(HOME_RECOMMEND_POPUP_FAVORITE_DIC, changeFavoriteDic);
    Close();
}

void StoryDetailPopup::Close() {
    isErase = false;  // no longer on its way to another story
    clearTapLogOfBuyRoute();
    CommonPopupManager::ClosePopup();
}

static const auto type = ComponentType<StoryDetailPopup>("StoryDetailPopup")
                             .Method("OnCloseButton", &StoryDetailPopup::OnCloseButton)
                             .Method("OnTapMain", &StoryDetailPopup::OnTapMain)
                             .Method("OnTapRead", &StoryDetailPopup::OnTapRead)
                             .Method("OnTapCaptionMore", &StoryDetailPopup::OnTapCaptionMore)
                             .Method("ToggleAccordion", &StoryDetailPopup::ToggleAccordion)
                             .Method("OnTapPreviousStory", &StoryDetailPopup::OnTapPreviousStory)
                             .Method("OnTapNextStory", &StoryDetailPopup::OnTapNextStory)
                             .Method("OnTapPrologButton", &StoryDetailPopup::OnTapPrologButton)
                             .Method("OnFavoriteEvent", &StoryDetailPopup::OnFavoriteEvent);
