#include "home/screen/main_scene_controller.h"

#include "core/net/prefab_paths.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "home/opening/stories.h"
#include "home/screen/tabs/home_pages.h"
#include "home/texts.h"
#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "platform/ui/ui.h"
#include "shared/home/home_dao.h"
#include "shell/calls/reports.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fill.h"

namespace Main {
namespace {

using enum HomeTabs::TAB;
using SelectedFooterButtonType::HOME;
using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;

constexpr HomePage kPages[] = {
    {static_cast<int>(FREE), "Free", CairnConfig::PREFAB_HOME_FREE, E_HomeLayoutType::FREE_BANNER,
     Message::FreeSceneName, HOME, true, false},
    {static_cast<int>(NEW), "New", CairnConfig::PREFAB_HOME_NEW, E_HomeLayoutType::NEW_BANNER,
     Message::NewSceneName, HOME, true, false},
    {static_cast<int>(FEATURE), "Feature", CairnConfig::PREFAB_HOME_FEATURE, E_HomeLayoutType::TOP_BANNER},
    {static_cast<int>(RANKING),
     "Ranking",
     CairnConfig::PREFAB_HOME_RANKING,
     {},
     Message::RankingSceneName,
     SelectedFooterButtonType::RANKING,
     false,
     false},
    {static_cast<int>(SEARCH),
     "Search",
     CairnConfig::PREFAB_HOME_SEARCH,
     {},
     Message::SearchScenename,
     SelectedFooterButtonType::SEARCH,
     false,
     false},
};

// A tab with a mark for what is new since the reader last looked. The dates compare as texts.
struct Marked {
    std::string_view tab;
    const char* seenKey;
    const std::string& (*date)();
};
using Text = const std::string&;
constexpr Marked kFree{"FreeTab", PrefsDataKey::NEW_DISPLAY_FREE_TAB,
                       []() -> Text { return HomeData().freeBadgeDate; }};
constexpr Marked kNew{"NewTab", PrefsDataKey::NEW_DISPLAY_NEW_TAB,
                      []() -> Text { return HomeData().newBadgeDate; }};
constexpr Marked kInfo{"CampaignTab", PrefsDataKey::NEW_DISPLAY_NEWS,
                       []() -> Text { return homeNotices->NewsTopicsDate; }};
constexpr Marked kCampaign{"CampaignTab", PrefsDataKey::PROMOTION_SUMMARY_NEW_DATE,
                           []() -> Text { return HomeData().promotionSummaryBannerLatestDate; }};

bool HasRoom() { return Layout::LoadScene(EnumName(SceneName::MyRoomScene)); }

// Without a date there is nothing new, also for a reader who has never looked.
void ShowMark(const Object& tabs, const Marked& marked) {
    SetShown(tabs, fmt::format("{}/Badge", marked.tab), marked.date() > GetData(marked.seenKey));
}

void TakeOffMark(const Object& tabs, const Marked& marked) {
    const std::string& date = marked.date();
    if (date.empty()) return;
    SetData(marked.seenKey, date);
    SetShown(tabs, fmt::format("{}/Badge", marked.tab), false);
}

}  // namespace

std::span<const HomePage> MainSceneController::Pages() const { return kPages; }

const Object& MainSceneController::Tabs() const { return *Get<HomePages>()->tabs; }

std::string_view MainSceneController::TabName(int tab) const { return EnumName(static_cast<TAB>(tab)); }

void MainSceneController::OnCreate() {
    CommonSceneManager::AwakeScene("", SelectedFooterButtonType::NONE);
    nowSelectTab = DEFAULT;
    const auto bind = [this](const char* tab, void (MainSceneController::*handler)()) {
        Tabs().Child(tab)->Get<Button>()->tap.Add([this, handler] { (this->*handler)(); });
    };
    bind("VipTab", &MainSceneController::OnVipTab);
    bind("CampaignTab", &MainSceneController::OnCampaignTab);
    bind("ChallengeTab", &MainSceneController::OnChallengeTab);
    HomeScreen::OnCreate();
}

void MainSceneController::OnDataCame() {
    const bool hasCampaigns = HomeData().promotionSummaryDisplayFlag;
    SetShown(Tabs(), "VipTab", HasRoom());
    const Object& entry = *Tabs().Child("CampaignTab");
    SetText(entry, "Label", hasCampaigns ? "キャンペーン" : "お知らせ");
    entry.Child("Icon")->Get<Sprite>()->SetName(hasCampaigns ? "ic_news" : "ic_notice");
    ShowTabBadges();
}

void MainSceneController::ShowTabBadges() const {
    ShowMark(Tabs(), kFree);
    ShowMark(Tabs(), kNew);
    ShowMark(Tabs(), HomeData().promotionSummaryDisplayFlag ? kCampaign : kInfo);
}

// The last one of this run. It is forgotten, as a tab may lead out of the home.
int MainSceneController::FirstTab() const {
    const auto* pages = Get<HomePages>();
    const int last = pages->LastTab();
    SessionData::Set(SessionDataKey::HOME_SELECT_TAB, 0);
    const bool isThere = pages->IsBuilt(last) || (last == static_cast<int>(VIP) && HasRoom());
    return isThere ? last : static_cast<int>(FEATURE);
}

void MainSceneController::OnSelectTab(int tabId) {
    if (tabId == static_cast<int>(VIP)) return OnVipTab();
    HomeScreen::OnSelectTab(tabId);
}

void MainSceneController::OnTabChanged(int tab) {
    nowSelectTab = static_cast<TAB>(tab);
    if (*nowSelectTab == FREE) TakeOffMark(Tabs(), kFree);
    if (*nowSelectTab == NEW) TakeOffMark(Tabs(), kNew);
    if (*nowSelectTab == RANKING || *nowSelectTab == SEARCH) WelcomeStories::CloseStoryPanel();
}

void MainSceneController::OnVipTab() {
    Start(LogCallDao::DoLogCallPostAPI(Message::TapHomeVipButton, LogCallDao::LOG_TYPE::TAPLOG, 0));
    Start(CommonSceneManager::LoadScene(SceneName::MyRoomScene));
}

void MainSceneController::OnCampaignTab() {
    if (HomeData().promotionSummaryDisplayFlag)
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_PROMOTION_SUMMARY);
    else
        Object::FindFirst<HeaderFooterPanel>()->OnNewsTopicsButton(Tabs().Child("CampaignTab/Badge"));
}

void MainSceneController::OnChallengeTab() { Object::FindFirst<HeaderFooterPanel>()->OnChallengeButton(); }

// Those of the VIP room and the challenges are like the marks of the older home's footer.
void MainSceneController::ShowMarks() {
    ShowTabBadges();
    auto& bars = *Object::FindFirst<HeaderFooterPanel>();
    bars.SetVipBadge(*Tabs().Child("VipTab"));
    bars.SetChallengeBadge(*Tabs().Child("ChallengeTab"));
}

static const auto type = ComponentType<MainSceneController>("Main.MainSceneController");

}  // namespace Main
