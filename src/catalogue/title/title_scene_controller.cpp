/*
 * Opens a title's page and decides what the reader sees first. The title, the tab and the
 * character come through the session data, which other screens fill with SetNextPage or OpenPage
 * before the scene starts. Begin settles the title's id, waits for the title's data, fills the
 * tabs and banners, and then reopens popups and selects a tab. Its last step waits for the end of
 * a sale to update the prices. The order matters, because the later steps read what the earlier
 * ones have put into the session.
 */
#include "catalogue/title/title_scene_controller.h"

#include "catalogue/texts.h"
#include "catalogue/title/title_announce_container.h"
#include "catalogue/title/title_scrolling.h"
#include "catalogue/title/title_story_tab.h"
#include "catalogue/title/title_top_dao.h"
#include "core/storage/session_data.h"
#include "interfaces/catalogue.h"
#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/ui/button.h"
#include "shared/home/until_sale_end.h"
#include "shell/calls/event_log.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/is_leaving_screen.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;
using SessionData::Take;

// Only leaves the wishes for the next page in the session, so a caller can change the scene in its
// own way. 0 as the character selects none in particular.
void Titles::SetNextPage(int titleId, PageSection place) {
    SessionData::Set(TITLE_SCENE_TITLE_ID, titleId);
    SessionData::Set(TITLE_SCENE_SELECT_TAB_FROM_WEBVIEW, place.tab);
    SessionData::Set(TITLE_SCENE_SELECT_CHARA, place.characterId);
}

void Titles::OpenPage(int titleId, PageSection place) {
    // The values must be in place before the scene changes, since the new page reads them while it
    // starts.
    SetNextPage(titleId, place);
    CommonSceneManager::Go(SceneName::TitleScene);
}

int TitleSceneController::TitleId() {
    const int title = SessionData::Get<int>(TITLE_SCENE_TITLE_ID);
    // Falls back to title 1, so callers always get an id other than 0.
    return title != 0 ? title : 1;
}

void TitleSceneController::OnCreate() {
    CommonSceneManager::AwakeScene();
    // Logs the id as it is in the session, without the fallback: it can still be 0 here, because
    // Begin replaces it later.
    const std::string params = fmt::format("|title={}|", SessionData::Get<int>(TITLE_SCENE_TITLE_ID));
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "TitleScene", "", "", params));
}

void TitleSceneController::OnStart() { Start(Begin()); }

Task<> TitleSceneController::Begin() {
    // After a story, the page shows the story's title. TITLE_SCENE_TITLE_ID is 0 if the title wasn't known
    // yet when the story started.
    if (SessionData::Get(STORY_DETAIL_POPUP_FLAG) == 1 || SessionData::Get(TITLE_SCENE_TITLE_ID) == 0)
        SessionData::Set(TITLE_SCENE_TITLE_ID, SessionData::Get(TITLE_ID, 1));
    // Comes after the id is settled, as TitleId() reads it from the session.
    co_await TitleTopDao::Using(TitleId());
    if (!MasterDao::MTitleDao()->GetDto(TitleId())) {
        co_await CommonSceneManager::ErrorScene();
        co_return;
    }
    if (auto* bars = Object::FindFirst<HeaderFooterPanel>()) bars->SetSceneName(Message::TitleSceneName);
    SetText(*tabs, "TopTab/Label", Message::Top);
    SetText(*tabs, "MainTab/Label", Message::MainStory);
    SetText(*tabs, "SubTab/Label", Message::SpinOffStory);
    tabs->Child("SubTab")->Get<Button>()->SetEnabled(HasStories(tab::SUB));
    const bool hasBanners = Host().First<TitleAnnounceContainer>()->ShowBanners();
    Host().First<TitleScrolling>()->ReserveSpace(hasBanners);
    // Not awaited, so the tutorial and the popups are prepared while the scene starts.
    Start(CommonSceneManager::StartScene());
    ShowPageTutorial();
    co_await Shop::OpenForNewTicket();
    // Must run before ChangeTab: ReopenStory may store a character, which TitleMainContainer takes
    // from the session in its OnCreate.
    const tab first = ReopenPopupsAndFindTab();
    // A tab without contents, or a number that is no tab, leads to the top tab, as HasStories
    // returns false for both.
    Start(ChangeTab(HasStories(first) ? first : tab::TOP));
    // Stays last, because it waits until the sale ends.
    co_await UpdatePricesAfterSale();
}

