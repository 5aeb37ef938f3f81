#include "account/links/deep_link_controller.h"

#include "account/links/campaign_url_reward_dao.h"
#include "account/tutorial/beginner_offers.h"
#include "core/storage/session_data.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "platform/scene/scenes.h"
#include "shell/calls/common_web_request.h"
#include "shell/header/home_tabs.h"
#include "shell/popups/close_signal.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/lists_over_home.h"
#include "shell/startup/tc_device_check.h"
#include "shell/startup/top_scene_controller.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/web/web_pages.h"

using namespace SessionDataKey;

namespace {

bool IsStarting() { return Scenes::Active() == EnumName(SceneName::TopScene); }
bool IsOnTheWay() { return IsLeavingScreen() || Scenes::Active() == EnumName(SceneName::SceneConnectScene); }

}  // namespace

void DeepLinkController::Receive(std::string link) {
    if (!IsStarting()) return MoveScene(std::move(link));
    if (const DeepLink read = DeepLink::Parse(link); read.target == DeepLink::Target::Reward)
        rewardCodes_.push_back(read.rewardCode);
    SessionData::Set(DEEP_LINK_URI, std::move(link));  // the title screen opens it when the app has started
}

void DeepLinkController::MoveScene(std::string link) {
    SessionData::Delete(DEEP_LINK_URI);
    Start(StartTask(std::move(link)));
}

Task<> DeepLinkController::StartTask(std::string text) {
    const int number = ++linkCount_;
    const Ref<TopSceneController> start = Object::FindFirst<TopSceneController>();
    const DeepLink link = DeepLink::Parse(text);
    const bool isReward = link.target == DeepLink::Target::Reward;
    if (isReward && std::ranges::count(rewardCodes_, link.rewardCode) == 0)
        rewardCodes_.push_back(link.rewardCode);
    // A reader who comes from a link doesn't need the introduction.
    if (!isReward) co_await TutorialUpdateDao::Using(FirstLaunchApp, true, 0);
    co_await Tacet::TcDeviceCheck::StartUpdate();
    const bool isLedOn = co_await ClaimRewards();
    if (!isReward) co_await TutorialLimitItem();
    while (IsOnTheWay()) co_await NextFrame{};
    if (isLedOn || number != linkCount_) co_return;
    // If the app has restarted in the meantime, after a long absence, the link waits until the start is
    // finished.
    const bool mustWait = IsStarting() && !start;
    if (!mustWait)
        OpenTarget(link);
    else if (!isReward)
        SessionData::Set(DEEP_LINK_URI, std::move(text));
}

Task<bool> DeepLinkController::ClaimRewards() {
    const std::vector<std::string> codes = std::exchange(rewardCodes_, {});
    bool isLedOn = false;
    for (const std::string& code : codes) {
        const auto reward = co_await CampaignUrlRewardDao::Using(code);
        if (reward.result == 0 || reward.webviewFileName.empty()) continue;
        const bool leadsOn = co_await ShowPage(reward.webviewFileName);
        isLedOn |= leadsOn;
    }
    co_return isLedOn;
}

// Shows a web page, and ends when the reader has closed it or moved on to another screen. If another link or
// a restart closes the page, opens it again on the next screen.
Task<bool> DeepLinkController::ShowPage(std::string page) {
    const CloseSignal closing;
    while (true) {
        while (IsOnTheWay()) co_await NextFrame{};
        const int number = linkCount_;
        const std::string scene = Scenes::Active();  // NOLINT: the active scene changes
        WebPages::Open(page, closing.AsCallback());
        while (!closing.IsClosed() && Scenes::Active() == scene) co_await NextFrame{};
        if (Scenes::Active() == scene) co_return false;
        if (closing.IsClosed() || (number == linkCount_ && !IsStarting())) co_return true;
    }
}

Task<> DeepLinkController::TutorialLimitItem() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API);
    if (data) BeginnerOffers::ReadOffers(*data, BeginnerOffers::Sales::OwnCampaign);
}

void DeepLinkController::OpenTarget(const DeepLink& link) {
    using enum DeepLink::Target;
    if (link.target == Reward) {
        Start(OpenScene(SceneName::HomeScene, {{HOME_SELECT_TAB, static_cast<int>(HomeTabs::TAB::FREE)}}));
    } else if (link.firstId < 1 || link.secondId < 1) {  // unknown link or invalid ID
        auto* title = IsStarting() ? Object::FindFirst<TopSceneController>() : nullptr;
        if (title) title->SetTopImage();  // because of the link, the title screen has no picture yet
    } else {
        const bool leadsHome = link.target == SeeMore || link.target == Home;
        SceneData sceneData{{leadsHome ? HOME_SELECT_TAB : TITLE_SCENE_TITLE_ID, link.firstId}};
        if (link.target == SeeMore) sceneData[HOME_SEEMORE_LAYOUT_ID] = link.secondId;
        if (link.target == Story)
            sceneData.insert(
                {{TITLE_ID, link.firstId}, {STORY_DETAIL_POPUP_FLAG, 1}, {GSTORY_ID, link.secondId}});
        Start(OpenScene(leadsHome ? SceneName::HomeScene : SceneName::TitleScene, std::move(sceneData)));
    }
}

// Sets the session data only after the new screen has loaded, because the old one may still be reading it.
Task<> DeepLinkController::OpenScene(SceneName scene, SceneData sceneData) {
    co_await CommonSceneManager::LoadScene(scene);
    // The reader won't return to the story that they were reading, nor to the list from which they opened it.
    StoryFlow::DeleteVisit();
    KeepHomeListsClosed();
    SessionData::Delete(MOVIE_GSTORY_ID, CAMPAIGNPOPUP_OPEN_FLAG);
    for (const auto& [key, value] : sceneData) SessionData::Set(key, value);
}

static const auto type = ComponentType<DeepLinkController>("DeepLinkController");
