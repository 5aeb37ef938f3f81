#include "doors/home.h"

#include "home/opening/stories.h"
#include "home/screen/controls/home_icon_buttons.h"
#include "home/screen/home_screen.h"
#include "home/screen/tabs/home_tab_container.h"

void Home::ShowReleasedChapter() {
    if (HomeScreen* home = HomeScreen::Singleton()) WelcomeStories::ShowReleasedChapter(*home);
}

void Home::RemakeHomeFreeLayout() {
    if (HomeScreen* home = HomeScreen::Singleton()) {
        for (auto* page : home->Host().All<HomeTabContainer>())
            if (page->tab == HomeBlocksOf::Free) page->RemakeHomeLayout();
    }
}

void Home::ShowMarks() {
    if (HomeScreen* home = HomeScreen::Singleton()) home->ShowMarks();
}

void Home::SetIconButton() {
    if (const HomeScreen* home = HomeScreen::Singleton()) home->Get<HomeIconButtons>()->SetIconButton();
}
