/*
 * Shows a story's sale with a running countdown and leads from there to the purchase. The popup is
 * either given a story's id and loads the sale itself, or gets a sale that OfferTimeSale has
 * already loaded. Both ways meet in SetPanel, which stores the state that the purchase uses later
 * and shows either the sale or the panel for a sale that is over. After a purchase, CloseCheck
 * goes on to the story's popup or, in landscape format, to its next chapter.
 */
#include "storydetail/sale/story_time_sale_popup.h"

#include "interfaces/coupons.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/user/user_dao.h"
#include "storydetail/exchange/item_ids.h"
#include "storydetail/rules/time_release.h"
#include "storydetail/texts.h"

using Type = StoryTimeSalePopup::LAYOUT_TYPE;

namespace {

constexpr float kFadeIn = 0.7f;  // seconds

}  // namespace

void StoryDetail::ShowTimeSale(int gstoryId) {
    CommonPopupManager::ShowPopup<StoryTimeSalePopup>(CairnConfig::POPUP_STORY_TIME_SALE)
        ->ShowStoryTimeSale(gstoryId, Type::normal);
}

void StoryDetail::ShowTimeSaleInLandscape(int gstoryId, Closed closed) {
    CommonPopupManager::ShowPopup<StoryTimeSalePopup>("Prefabs/Popup/StoryTimeSaleHorizontalPopup",
                                                      std::move(closed))
        ->ShowStoryTimeSale(gstoryId, Type::horizontal);
}

// Returns true only after a popup was shown and closed again, so the caller can tell whether the
// reader was interrupted.
Task<bool> StoryDetail::OfferTimeSale() {
    const auto sale = co_await TimeSaleDao::Using(0);
    // The sale is loaded before any popup exists, so nothing flashes up if there is no sale or it
    // has been shown before.
    if (!sale || sale->gstoryId == 0 || sale->isAutoViewFlag) co_return false;
    const CloseSignal closing;
    CommonPopupManager::ShowPopup<StoryTimeSalePopup>(CairnConfig::POPUP_STORY_TIME_SALE,
                                                      closing.AsCallback())
        ->OneShowTimeSale(*sale);
    // Sent while the popup is open, so that the server learns of it even if the reader never
    // closes the popup.
    co_await TimeSaleDao::SendParametersRequest(sale->gstoryId);
    co_await closing.Wait();
    co_return true;
}

void StoryTimeSalePopup::ShowStoryTimeSale(int gstory, LAYOUT_TYPE type) {
    layoutType_ = type;
    Start(Show(gstory));
}

// Leaves layoutType_ at its default, `normal`, so a purchase ends in the story's popup.
void StoryTimeSalePopup::OneShowTimeSale(const TimeSaleDto& sale) { SetPanel(sale); }

Task<> StoryTimeSalePopup::Show(int gstory) {
    const auto sale = co_await TimeSaleDao::Using(gstory);
    // A failed request closes the popup. A reply with a sale that can't be used goes to SetPanel,
    // which shows the closing panel instead.
    if (sale)
        SetPanel(*sale);
    else
        OnCloseButton();
}

void StoryTimeSalePopup::SetPanel(const TimeSaleDto& sale) {
    // Set before the checks and before FillSalePanel, which reads the price for gstoryId_.
    // Purchase and CloseCheck rely on it as well.
    gstoryId_ = sale.gstoryId;
    hasCoupons_ = !sale.couponInfoList.empty();
    const auto story = MasterDao::MGstoryDao()->GetAnyDto(gstoryId_);
    const Countdown left(sale.nowTime, sale.timeSaleLimit);
    // An unknown story or unusable times are treated like a sale that is over.
    if (!story || !left || left.IsOver()) return SetClosePanel();
    FillSalePanel(*story, sale);
    Start(CountDown(left));
}

