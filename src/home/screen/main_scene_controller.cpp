// The new design of the home screen; home_scene_controller.cpp has the older one. It opens with the editors'
// recommendations. Ranking and search are in the footer, and some tabs lead to other parts of the app.

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "home/opening/stories.h"
#include "home/screen/home_screen.h"
#include "home/screen/tabs/home_pages.h"
#include "home/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shared/home/home_dao.h"
#include "shell/calls/reports.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/home_notices.h"
#include "shell/header/home_tabs.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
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

// A tab with a badge that appears if there is something new since the reader last opened the tab. The dates
// are compared as texts.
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

// Shows the tab's badge if something is new. Without a date from the server, nothing is new, even if the
// reader has never opened the tab.
void ShowMark(const Object& tabs, const Marked& marked) {
    SetShown(tabs, fmt::format("{}/Badge", marked.tab), marked.date() > GetData(marked.seenKey));
}

void TakeOffMark(const Object& tabs, const Marked& marked) {
    const std::string& date = marked.date();
    if (date.empty()) return;
    SetData(marked.seenKey, date);
    SetShown(tabs, fmt::format("{}/Badge", marked.tab), false);
}

class MainSceneController : public HomeScreen, public HomeTabs {
public:
    std::span<const HomePage> Pages() const override { return kPages; }
    std::string_view TabName(int tab) const override { return EnumName(static_cast<TAB>(tab)); }
    void SelectTab(TAB tab) override { OnSelectTab(static_cast<int>(tab)); }

    void OnSelectTab(int tabId) override {
        if (tabId == static_cast<int>(VIP)) return OnVipTab();
        HomeScreen::OnSelectTab(tabId);
    }

    void OnTabChanged(int tab) override {
        nowSelectTab = static_cast<TAB>(tab);
        if (*nowSelectTab == FREE) TakeOffMark(Tabs(), kFree);
        if (*nowSelectTab == NEW) TakeOffMark(Tabs(), kNew);
        if (*nowSelectTab == RANKING || *nowSelectTab == SEARCH)
            HomeOpeningStories::CloseContinueStoryPanel();
    }

    // The VIP room and the challenges have tabs here. The older home screen has them in the footer, so
    // HeaderFooterPanel updates their badges.
    void UpdateTabBadges() override {
        ShowTabBadges();
        auto& bars = *Object::FindFirst<HeaderFooterPanel>();
        bars.SetVipBadge(*Tabs().Child("VipTab"));
        bars.SetChallengeBadge(*Tabs().Child("ChallengeTab"));
    }

    void OnVipTab() {
        Start(LogCallDao::DoLogCallPostAPI(Message::TapHomeVipButton, LogCallDao::LOG_TYPE::TAPLOG, 0));
        CommonSceneManager::Go(SceneName::MyRoomScene);
    }

    void OnChallengeTab() { Object::FindFirst<HeaderFooterPanel>()->OnChallengeButton(); }

    void OnCampaignTab() {
        if (HomeData().promotionSummaryDisplayFlag)
            CommonPopupManager::ShowPopup(CairnConfig::POPUP_PROMOTION_SUMMARY);
        else
            Object::FindFirst<HeaderFooterPanel>()->OnNewsTopicsButton(Tabs().Child("CampaignTab/Badge"));
    }

protected:
    void OnCreate() override {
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

    void OnDataLoaded() override {
        const bool hasCampaigns = HomeData().promotionSummaryDisplayFlag;
        const Object& entry = *Tabs().Child("CampaignTab");
        SetText(entry, "Label", hasCampaigns ? "キャンペーン" : "お知らせ");
        entry.Child("Icon")->Get<Sprite>()->SetPictureName(hasCampaigns ? "ic_news" : "ic_notice");
        ShowTabBadges();
    }

    // Returns the tab that was open last in this run of the app. Deletes the stored number: the VIP tab leads
    // to another screen, and must not open again when the reader comes back from there.
    int TakeFirstTab() override {
        const auto* pages = Get<HomePages>();
        const int last = pages->LastTab();
        SessionData::Set(SessionDataKey::HOME_SELECT_TAB, 0);
        return pages->HasPage(last) || last == static_cast<int>(VIP) ? last : static_cast<int>(FEATURE);
    }

private:
    const Object& Tabs() const { return *Get<HomePages>()->tabs; }

    void ShowTabBadges() const {
        ShowMark(Tabs(), kFree);
        ShowMark(Tabs(), kNew);
        ShowMark(Tabs(), HomeData().promotionSummaryDisplayFlag ? kCampaign : kInfo);
    }
};

const auto type = ComponentType<MainSceneController>("Main.MainSceneController");

}  // namespace
}  // namespace Main
