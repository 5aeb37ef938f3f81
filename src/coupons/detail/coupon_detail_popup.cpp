/*
 * Shows one of the reader's coupons with what it can be used for: stories, events, or the next
 * chapter for a beginner's ticket. SetLayout finds the coupon among the owned ones, loads its
 * details into detail_ and hands over to one of three layouts, which read that field. For stories,
 * the chosen tab and title are kept here, while CouponStoryContainer does the listing. When the
 * reader closes a story there, SetLayout runs again from the start, so the steps it calls must
 * cope with being repeated.
 */
#include "coupons/detail/coupon_detail_popup.h"

#include "core/storage/session_data.h"
#include "coupons/detail/coupon_story_container.h"
#include "coupons/owned/coupon_row.h"
#include "coupons/owned/owned_coupons.h"
#include "coupons/texts.h"
#include "coupons/ticket/beginner_ticket_use_popup.h"
#include "interfaces/catalogue.h"
#include "interfaces/coupons.h"
#include "interfaces/gacha.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/tap_delay.h"
#include "shell/calls/event_log.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/grow_sheet.h"
#include "shell/widgets/banner_picture.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/main_scroll_observer.h"
#include "shell/widgets/tab_look.h"
#include "shell/widgets/title_picture.h"

using Type = CouponDetailDao::COUPON_TYPE;

namespace {

constexpr int kPullFrames = 20;

void OpenTitle(int title) { Titles::OpenPage(title, {Titles::kMainStoriesTab}); }

}  // namespace

void Coupons::ShowDetail(int itemId, std::function<void()> closed) {
    CommonPopupManager::ShowPopup<CouponDetailPopup>("Prefabs/Popup/CouponDetailPopup", std::move(closed))
        ->ShowCouponDetailPopup(itemId);
}

void CouponDetailPopup::OnCreate() {
    auto* stories = Page().Child("StoryContainer")->Get<CouponStoryContainer>();
    // Loads everything anew, because the reader may have bought the story: GetDtoList then leaves
    // it out, and the popup closes if the coupon itself is gone.
    stories->storyClosed.Add(this, [this] { Start(SetLayout()); });
    Titles().tapped.Add(this, [this](int title) { OnTabTitleButton(title); });
    auto* observer = Host().Child("ScrollPanel")->GetOrAdd<MainScrollObserver>();
    observer->frames = kPullFrames;
    // The scroll panel serves all kinds of coupon, but only the story layout shows this container,
    // so pulls are ignored for the others.
    observer->OnScrollDown.Add(this, [stories] {
        if (stories->Host().IsShown()) stories->ReadMore();
    });
}

void CouponDetailPopup::ShowCouponDetailPopup(int itemId) {
    getItemId_ = itemId;
    Start(SetLayout());
}

Task<> CouponDetailPopup::SetLayout() {
    const auto coupons = co_await OwnedCoupons::Load();
    if (!coupons) co_return CommonPopupManager::Close(Host());
    // The iterator points into `coupons`, which lives until this task ends, so it is still valid
    // after the wait for the details.
    const auto coupon = std::ranges::find(*coupons, getItemId_, &CouponListDto::mGetItemId);
    if (coupon == coupons->end()) co_return CommonPopupManager::Close(Host());
    detail_ = co_await CouponDetail::Using(getItemId_);
    ShowCoupon(*coupon);
    // The ticket is tested before the types, so it gets its own layout whatever its couponType;
    // types other than the two gacha ones fall through to stories.
    if (coupon->IsBeginnerTicket())
        SetTicketContainer();
    else if (coupon->couponType == Type::GACHA || coupon->couponType == Type::GACHA_REPEAT)
        SetGachaContainer();
    else
        SetStoryLayout();
    Page().Get<Table>()->Reposition();
}

void CouponDetailPopup::ShowCoupon(const CouponListDto& coupon) {
    Object& card = *Page().Child("Coupon");
    CouponRow::Fill(card, coupon, coupon.expiredFlag);
    SetText(card, "Caption", coupon.caption);
    // Needs the caption's text already set, since the card grows with it.
    GrowWithText(card, *card.Child("Caption")->Get<Label>());
    card.SetShown(true);
    SetShown(Page(), "Target", true);
}

void CouponDetailPopup::SetStoryLayout() {
    SetText(Page(), "Target/Label", Message::CouponTargetStory);
    for (const char* part : {"TitlePanel", "Tabs", "StoryContainer"}) SetShown(Page(), part, true);
    const std::vector<int> titles = detail_.TitleIds();
    // Shows all titles if the chosen one isn't listed any more.
    if (std::ranges::count(titles, selectTitle_) == 0) selectTitle_ = 0;
    Titles().Show(titles, titles.size() > 1);
    Titles().Mark({selectTitle_});
    // Chosen only at the first layout: a reload finds 1 or 2 here and keeps the reader's tab, even
    // if InitialTab would now say otherwise.
    if (selectStoryTab_ == 0) selectStoryTab_ = detail_.InitialTab();
    SwitchTab(selectStoryTab_);
}

