/*
 * Offers the next chapter after a free one has ended: by buying the story or the chapter, with the
 * plan, for a video or through the shop. ShowFromFreeEndStory() loads the offer, and SetPanel()
 * keeps it in offer_ and draws the whole panel from it. After a failed purchase, a visit to the
 * shop or the end of a sale, ReloadOffer() gets a new offer and runs SetPanel() again. The button
 * handlers read offer_ too, so they act on the offer that is shown.
 */
#include "storyflow/panels/gstory_popup_container.h"

#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "interfaces/shop.h"
#include "interfaces/story_end.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/home/home_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/until_next_expiry.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"
#include "storyflow/panels/begin_from_panel.h"
#include "storyflow/panels/story_card.h"
#include "storyflow/panels/story_clear_popup.h"
#include "storyflow/panels/unlock.h"
#include "storyflow/texts.h"

using namespace SessionDataKey;

namespace {

constexpr Color kSale{0.81f, 0.32f, 0.59f, 1};
constexpr Color kNotIncluded{0.43f, 0.42f, 0.5f, 1};  // the plan's button, if the plan excludes the story
constexpr float kGap = 8;                             // units between the caption and the button below it
constexpr TweenTiming kNewPrice{.duration = 0.7f};    // fades in the price after a sale

std::string CaptionOf(const StoryEndNextDetailDto& offer) {
    // While the next scenario belongs to the same chapterId, the offer's own caption fits. If the
    // id changes, say from 3 to 4, a chapter has just been completed and FinishedText() is shown.
    const StoryEnd end = StoryFlow::LastStoryEnd();
    return end.chapterId == end.nextChapterId ? offer.caption : offer.FinishedText();
}

// Fades in a button with a new price. The button is disabled until it is visible.
void FadePriceIn(Object& button) {
    auto* area = button.Get<TouchArea>();
    area->SetEnabled(false);
    TweenAlpha::Begin(button, 0, 1, kNewPrice)->finished.Set([area] { area->SetEnabled(true); });
}

}  // namespace

Task<> GstoryPopupContainer::ShowFromFreeEndStory() {
    const int story = SessionData::Get<int>(GSTORY_ID);
    const auto detail = co_await StoryEndNextDetailDao::OfNextChapter(story);
    // Without an offer or a next scenario, no popup is opened, and the scene goes on to its next
    // offer.
    if (!detail || detail->scenarioId == 0) co_return;
    // The callback may refer to `detail` because this coroutine, which owns it, waits until Open()
    // has ended.
    co_await StoryClearPopup::Open(StoryClearPopup::GSTORY, [&](StoryClearPopup::Offer offer) {
        offer.panel.Get<GstoryPopupContainer>()->SetPanel(*detail);
    });
}

void GstoryPopupContainer::SetPanel(StoryEndNextDetailDto offer) {
    offer_ = std::move(offer);
    // Measured from the server's own time in the offer, not from the device's clock. An expired
    // sale must be cleared before anything is drawn, because PriceBefore() and ShowSale() go by
    // this flag.
    const Countdown sale(offer_.timeSaleLimitNow, offer_.timeSaleLimit);
    if (sale.HasReachedZero()) offer_.timeSaleFlag = false;  // the server may still send a sale that is over
    const auto story = ListedStory::IncludingHidden(offer_.gstoryId);
    FillStoryCard(Host(), story, CaptionOf(offer_), offer_.gstoryName);
    const bool isSold = offer_.storyExchangeFlag != 0, isChapterSold = offer_.chapterExchangeFlag != 0;
    SetButton("StoryPurchaseButton", fmt::format(Message::AllPurchaseLabel, offer_.point), isSold);
    SetShown(Host(), "Buttons/StoryPurchaseButton", offer_.point > 0);
    SetShown(Host(), "Buttons/StoryPurchaseButton/CouponBallon", !offer_.couponInfoList.empty());
    // The caption depends on the chapter alone, but the button also needs the story to be on sale.
    // With chapterExchangeFlag 1 and storyExchangeFlag 0, the price is shown on a disabled button.
    SetButton("ChapterPurchaseButton",
              isChapterSold
                  ? fmt::format(Message::ChapterPurchaseLabel, offer_.ChapterText(), offer_.chapterPoint)
                  : fmt::format(Message::ChapterNoPurchaseLabel, offer_.ChapterText()),
              isSold && isChapterSold);
    SetButton("MonthPurchaseButton", Message::RegCourseLabel, isSold);
    const bool hasVideo = offer_.rewardFlag == 1 || offer_.chapterRewardFlag == 1;
    SetShown(Host(), "RewardButton", hasVideo);
    // The video has priority, so the two buttons are never shown together.
    const bool hasSet = !hasVideo && offer_.beginnerItemSaleFlag == 1;
    SetShown(Host(), "BeginnerSetButton", hasSet);
    if (hasVideo || hasSet) FitCaption();
    if (story) SetColors(*story.title);
    ShowSale();
    if (reloadTask_.IsRunning()) reloadTask_.Stop();
    // A time sale brings its own end. For other sales, which show only in beforePoint, the
    // countdown from the home data is used. Without a sale, no reload is planned.
    if (offer_.timeSaleFlag || offer_.beforePoint > 0)
        reloadTask_ = Start(ReloadAfterSale(offer_.timeSaleFlag ? sale : HomeData().timeSaleCountdown));
    // Must stay last, since it may begin the chapter at once instead of leaving the panel to the
    // reader.
    ShowPlanOrBeginChapter();
}

