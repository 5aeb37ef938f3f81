#include "bookshelf/screen/bookshelf_scene_controller.h"

#include "bookshelf/favorites/favorite_page.h"
#include "bookshelf/store/user_repository.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/bookshelf.h"
#include "interfaces/storydetail.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "shared/home/until_sale_end.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/popups/is_leaving_screen.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "state/user/reader_events.h"

using namespace Bookshelf;
using namespace SessionDataKey;
using SessionData::Take;
using namespace Tacet::TcPermanentData;

namespace {

constexpr float kSlide = 0.25f;          // seconds for which a new list slides in
constexpr float kBeforeNextPage = 0.2f;  // seconds for which the loading overlay is shown
constexpr float kWidth = 480;            // layout units; distance over which a new list slides in
constexpr float kNearEnd = 1;  // layout units; at this distance from the end, more stories are added
constexpr float kMargin = 8, kMarginBelow = 24;       // layout units above and below the list
constexpr Color kResting{0.427f, 0.416f, 0.502f, 1};  // colour of the other tabs' texts

// A web page may have stored the tab's number instead of its name.
TAB StoredTab() {
    const std::string stored = GetData(PrefsDataKey::BOOKSHELF_SELECT_TAB);
    if (const auto tab = EnumValue<TAB>(stored)) return *tab;
    const auto number = ParseNumber<int>(stored);
    const bool isTab = number && *number >= 0 && *number <= static_cast<int>(TAB::Favorite);
    return isTab ? static_cast<TAB>(*number) : TAB::Reading;
}

// The tab's name in the event log, which records where readers open stories. Empty for a tab without a name:
// the log then keeps the last name.
std::optional<std::string> RouteOf(TAB tab) {
    switch (tab) {
        case TAB::Purchased:
            return EventLogConfig::ROUTE_BOOKSHELF_PURCHASE_TAB;
        case TAB::Bookmark:
            return EventLogConfig::ROUTE_BOOKSHELF_FAVORITE_TAB;
        case TAB::New:
            return EventLogConfig::ROUTE_BOOKSHELF_NEW_STORY_TAB;
        default:
            return std::nullopt;
    }
}

}  // namespace

void BookshelfSceneController::OnCreate() {
    CommonSceneManager::AwakeScene(Message::BookshelfSceneName, SelectedFooterButtonType::BOOKSHELF);
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, EventLogDao::CurrentScreenName()));
    nowTab_ = StoredTab();
    menu->resized.Add(this, [this](float height) {
        list->MoveWithMargins({height + kMargin, kMarginBelow});
    });
    menu->changed.Add(this, [this] { ResetScrollPosition(); });
    readerEvents->storyAdded.Add(this, [this] { ReDisplay(); });
    readerEvents->bookmarkChanged.Add(this, [this](int, int) { ReDisplay(); });
}

Task<> BookshelfSceneController::StartTask() {
    co_await LoadData();
    menu->row->Child("HelpButton")->SetShown(!BookshelfDao::Data().bookshelfHelpUrl.empty());
    ShowTab(nowTab_);
    tabs->SetNewDate(nowTab_);
    ScrollTo(Take(BOOKSHELF_SCROLL_LOCAL_POSITION_Y));
    co_await CommonSceneManager::StartScene();
    if (const int story = StoryDetail::TakeStoryIdToReopen(); story != 0) OnTapStory(story);
    const bool isKnown = HasKeyAndNullOrEmptyCheck(PrefsDataKey::BEGINNER_BOOKSHELF_POPUP_FLAG);
    if (!isKnown && !IsLeavingScreen()) BookshelfHelp();
    co_await UntilSaleEnd(*this);
    ReDisplay();
}

// The first visit loads all bought stories, which takes a while. Later visits load only those that have
// changed.
Task<> BookshelfSceneController::LoadData() {
    const bool isFirst = !HasKeyAndNullOrEmptyCheck(PrefsDataKey::BOOKSHELF_RENEWAL_FIRST_ACCESS);
    if (isFirst) {
        UserRepository::DeleteAll();
        Choices::ResetAll();  // they may be another reader's
        LoadingPanel* panel = CommonWebRequest::GetLoadingPanel();
        panel->Visible(LoadingPanel::DEFAULT_PANEL_DEPTH, Message::LoadingPanelBookshelf);
    }
    co_await BookshelfDao::Using(!isFirst);
    if (isFirst) CommonWebRequest::GetLoadingPanel()->Invisibul();
    // Stores that the first visit is over. Only now, because BookshelfDao::Using() deletes this entry if the
    // file with the bought stories is damaged.
    SetData(PrefsDataKey::BOOKSHELF_RENEWAL_FIRST_ACCESS, "1");
}

void BookshelfSceneController::ReDisplay() {
    reloadTask_.Stop();
    reloadTask_ = Start(ReloadLists());
}

// Reloads the lists, for example after a popup has changed something. No loading overlay is shown, so the
// popup can still be used.
Task<> BookshelfSceneController::ReloadLists() {
    co_await BookshelfDao::Using(false);
    const float place = list->Offset();
    isListUpToDate_ = {};
    ShowTab(nowTab_);
    tabs->SetNewDate(nowTab_);
    ScrollTo(place);
}