void CouponDetailPopup::SwitchTab(int genre) {
    selectStoryTab_ = genre;
    ::SetTabActive(*Page().Child("Tabs/MainTab"), genre == CouponDetail::MAIN);
    ::SetTabActive(*Page().Child("Tabs/SubTab"), genre == CouponDetail::SUB);
    ShowStories();
}

// A second tap on the chosen title shows all titles again.
void CouponDetailPopup::OnTabTitleButton(int title) {
    selectTitle_ = title == selectTitle_ ? 0 : title;
    Titles().Mark({selectTitle_});
    if (Titles().IsUnfolded()) Titles().SwitchTitleDisplay();
    ShowStories();
}

void CouponDetailPopup::ShowStories() {
    auto* stories = Page().Child("StoryContainer")->Get<CouponStoryContainer>();
    stories->ShowGstory(detail_, selectStoryTab_, selectTitle_);
}

void CouponDetailPopup::SetGachaContainer() {
    SetText(Page(), "Target/Label", Message::CouponTargetGacha);
    Object& grid = *Page().Child("GachaGrid");
    grid.DestroyChildren();
    for (const ApplicableGachaSeriesDto& series : detail_.gachaSeries) {
        Object& banner = *Page().Child("BannerBase")->Get<Template>()->Make(&grid);
        LoadBannerPicture(banner, series.BannerImagePath());
        // Captures the ID by value, because `series` refers into detail_, which the next SetLayout
        // replaces.
        banner.GetOrAdd<Button>()->tap.Add([id = series.gachaSeriesId] {
            SessionData::Set(SessionDataKey::CAMPAIGNPOPUP_OPEN_FLAG, false);
            Gacha::OpenEvent(id);
        });
    }
    grid.Get<Table>()->Reposition();
}

void CouponDetailPopup::SetTicketContainer() {
    // Without ticket info, as after a failed call, the default ticket gives 0 hours and 0 minutes,
    // and IsReading is false, so the suggested titles are shown.
    const BeginnerTicketDto ticket = detail_.ticket.value_or(BeginnerTicketDto{});
    SetText(Page(), "Coupon/LimitTime",
            fmt::format(Message::TicketLimitTime, ticket.limitHours, ticket.limitMinutes));
    if (ticket.IsReading())
        ShowCurrentStory(ticket);
    else
        ShowRecommended();
}

void CouponDetailPopup::ShowCurrentStory(const BeginnerTicketDto& ticket) {
    SetText(Page(), "Target/Label", Message::TicketReadingStory);
    Object& story = *Page().Child("NextStoryContainer");
    SetText(story, "StoryLabel", ticket.storyName);
    FadeInPicture(*story.Child("Texture"), ticket.ImgUrl());
    SetText(story, "NextStoryLabel",
            ticket.HasNextChapter() ? fmt::format(Message::TicketNextStory, ticket.nextStoryName) : "");
    SetText(story, "Button/Label",
            ticket.HasNextChapter() ? Message::UseTicketAndReadButton : Message::OtherStoryButton);
    // Only with a next chapter does a tap use the ticket; otherwise it just opens the title's
    // page, so TapDelay is off.
    story.Child("Button")->Get<TapDelay>()->SetEnabled(ticket.HasNextChapter());
    story.SetShown(true);
}

void CouponDetailPopup::ShowRecommended() {
    SetText(Page(), "Target/Label", Message::TicketRecommend);
    Object& grid = *Page().Child("RecommendTitles");
    grid.DestroyChildren();
    for (const int id : BeginnerTicketDto::BeginnerTicketTitleList->Ids()) {
        const auto title = MasterDao::MTitleDao()->GetDto(id);
        // The suggestions come from the server's replies; an ID that the master data doesn't have
        // gets no row.
        if (!title) continue;
        Object& row = *Page().Child("TitleBase")->Get<Template>()->Make(&grid);
        ShowTitleLogo(row, *title);
        row.Get<Button>()->tap.Add([id] { OpenTitle(id); });
    }
    grid.Get<Grid>()->Reposition();
}

void CouponDetailPopup::OnTicketButton() {
    // Needs detail_.ticket to be set: ShowCurrentStory, which sets up this button, runs only if
    // the ticket names a story, and so there is a title ID above 0 to open.
    if (!detail_.ticket->HasNextChapter()) return OpenTitle(detail_.ticket->titleId);
    StartOnce(UseTicketAndRead());
}

Task<> CouponDetailPopup::UseTicketAndRead() {
    // Waits for the other popup's answer; on false no story begins and this popup stays as it is.
    const bool isRunning = co_await BeginnerTicketUsePopup::Using(getItemId_);
    if (isRunning)
        StoryFlow::Begin({.gstoryId = detail_.ticket->gstoryId,
                          .scenarioId = detail_.ticket->nextScenarioId,
                          .route = EventLogConfig::ROUTE_COUPON_DETAIL_POPUP});
}

static const auto type = ComponentType<CouponDetailPopup>("CouponDetailPopup")
                             .Method("SwitchMainTab", &CouponDetailPopup::SwitchMainTab)
                             .Method("SwitchSubTab", &CouponDetailPopup::SwitchSubTab)
                             .Method("OnTicketButton", &CouponDetailPopup::OnTicketButton);
