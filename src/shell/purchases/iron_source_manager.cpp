/*
 * Announces each video to the server before the device's video service shows it. Watch sets all
 * three callbacks and then calls TapShowReward, which either starts Play or, if there is no video,
 * tells the reader and reports it to the server. The callbacks belong to the component, not to a
 * single play, so they must be set before the video's events arrive.
 */
#include "shell/purchases/iron_source_manager.h"

#include "core/device/tc_plugin.h"
#include "platform/device/rewarded_videos.h"
#include "platform/scene/component_types.h"
#include "platform/scene/scenes.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"

IronSourceManager* IronSourceManager::Singleton() { return Object::FindFirst<IronSourceManager>(); }

void IronSourceManager::OnCreate() { Service<RewardedVideos>().Initialize(rewardSendAppToken); }
void IronSourceManager::OnPause(bool paused) { Service<RewardedVideos>().Pause(paused); }

void IronSourceManager::TapShowReward(REWARD_TYPE type, int id) {
    if (type != REWARD_TYPE::NONE && Service<RewardedVideos>().IsAvailable())
        Start(Play(type, id));
    else
        ShowNoVideoMessage();
}

void IronSourceManager::Watch(const Component& screen, REWARD_TYPE type, int id, Action rewarded) {
    auto* videos = Singleton();
    // Without this, a former screen's callback would run when this video closes.
    videos->SetClosedCallback({});
    // The component keeps this callback after the screen is gone, so the Ref is checked before
    // `rewarded` may touch the screen.
    videos->SetRewardedCallback([screen = Ref<const Component>(&screen), rewarded = std::move(rewarded)] {
        if (screen) rewarded();
    });
    videos->SetShowFailedCallback([] {
        CommonWebRequest::GetLoadingPanel()->Invisibul();
        CommonPopupManager::ShowSmallPopupMessage(Message::RewardVideoNoMassage);
    });
    CommonWebRequest::GetLoadingPanel()->Visible();
    videos->TapShowReward(type, id);
}

Task<> IronSourceManager::Play(REWARD_TYPE type, int id) {
    const std::string scene = Scenes::Active();  // NOLINT: it changes while the call runs
    // `id` fills at most one field: STORY with id 7 sends m_exchange_item_id 7 and 0 for the other
    // two, while CHAPTER sends 0 in all three.
    co_await CommonWebRequest::Api(CairnConfig::API_REWARD_PLAY_HISOTRY,
                                   {{"reward_type", static_cast<int>(type)},
                                    {"play_flag", REWARD_PLAY_FLAG_START},
                                    {"m_roulette_id", type == REWARD_TYPE::ROULETTE ? id : 0},
                                    {"m_exchange_item_id", type == REWARD_TYPE::STORY ? id : 0},
                                    {"m_chara_id", type == REWARD_TYPE::CANDY ? id : 0}});
    CommonWebRequest::GetLoadingPanel()->Invisibul();
    if (Scenes::Active() != scene) co_return;  // the reply has led to the title screen
    // Picks the callback when the event arrives, so one that was replaced during the video counts.
    // Events other than Closed and Rewarded count as failures. Calling an empty std::function
    // would throw, hence the check.
    const auto onEvent = [this](RewardedVideos::Event event) {
        const Action& action = event == RewardedVideos::Event::Closed     ? closedCallback_
                               : event == RewardedVideos::Event::Rewarded ? rewardedCallback_
                                                                          : showFailedCallback_;
        if (action) action();
    };
    Service<RewardedVideos>().Show(std::to_string(static_cast<int>(type)), onEvent);
}

void IronSourceManager::ShowNoVideoMessage() {
    CommonWebRequest::GetLoadingPanel()->Invisibul();
    CommonPopupManager::ShowSmallPopupMessage(Message::RewardVideoNoMassage, CommonPopupManager::ClosePopup);
    using namespace Tacet::TcPlugin;
    Start(ErrorCallDao::DoErrorCallPostAPI(
        fmt::format("REWARD_VIDEO_NOT_AVAILABLE pid={}, appliVer={}, deviceName={}, osVer={}",
                    GetPlatformID(), GetAppliVersion(), GetModel(), GetOSVersion())));
}

static const auto type = ComponentType<IronSourceManager>("IronSourceManager");