void GstoryPopupContainer::SetButton(const char* name, const std::string& caption, bool isPossible) const {
    const Object& button = *Host().Child("Buttons")->Child(name);
    SetText(button, "Label", caption);
    button.Get<Button>()->SetEnabled(isPossible);
}

// Limits the caption's height so that it ends kGap above the button. The place of RewardButton is
// also used when the beginner set is shown instead.
void GstoryPopupContainer::FitCaption() const {
    const Object &caption = *Host().Child("Card/MessageLabel"), &button = *Host().Child("RewardButton");
    auto& label = *caption.Get<Label>();
    label.SetMaxLines(0);
    // The button's position is taken as its centre, the caption's as its top edge. With a button
    // at -100 that is 40 high, `top` is -80; a caption at 30 then gets 30 + 80 - 8 = 102 units.
    const float top = button.Position().y + button.Get<Widget>()->Size().y / 2;
    label.SetHeight(caption.Position().y - top - kGap);
}

// The plan's button is grey if the plan excludes the story. A tap then explains why.
void GstoryPopupContainer::SetColors(const MTitleDto& title) const {
    const Object& buttons = *Host().Child("Buttons");
    const Object& whole = *buttons.Child("StoryPurchaseButton");
    // The sale colour is used for both kinds of sale, as soon as there is a price before.
    ColorButton(whole, PriceBefore() > 0 ? kSale : title.bgColor4, title.textColor2);
    ColorButton(*buttons.Child("ChapterPurchaseButton"), title.bgColor4, title.textColor2);
    const bool isIncluded = offer_.noSubscriptionExchangeFlag != 1;
    ColorButton(*buttons.Child("MonthPurchaseButton"), isIncluded ? title.bgColor2 : kNotIncluded,
                isIncluded ? title.memberTextColor : kWhite);
    SetForegroundColor(*whole.Child("SaleObject"), {"AllLabel", "BeforePointLabel", "AfterPointLabel"},
                       title.textColor2);
    whole.Child("SaleObject/LineSprite")->Get<Widget>()->SetColor(title.textColor1);
    SetForegroundColor(Host(), {"RewardButton", "BeginnerSetButton"}, title.textColor1);
}

// A time sale has priority over other sales.
int GstoryPopupContainer::PriceBefore() const {
    // With saleBeforePoint 300 and beforePoint 250, a time sale gives 300. The callers take 0 to
    // mean that there is no sale.
    return offer_.timeSaleFlag ? offer_.saleBeforePoint : offer_.beforePoint;
}

void GstoryPopupContainer::ShowSale() const {
    const int before = PriceBefore();
    Object& button = *Host().Child("Buttons/StoryPurchaseButton");
    const Object& sale = *button.Child("SaleObject");
    // Must come before the SetShown() calls below: SaleObject still shows the state of the last
    // drawing. If it is visible but the new offer has no sale, the sale has just ended and the
    // normal price fades in.
    if (sale.IsShown() && before < 1) FadePriceIn(button);
    // Exactly one of the two is visible, the plain label or the sale with its old and new price.
    SetShown(button, "Label", before < 1);
    SetShown(button, "SaleObject", before > 0);
    SetText(sale, "BeforePointLabel", fmt::format(Message::TimeSaleBeforePoint, before));
    // The line through the old price is as wide as its text, so it can be measured only after the
    // text is set.
    sale.Child("LineSprite")
        ->Get<Widget>()
        ->SetWidth(sale.Child("BeforePointLabel")->Get<Label>()->TextSize().x);
    SetText(sale, "AfterPointLabel", fmt::format(Message::TimeSaleAfterPoint, offer_.point));
    // For other sales, the label gives the difference: 300 before and 240 now make 60.
    SetText(sale, "DiscountLabel",
            offer_.timeSaleFlag ? Message::TimeSaleLabel
                                : fmt::format(Message::SaleDiscountPoint, before - offer_.point));
}

