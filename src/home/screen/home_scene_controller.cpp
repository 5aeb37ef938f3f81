#include "home/screen/home_scene_controller.h"

#include "core/storage/session_data.h"
#include "home/screen/data/home_dao.h"
#include "home/screen/tabs/home_pages.h"
#include "platform/log.h"
#include "platform/scene/types.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

namespace {

constexpr int kSecondPlayerType = 2;

// The last one of this run; then the server's choice.
int FirstTab() {
    const int last = SessionData::Get<int>(SessionDataKey::HOME_SELECT_TAB);
    if (last != 0) return last;
    return User().playerType == kSecondPlayerType ? HomeData().tesuserTabType : HomeData().defaultTabType;
}

}  // namespace

void HomeSceneController::OnCreate() {
    CommonSceneManager::AwakeScene(Message::HomeSceneName, SelectedFooterButtonType::HOME);
    HomeScreen::OnCreate();
}

std::string_view HomeSceneController::TabName(int tab) const { return EnumName(static_cast<HomeTab>(tab)); }

void HomeSceneController::ResetHomeTab() { Get<HomePages>()->ResetHomeTab(); }

void HomeSceneController::OpenFirstTab() {
    auto* pages = Get<HomePages>();
    Get<HomeScrolling>()->LeaveRoom();
    const int tab = FirstTab();
    if (pages->IsBuilt(tab))
        pages->OnSelectTab(tab);
    else if (User().playerType == kSecondPlayerType && pages->IsBuilt(static_cast<int>(HomeTab::NEW)))
        pages->OnNewTab();
    else
        pages->OnFreeTab();
    Get<HomeScrolling>()->SetScrollBannerLimit();
}

void HomeSceneController::SetBannerLayout() {
    if (!HomeData().mHomeLayoutDao) return Log::Info("MHomeLayoutList is null");
    auto* banners = announcePanel->Get<HomeBlock>();
    if (!banners || !HomeData().mAnnounceBannerDao) return;
    for (const auto& layout : HomeData().mHomeLayoutDao->GetDtoList()) {
        if (layout->homeLayoutType != static_cast<int>(E_HomeLayoutType::bannerLayoutType)) continue;
        announcePanel->SetShown(true);
        HomeBlockContent content{.layout = layout};
        content.banners = HomeData().mAnnounceBannerDao->GetDtoListLayout(layout->homeLayoutId);
        banners->Start(banners->Fill(std::move(content)));
        banners->SetLayoutData(layout);
    }
}

static const auto type = ComponentType<HomeSceneController>("HomeSceneController")
                             .Field("banners", &HomeSceneController::announcePanel);
