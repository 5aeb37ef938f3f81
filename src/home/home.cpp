/*
 * Lets other screens reload the home's data or refresh parts of its screen; without an open home,
 * only the data are renewed.
 */
#include "interfaces/home.h"

#include "home/data/home_common_dao.h"
#include "home/opening/stories.h"
#include "home/screen/controls/home_icon_buttons.h"
#include "home/screen/home_screen.h"
#include "home/screen/tabs/home_tab_container.h"

Task<> Home::Reload() {
    // Without this, Using would return at once if the data are already loaded.
    HomeCommonDao::ReConnect();
    co_await HomeCommonDao::Using();
    // Looked up after the wait, since the reader may have left the home meanwhile.
    HomeScreen* home = HomeScreen::Singleton();
    if (!home) co_return;
    for (auto* page : home->Host().All<HomeTabContainer>())
        if (page->tab == HomeBlockTab::Free) page->RemakeHomeLayout();
    HomeOpeningStories::ShowReleasedChapter(*home);  // the server sends a released chapter only once
}

void Home::UpdateTabBadges() {
    if (HomeScreen* home = HomeScreen::Singleton()) home->UpdateTabBadges();
}

void Home::SetIconButton() {
    if (const HomeScreen* home = HomeScreen::Singleton()) home->Get<HomeIconButtons>()->SetIconButton();
}
