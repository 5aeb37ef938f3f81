/*
 * Offers a video in exchange for a chapter and starts the chapter once the server has accepted the
 * report. ShowTask loads the item's name, sets the video callbacks and shows either the offer or a
 * notice that there is no video. After OnPlayRewardButton, the closed callback leads through
 * RegistRewardStory to StartStory, and a failed video leads to ShowFailure.
 */
#include "storydetail/video/reward_story_popup.h"

#include "core/device/adjust_settings.h"
#include "core/json/record.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log_config.h"
#include "shell/calls/reward_play_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/purchases/iron_source_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "storydetail/texts.h"

using enum IronSourceManager::REWARD_TYPE;

namespace {
constexpr float kFadeIn = 0.3f;  // seconds
}

void RewardStoryPopup::ShowPopupRewardReleaseItemTypeStory(const StoryTap::WatchVideo& video,
                                                           const StoryVisit& visit) {
    // Stored before the task starts, because ShowTask and the later steps read these members.
    video_ = video;
    visit_ = visit;
    Start(ShowTask());
}

Task<> RewardStoryPopup::ShowTask() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_EXCHANGE_ITEM,
                                                           {{"m_exchange_item_id", video_.exchangeItemId}});
    if (!data) {
        CommonPopupManager::Close(Host());
        co_return;
    }
    std::string name;
    Json::Reader(*data, "exchange item").Optional("item_name").Into(name);
    auto* videos = IronSourceManager::Singleton();
    // The callbacks belong to the shared video manager and may outlast this popup, so they hold a
    // Ref and test it first. If the callback comes twice during a report, the first call finds
    // isReporting_ false and sets it, and the second finds it true and does nothing.
    videos->SetClosedCallback([popup = Ref<RewardStoryPopup>(this)] {
        if (popup && !std::exchange(popup->isReporting_, true)) popup->Start(popup->RegistRewardStory());
    });
    videos->SetShowFailedCallback([popup = Ref<RewardStoryPopup>(this)] {
        if (popup) popup->ShowFailure();
    });
    if (video_.isEnabled)
        ShowArea("PlayRewardContainer", fmt::format(Message::RewardStoryPopupPlayInfo, name));
    else
        ShowArea("MessageContainer", Message::RewardStoryPopupNoPlayMovie);
}

void RewardStoryPopup::ShowArea(const char* name, const std::string& text) {
    Object& area = *Host().Child(name);
    SetText(area, "MessageLabel", text);
    area.SetShown(true);
    TweenAlpha::Begin(area, 0, 1, {.duration = kFadeIn});
}

void RewardStoryPopup::OnPlayRewardButton() {
    // ShowFailure hides this panel again if the video can't be shown.
    CommonWebRequest::GetLoadingPanel()->Visible();
    IronSourceManager::Singleton()->TapShowReward(STORY, video_.exchangeItemId);
}

// Also closes the popup from which the reader chose the video.
void RewardStoryPopup::ShowFailure() {
    CommonPopupManager::Close(Host());
    CommonWebRequest::GetLoadingPanel()->Invisibul();
    // ClosePopup names no popup, so the message is shown after it; otherwise the message could be
    // the one that is closed.
    CommonPopupManager::ClosePopup();
    CommonPopupManager::ShowSmallPopupMessage(Message::RewardVideoNoMassage);
}

Task<> RewardStoryPopup::RegistRewardStory() {
    AdjustSettings::TrackEventReward();
    const int type = static_cast<int>(video_.isChapterReward ? CHAPTER : STORY);
    const bool isTaken =
        co_await RewardPlayDao::PlayReward({{"reward_type", type},
                                            {"play_flag", IronSourceManager::REWARD_PLAY_FLAG_END},
                                            {"m_exchange_item_id", video_.exchangeItemId}});
    // Cleared whether or not the server accepts, so that another video can be reported after a
    // refusal.
    isReporting_ = false;
    if (isTaken) StartStory();
}

void RewardStoryPopup::StartStory() {
    CommonPopupManager::Close(Host());
    visit_.scenarioId = video_.scenarioId;
    visit_.chapterStoryType = video_.chapterStoryType;
    visit_.route = EventLogConfig::ROUTE_REWARD_STORY_POPUP;
    // Makes StoryFlow::Begin set the flag with which the story's popup opens again after the
    // chapter.
    visit_.reopensStory = true;
    StoryFlow::Begin(visit_);
}

static const auto type = ComponentType<RewardStoryPopup>("RewardStoryPopup")
                             .Method("OnPlayRewardButton", &RewardStoryPopup::OnPlayRewardButton);
