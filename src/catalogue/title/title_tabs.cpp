// Switches between the tabs of a title's page.

#include "catalogue/texts.h"
#include "catalogue/title/title_scene_controller.h"
#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "platform/scene/scoped_flag.h"
#include "platform/ui/ui.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/popup_panel.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

constexpr TweenTiming kSlide{.duration = 0.25f, .curve = Curve::EaseOut};
constexpr float kSwipe = 70, kStray = 50;  // pixels: minimum width and maximum height of a swipe

// The name of an object that belongs to a tab, such as "TopTab" or "TopContainer".
std::string NameOf(TitleSceneController::tab of, std::string_view what) {
    // In the order of the enumerators of tab, whose value is the index. DEFAULT has no objects, so
    // its name is empty.
    constexpr std::array<std::string_view, 4> kNames{"", "Top", "Main", "Sub"};
    return fmt::format("{}{}", kNames[static_cast<std::size_t>(of)], what);
}

}  // namespace

Object& TitleSceneController::PageContainer(tab of) const {
    return *slideContainer->Child(NameOf(of, "Container"));
}

void TitleSceneController::OnTab(int nextTab) { Start(ChangeTab(static_cast<tab>(nextTab))); }

// Slides the container so that the next tab's page comes into view. Requests during a slide are
// dropped, not queued.
Task<> TitleSceneController::ChangeTab(tab nextTab) {
    if (nextTab == nowTab_ || isChanging_) co_return;
    ScopedFlag changing(isChanging_);
    SessionData::Set(SessionDataKey::TITLE_SCENE_SELECT_TAB, static_cast<int>(nextTab));
    // The container moves opposite to the page's place in it: a page at x = 640 needs the
    // container at x = -640.
    const Vec3 to(-PageContainer(nextTab).Position().x, 0, 0);
    // The first tab appears in place, without a slide, since both ends are the same.
    const Vec3 from = nowTab_ == tab::DEFAULT ? to : slideContainer->Position();
    if (nowTab_ != tab::DEFAULT) {
        HighlightTab(nowTab_, false);
        PageContainer(nowTab_).SetShown(false);
    }
    HighlightTab(nextTab, true);
    PageContainer(nextTab).SetShown(true);
    // The tabs share one scroll view, so a new page would otherwise begin at the old page's
    // offset.
    scrollView->ResetPosition();
    TweenPosition::Begin(*slideContainer, from, to, kSlide);
    co_await Seconds{kSlide.duration};
    nowTab_ = nextTab;
    // Cleared before the tutorial, which may wait for the reader. Otherwise the tabs would stay
    // blocked until it ends.
    changing.Clear();
    if (nowTab_ == tab::TOP) co_await ShowFavoriteTutorial();
}

// Taking the highlight from a tab changes only its label's colour. The marker and the star follow
// the newly chosen tab.
void TitleSceneController::HighlightTab(tab of, bool isChosen) const {
    const Object& chosen = *tabs->Child(NameOf(of, "Tab"));
    chosen.Child("Label")->Get<Label>()->SetColor(isChosen ? CairnConfig::COLOR_NAVY
                                                           : CairnConfig::COLOR_GRAY);
    if (!isChosen) return;
    Object& marker = *tabs->Child("Bar");
    TweenPosition::Begin(marker, Vec3(chosen.Position().x, marker.Position().y, 0), kSlide);
    SetShown(*tabs, "FavoriteButton", of == tab::TOP);
}

void TitleSceneController::OnDragStart(const Touch& touch) { dragStart_ = touch.start; }

void TitleSceneController::OnDragEnd() {
    const Vec2 way = Touches::PointerPosition() - dragStart_;
    // Before the first tab is open there is no neighbour to go to. A steep or short movement
    // doesn't count as a swipe.
    if (nowTab_ == tab::DEFAULT || std::abs(way.y) > kStray || std::abs(way.x) < kSwipe) return;
    // A swipe to the left goes to the next tab: from x = 400 to 310 is -90, which leads from MAIN
    // to SUB.
    const auto next = static_cast<tab>(static_cast<int>(nowTab_) + (way.x < 0 ? 1 : -1));
    // Nothing happens beyond the first and last tab, or if the neighbour has no stories.
    if (next >= tab::TOP && next <= tab::SUB && HasStories(next)) Start(ChangeTab(next));
}

// Explains the star, which marks favourites. If a popup is open, the next visit explains it.
Task<> TitleSceneController::ShowFavoriteTutorial() {
    if (!User().GetDtoTutorialDisplay(TitleSceneRegistTitle, 0) || *PopupPanel::popupCount > 0) co_return;
    std::vector<Tutorial::Step> steps{{Message::TutorialMessage22, tabs->Child("FavoriteButton")}};
    // Without this panel or a visible bookshelf button, only the star is explained.
    const auto* bars = Object::FindFirst<HeaderFooterPanel>();
    if (Object* bookshelf = bars ? bars->GetFooter()->Child("BookshelfButton") : nullptr;
        bookshelf && bookshelf->IsShown())
        steps.push_back({Message::TutorialMessage23, bookshelf});
    co_await Tutorial::Explain(Host().Parent(), std::move(steps));
    co_await TutorialUpdateDao::Using(TitleSceneRegistTitle, true, 0);
}
