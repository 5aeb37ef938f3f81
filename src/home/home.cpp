#include "home/home.h"

#include "home/blocks/reviews/home_recommend_dao.h"
#include "home/blocks/reviews/review_cards.h"
#include "home/opening/notices.h"
#include "home/opening/stories.h"
#include "home/screen/controls/home_icon_buttons.h"
#include "home/screen/home_screen.h"
#include "home/screen/tabs/home_pages.h"
#include "home/screen/tabs/home_tab_container.h"
#include "shared/home/home_common_dao.h"
#include "state/user/user_dao.h"

namespace {

// A part of the home that is open; null while another screen is.
template <class T>
T* Part() {
    const HomeScreen* home = HomeScreen::Singleton();
    return home ? home->Get<T>() : nullptr;
}

}  // namespace

void Home::OnSelectTab(int tabId) {
    if (HomeScreen* home = HomeScreen::Singleton()) home->OnSelectTab(tabId);
}

void Home::ResetHomeTab() {
    if (auto* pages = Part<HomePages>()) pages->ResetHomeTab();
    auto* buttons = Part<HomeIconButtons>();
    if (buttons && User().timeSaleGstoryList.empty()) buttons->HideSaleButton();
}

Task<> Home::Reload() {
    // What the last reply tells once would be lost while the home still welcomes.
    co_await Until([] {
        const HomeScreen* home = HomeScreen::Singleton();
        return !home || home->HasTutorialStarted();
    });
    if (!HomeScreen::Singleton()) co_return;  // the next home asks anyway
    HomeCommonDao::ReConnect();
    co_await HomeCommonDao::Using();
    ResetHomeTab();
    ShowReleasedChapter();
    if (HomeScreen* home = HomeScreen::Singleton())
        home->Start(WelcomeNotices::TellOfEndedTickets(TicketNotices::Telling::Once));
}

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
    if (auto* buttons = Part<HomeIconButtons>()) buttons->SetIconButton();
}

void Home::RepositionIconGroup() {
    if (auto* buttons = Part<HomeIconButtons>()) buttons->RepositionIconGroup();
}

void Home::TakeFavorite(int gstoryId, int mark) {
    HomeRecommendDao::TakeFavorite(gstoryId, mark);
    if (const HomeScreen* home = HomeScreen::Singleton())
        for (auto* reviews : home->Host().All<ReviewCards>(Scope::All)) reviews->Mark(gstoryId, mark);
}