Task<> TitleSceneController::UpdatePricesAfterSale() {
    co_await UntilSaleEnd(*this);
    for (auto* stories : slideContainer->All<TitleStoryTab>(SearchScope::All)) stories->ShowPrices();
}

void TitleSceneController::ShowPageTutorial() {
    const int title = TitleId();
    // When the reader is already leaving, the tutorial isn't marked, so it can still appear on a
    // later visit.
    if (IsLeavingScreen() || !User().GetDtoTutorialDisplay(TitleSceneFirstTime, title)) return;
    for (const auto& banner : MasterDao::MTitleAnnounceBannerDao()->GetDtoListTitle(title)) {
        if (banner->actionType == MTitleAnnounceBannerDto::ACTION_TYPE::WEB_VIEW && banner->tutorialId == 1)
            WebPages::Open(banner->actionData);
    }
    // Runs even if no banner had a page to open.
    Start(TutorialUpdateDao::Using(TitleSceneFirstTime, true, title));
}

TitleSceneController::tab TitleSceneController::ReopenPopupsAndFindTab() {
    // Both are taken before the first return, whichever of them is used in the end.
    const int last = Take(TITLE_SCENE_SELECT_TAB), asked = Take(TITLE_SCENE_SELECT_TAB_FROM_WEBVIEW);
    // The cases go by priority: a story that was read, then a film, then web pages, and last the
    // tab that was asked for.
    if (Take(STORY_DETAIL_POPUP_FLAG)) return ReopenStory(SessionData::Get<int>(GSTORY_ID));
    if (const int story = Take(MOVIE_GSTORY_ID); story != 0) {
        // After a film, the reader returns to the tab that was open before, so the tab of the
        // story is ignored.
        ReopenStory(story);
        return static_cast<tab>(last);
    }
    return WebPages::Reopen() ? tab::TOP : static_cast<tab>(asked);
}

// Opens the story's popup. For a main story, also selects its character on this page. Returns the tab that
// lists the story.
TitleSceneController::tab TitleSceneController::ReopenStory(int gstoryId) {
    StoryDetail::Show(gstoryId, EventLogConfig::ROUTE_STORY_END);
    const tab its = TabOf(gstoryId);
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
    if (its == tab::MAIN && story) SessionData::Set(TITLE_SCENE_SELECT_CHARA, story->charaId);
    return its;
}

// Looks only among the open title's stories. One that is in neither genre, or belongs to another
// title, gives the top tab.
TitleSceneController::tab TitleSceneController::TabOf(int gstoryId) const {
    const auto isOf = [gstoryId](int genreType) {
        const auto stories = MasterDao::MGstoryDao()->GetDtoListTitleGenre(TitleId(), genreType);
        return std::ranges::any_of(stories,
                                   [gstoryId](const auto& story) { return story->gstoryId == gstoryId; });
    };
    if (isOf(MGstoryDao::GENRE_SUB)) return tab::SUB;
    return isOf(MGstoryDao::GENRE_MAIN) ? tab::MAIN : tab::TOP;
}

// Whether the tab has anything to show. The main tab needs characters, as it lists the stories of one
// character.
bool TitleSceneController::HasStories(tab of) const {
    if (of == tab::MAIN) return !MasterDao::MCharaDao()->GetDtoListTitle(TitleId()).empty();
    // The top tab always counts as filled; a value that is none of the three tabs doesn't.
    if (of != tab::SUB) return of == tab::TOP;
    return !MasterDao::MGstoryDao()->GetDtoListTitleGenre(TitleId(), MGstoryDao::GENRE_SUB).empty();
}

static const auto type = ComponentType<TitleSceneController>("TitleSceneController")
                             .Field("list", &TitleSceneController::scrollView)
                             .Field("slide", &TitleSceneController::slideContainer)
                             .Field("tabs", &TitleSceneController::tabs)
                             .Method("OnTab", &TitleSceneController::OnTab);