Object& BookshelfSceneController::Page(TAB tab) const { return *list->Host().Child(EnumName(tab)); }
ShelfPage* BookshelfSceneController::CurrentList() const { return Page(nowTab_).Get<ShelfPage>(); }

void BookshelfSceneController::OnTab(TAB tab) {
    const TAB from = nowTab_;
    ShowTab(tab);
    ResetScrollPosition();
    tabs->ChangeTab(from, tab);
    if (tab == from) return;
    const float side = tab > from ? kWidth : -kWidth;
    TweenPosition::Begin(Page(tab), {side, 0, 0}, {0, 0, 0}, {.duration = kSlide, .curve = Curve::EaseOut});
}

void BookshelfSceneController::ShowTab(TAB tab) {
    showMoreTask_.Stop();
    nowTab_ = tab;
    SetData(PrefsDataKey::BOOKSHELF_SELECT_TAB, EnumName(tab));
    for (const TAB each : {TAB::Reading, TAB::Purchased, TAB::Bookmark, TAB::New, TAB::Favorite})
        Page(each).SetShown(each == tab);
    const bool isFilled = std::exchange(isListUpToDate_[static_cast<std::size_t>(tab)], true);
    if (ShelfPage* page = CurrentList()) {
        if (!isFilled) page->Fill();
        menu->ShowMenuFor(*page);
    } else {
        if (!isFilled) Page(tab).Get<FavoritePage>()->Fill();
        menu->HideMenu();
    }
    HighlightTab();
    list->ResetPosition();
}

void BookshelfSceneController::HighlightTab() const {
    for (const Object* tab : tabs->Host().Children()) {
        if (!tab->Child("Label")) continue;
        const bool isChosen = tab->Name() == EnumName(nowTab_);
        tab->Child("Label")->Get<Label>()->SetColor(isChosen ? CairnConfig::COLOR_NAVY : kResting);
        if (isChosen)
            TweenPosition::Begin(*tabBar, {tab->Position().x, tabBar->Position().y, 0}, {.duration = kSlide});
    }
}

void BookshelfSceneController::OnUpdate() {
    const ShelfPage* page = CurrentList();
    if (!page || !page->HasMore() || showMoreTask_.IsRunning() || list->Offset() <= 0) return;
    if (list->Offset() >= list->MaxOffset() - kNearEnd) showMoreTask_ = Start(ShowMore());
}

Task<> BookshelfSceneController::ShowMore() {
    CallOverlay overlay;
    overlay.Show();
    co_await Seconds{kBeforeNextPage};
    CurrentList()->ShowMore();
}

void BookshelfSceneController::SaveScrollPosition() const {
    SessionData::Set(BOOKSHELF_SCROLL_LOCAL_POSITION_Y, list->Offset());
}

// The scroll position is invalid in another list or order.
void BookshelfSceneController::ResetScrollPosition() {
    SessionData::Delete(BOOKSHELF_SCROLL_LOCAL_POSITION_Y);
    list->ResetPosition();
}

void BookshelfSceneController::ScrollTo(float place) {
    ShelfPage* page = CurrentList();
    while (page && page->HasMore() && list->MaxOffset() < place) page->ShowMore();
    list->MoveTo(std::min(place, list->MaxOffset()));
}

void BookshelfSceneController::OnTapStory(int gstoryId) {
    SaveScrollPosition();
    StoryDetail::Show(gstoryId, RouteOf(nowTab_));
}

Task<> BookshelfSceneController::RunAction(StoryAction action, int gstoryId) {
    const auto outcome =
        co_await StoryDetail::RunAction(std::move(action), {.gstoryId = gstoryId, .route = RouteOf(nowTab_)});
    if (outcome == StoryDetail::Outcome::ChapterBegins) SaveScrollPosition();
}

void BookshelfSceneController::BookshelfHelp() {
    const std::string& page = BookshelfDao::Data().bookshelfHelpUrl;
    if (page.empty()) return;
    WebPages::Open(page);
    SetData(PrefsDataKey::BEGINNER_BOOKSHELF_POPUP_FLAG, "1");
}

void BookshelfSceneController::OnScheduleButton() { WebPages::Open(CairnConfig::WEBVIEW_SCHEDULE_URL); }

void Bookshelf::Open(std::optional<TAB> tab) {
    if (tab) {
        SetData(PrefsDataKey::BOOKSHELF_SELECT_TAB, EnumName(*tab));
        SessionData::Delete(BOOKSHELF_SCROLL_LOCAL_POSITION_Y);  // belongs to another list
    }
    if (tab == TAB::Favorite) SetData(PrefsDataKey::BOOKSHELF_SELECT_FAVORITE, "Title");
    CommonSceneManager::Go(SceneName::BookshelfScene);
}

static const auto type = ComponentType<BookshelfSceneController>("BookshelfSceneController")
                             .Field("tabs", &BookshelfSceneController::tabs)
                             .Field("tabBar", &BookshelfSceneController::tabBar)
                             .Field("list", &BookshelfSceneController::list)
                             .Field("menu", &BookshelfSceneController::menu)
                             .Method("OnTab", &BookshelfSceneController::OnTab)
                             .Method("OnHelpButton", &BookshelfSceneController::OnHelpButton)
                             .Method("OnScheduleButton", &BookshelfSceneController::OnScheduleButton);