void GstoryPopupContainer::ShowPlanOrBeginChapter() {
    SetShown(Host(), "Buttons/MonthPurchaseButton", !User().IsMember());
    // Arranges the buttons once it is settled which are visible. If it ran earlier, a button
    // hidden afterwards would leave a gap.
    Host().Child("Buttons")->Get<Grid>()->Reposition();
    // Members don't have to tap for a chapter that their plan includes. This also applies to
    // readers who have just subscribed in the shop, because VisitShop() reloads the offer and so
    // leads here again.
    if (User().IsMember() && offer_.memberFreeFlag == 1) OnFreeChapterButton();
}

Task<> GstoryPopupContainer::ReloadAfterSale(Countdown sale) {
    co_await UntilNextExpiry(*this, {sale});
    co_await ReloadOffer();
}

Task<> GstoryPopupContainer::ReloadOffer() {
    const auto offer = co_await StoryEndNextDetailDao::OfNextChapter(SessionData::Get<int>(GSTORY_ID));
    // If no offer arrives, the panel keeps showing the last one.
    if (offer) SetPanel(*offer);
}

void GstoryPopupContainer::OnStoryPurchaseButton() {
    StartOnce(Buy(StoryTap::ExchangeStory{offer_.gstoryId, ScenarioUnlockedByPlan()}));
}
void GstoryPopupContainer::OnChapterPurchaseButton() {
    StartOnce(Buy(StoryTap::Exchange{offer_.chapterExchangeItemId, ScenarioUnlockedByPlan()}));
}
void GstoryPopupContainer::OnFollowRewardPlayTexture() {
    StartOnce(Buy(StoryTap::WatchVideo{.isEnabled = true,
                                       .isChapterReward = offer_.chapterRewardFlag == 1,
                                       .exchangeItemId = offer_.chapterExchangeItemId,
                                       .scenarioId = offer_.scenarioId}));
}

// 0 stands for a chapter that the plan doesn't open for free. Both purchases pass this on with the
// action.
int GstoryPopupContainer::ScenarioUnlockedByPlan() const {
    return offer_.memberFreeFlag == 1 ? offer_.scenarioId : 0;
}

Task<> GstoryPopupContainer::Buy(StoryAction action) {
    // Asked before the action is moved away in the next line.
    const bool isWhole = std::holds_alternative<StoryTap::ExchangeStory>(action);
    const bool isBought = co_await BuyAndBegin(std::move(action), offer_.gstoryId, offer_.scenarioId);
    // The offer may be out of date after a failed purchase, so it is loaded again, with its prices
    // and buttons.
    if (!isBought) co_return co_await ReloadOffer();
    // Only the purchase of the whole story removes this entry. A chapter or a video leaves it in
    // place.
    if (isWhole) PrefsCustomData::Remove(PrefsDataKey::RECCOMEND_NOT_BUY_DATA, offer_.gstoryId);
}

void GstoryPopupContainer::OnMonthPurchaseButton() {
    if (offer_.noSubscriptionExchangeFlag == 1)
        CommonPopupManager::ShowSmallPopupMessage(Message::ShopNoSubscriptionExchange, {},
                                                  MessagePopup::DEFAULT_FONT_SIZE,
                                                  {Message::OK, CommonPopupManager::ClosePopup});
    else
        Start(VisitShop(Shop::TAB::SUBSCRIBE));
}

void GstoryPopupContainer::OnFollowBeginnerSetTexture() { Start(VisitShop(Shop::TAB::POINT)); }

Task<> GstoryPopupContainer::VisitShop(Shop::TAB tab) {
    co_await Shop::OpenAndWait(tab);
    // Reloads whatever the reader did in the shop, as the plan or the offer may have changed
    // there.
    co_await ReloadOffer();
}

void GstoryPopupContainer::OnFreeChapterButton() { BeginFromPanel(offer_.gstoryId, offer_.scenarioId); }

// OnFreeChapterButton() isn't registered: ShowPlanOrBeginChapter() calls it directly.
static const auto type =
    ComponentType<GstoryPopupContainer>("GstoryPopupContainer")
        .Method("OnStoryPurchaseButton", &GstoryPopupContainer::OnStoryPurchaseButton)
        .Method("OnChapterPurchaseButton", &GstoryPopupContainer::OnChapterPurchaseButton)
        .Method("OnMonthPurchaseButton", &GstoryPopupContainer::OnMonthPurchaseButton)
        .Method("OnFollowRewardPlayTexture", &GstoryPopupContainer::OnFollowRewardPlayTexture)
        .Method("OnFollowBeginnerSetTexture", &GstoryPopupContainer::OnFollowBeginnerSetTexture);