void StoryTimeSalePopup::FillSalePanel(const MGstoryDto& story, const TimeSaleDto& sale) const {
    Object& panel = *Host().Child("SalePanel");
    // The price and the discount come from the user's data, not from the sale passed in.
    const int price = User().GetTimeSalePoint(gstoryId_);
    SetText(panel, "TitleLabel", fmt::format(Message::TimeSaleStoryName, sale.gstoryName));
    SetText(panel, "MessageLabel",
            fmt::format(Message::StoryClearPopupMessageTimeSale, story.baseExchangePoint, price));
    SetText(panel, "StoryPurchaseButton/Label",
            fmt::format(Message::StoryTimeSaleLabelPurchase, story.baseExchangePoint, price));
    SetText(panel, "DiscountRateBalloon/Label",
            fmt::format(Message::StoryTimeSaleDiscountRate, User().GetTimeSaleDiscountRate(gstoryId_)));
    SetShown(panel, "CouponBallon", hasCoupons_);
    // Without a title, the panel keeps its own colors.
    if (const auto title = MasterDao::MTitleDao()->GetDto(sale.titleId)) {
        panel.Child("TitleBackground")->Get<Widget>()->SetColor(title->bgColor1);
        SetForegroundColor(panel, {"TitleLabel", "MessageLabel", "EndLabel"}, title->textColor1);
    }
    panel.Child("StoryImage")->GetOrAdd<LazyLoadTexture>()->SetUrl(story.ImgUrl());
    // Shown last, when all texts and colors are in place.
    panel.SetShown(true);
}

Task<> StoryTimeSalePopup::CountDown(Countdown left) {
    const Ref<Label> label = Host().Child("SalePanel/TimeText")->Get<Label>();
    // The time is shown as it is, without words around it. When it is up, the sale panel gives way
    // while the popup stays open.
    co_await TimeRelease::CountDown(label, left, [](std::string time) { return time; });
    SetClosePanel();
}

void StoryTimeSalePopup::SetClosePanel() {
    SetShown(Host(), "SalePanel", false);
    Object& panel = *Host().Child("ClosePanel");
    // Shown before the fade, so that the panel also appears when the popup is busy and the fade is
    // left out.
    panel.SetShown(true);
    if (!IsBusy()) TweenAlpha::Begin(panel, 0, 1, {.duration = kFadeIn});
}

void StoryTimeSalePopup::OnStoryPurchaseButton() { StartOnce(Purchase()); }

Task<> StoryTimeSalePopup::Purchase() {
    StoryDetail::ExchangeItem item{.id = co_await ExchangeItemIds::OfStory(gstoryId_),
                                   .alternative = StoryDetail::ExchangeItem::Alternative::StoryTicket};
    // Without an item to buy, the popup simply stays open.
    if (item.id == 0) co_return;
    // Must be done before the coupon offer, which gets the same item as the exchange popup.
    if (const auto story = MasterDao::MGstoryDao()->GetAnyDto(gstoryId_))
        item.deliveryItemId = story->deliveryItemId;
    EventLogDao::SetExchageRoute(EventLogConfig::ROUTE_STORY_TIME_SALE_POPUP);
    // If the coupon offer returns true, it replaces the ordinary exchange, and the popup closes
    // even without a purchase. If it returns false, the reader goes on to the exchange below.
    if (hasCoupons_ && co_await Coupons::OfferForStory(gstoryId_, item))
        co_return User().isGstoryPurchase(gstoryId_) ? CloseCheck() : OnCloseButton();
    const CloseSignal closing;
    StoryDetail::ShowExchange(item, closing.AsCallback());
    co_await closing.Wait();
    // If the reader bought nothing, this has no effect, and they are back at the sale.
    CloseCheck();
}

void StoryTimeSalePopup::CloseCheck() {
    if (!User().isGstoryPurchase(gstoryId_)) return;
    // In landscape format the popup stays open while the next chapter begins, and ContinueReading
    // closes it only if that fails.
    if (layoutType_ == LAYOUT_TYPE::horizontal) {
        Start(ContinueReading());
        return;
    }
    // Closes this popup before the story's popup opens.
    OnCloseButton();
    StoryDetail::Show(gstoryId_, EventLogConfig::ROUTE_STORY_TIME_SALE_POPUP);
}

Task<> StoryTimeSalePopup::ContinueReading() {
    const bool goesOn =
        co_await StoryFlow::BeginNextChapter(gstoryId_, EventLogConfig::ROUTE_STORY_TIME_SALE_POPUP);
    if (!goesOn) OnCloseButton();
}

void StoryTimeSalePopup::OnCloseButton() { CommonPopupManager::Close(Host()); }

static const auto type = ComponentType<StoryTimeSalePopup>("StoryTimeSalePopup")
                             .Method("OnStoryPurchaseButton", &StoryTimeSalePopup::OnStoryPurchaseButton)
                             .Method("OnCloseButton", &StoryTimeSalePopup::OnCloseButton);
