// The older design of the home screen, with one strip of banners and a bar with all five tabs.

#include "home/screen/home_screen.h"
#include "home/screen/tabs/home_pages.h"
#include "platform/scene/component_types.h"
#include "shared/home/home_dao.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/user/user_dao.h"

namespace {

using enum HomeTab;

constexpr int kSecondPlayerType = 2;

constexpr HomePage Page(HomeTab tab, std::string_view name, std::string_view prefab) {
    return {static_cast<int>(tab), name, prefab, E_HomeLayoutType::bannerLayoutType};
}
constexpr HomePage kPages[] = {
    {static_cast<int>(SEARCH), "Search", CairnConfig::PREFAB_HOME_SEARCH, {}},  // {}: no banners
    Page(FREE, "Free", CairnConfig::PREFAB_HOME_FREE),
    Page(NEW, "New", CairnConfig::PREFAB_HOME_NEW),
    Page(FEATURE, "Feature", CairnConfig::PREFAB_HOME_FEATURE),
    Page(RANKING, "Ranking", CairnConfig::PREFAB_HOME_RANKING),
};

class HomeSceneController : public HomeScreen {
public:
    std::span<const HomePage> Pages() const override { return kPages; }
    std::string_view TabName(int tab) const override { return EnumName(static_cast<HomeTab>(tab)); }

protected:
    void OnCreate() override {
        CommonSceneManager::AwakeScene(Message::HomeSceneName, SelectedFooterButtonType::HOME);
        HomeScreen::OnCreate();
    }

    // The tab that was open last in this run, or else the server's choice.
    int TakeFirstTab() override {
        const auto* pages = Get<HomePages>();
        const bool isSecondType = User().playerType == kSecondPlayerType;
        const int chosen = isSecondType ? HomeData().tesuserTabType : HomeData().defaultTabType;
        for (const int tab : {pages->LastTab(), chosen, static_cast<int>(isSecondType ? NEW : FREE)})
            if (pages->HasPage(tab)) return tab;
        return static_cast<int>(FREE);
    }
};

const auto type = ComponentType<HomeSceneController>("HomeSceneController");

}  // namespace
