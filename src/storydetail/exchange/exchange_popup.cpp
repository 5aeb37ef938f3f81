/*
 * Runs the purchase of one item for points, from the offer to the result. The popup first loads
 * the item's name, price and state, then ChooseDisplayMode compares them with the reader's balance
 * and BuildDisplay shows the matching one of three areas. The two main buttons are shared between
 * offer and shortage, so their handlers go by displayMode_. A payment changes that mode and leads
 * back to BuildDisplay, while a payment without an answer loads the item anew. Visits to the shop
 * also end in a new choice of mode, unless the popup closes.
 */
#include "storydetail/exchange/exchange_popup.h"

#include "core/device/device_info.h"
#include "core/storage/session_data.h"
#include "interfaces/account.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "platform/ui/tap_delay.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/calls/spend.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/grow_sheet.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/membership.h"
#include "state/user/reader_events.h"
#include "state/user/ticket_time.h"
#include "storydetail/texts.h"

using namespace SessionDataKey;
using StoryDetail::ExchangeItem;

namespace {

constexpr float kFadeIn = 0.3f;                           // seconds
constexpr float kHeight = 324, kHeightWithBalloon = 360;  // units: height of the popup
// Objects below this y position, such as the close button, move with the popup's lower edge. In units.
constexpr float kCloseButton = -180;
// ShowArea shows the one area whose name it is given and hides the others, so a new area must be
// listed here too.
constexpr const char* kAreas[] = {"ExchangeContainer", "MessageContainer", "MessageFreeStoryContainer"};

std::string Points(int points) { return fmt::format(Message::ExchangePointText, points); }

// `rest`: the points that are left after the purchase. Without it, their row is hidden.
void FillAmounts(const Object& area, int price, std::optional<int> rest) {
    constexpr float kRow = 26;  // units
    Object& plate = *area.Child("Amounts");
    Object& rows = *plate.Child("Rows");
    // Without the last row the plate is 26 units lower than the rows, and the rows move down by
    // half of that, 13, to stay centred. The height is derived from the rows and not from the
    // plate itself, so repeated calls don't shrink it further.
    const float missing = rest ? 0 : kRow;
    plate.Get<Widget>()->SetHeight(rows.Get<Widget>()->Size().y - missing);
    rows.SetPosition(0, -missing / 2);
    SetText(rows, "ItemPoint", Points(price));
    SetText(rows, "OwnPoint", Points(User().TotalPoint()));
    SetText(rows, "DiffPoint", Points(rest.value_or(0)));
    for (const char* name : {"DiffPointLabel", "DiffPoint"}) SetShown(rows, name, rest.has_value());
}

// Counts the reader's plans and tickets that may open the item.
int CountPlansAndTickets(ExchangeItem::Alternative alternative) {
    using enum ExchangeItem::Alternative;
    if (alternative == None) return 0;
    const int fromPlan = alternative == Plan ? User().IsMember() : User().memberStoryTicket;
    // Both conditions count as 0 or 1 when they are added: a member with a running ticket gets 2
    // for the Plan alternative. Only a rise of this number matters to VisitShop, not its value.
    return fromPlan + TicketTime::CurrentCountdown().has_value();
}

// Used for the query, the purchase and the payment check, so that all three mean the same item,
// count and coupon. Count and coupon are left out when they aren't set.
Json::Object FieldsOf(const ExchangeItem& item) {
    Json::Object fields{{"m_exchange_item_id", item.id}};
    if (item.count > 0) fields["exchange_count"] = item.count;
    if (!item.couponId.empty()) fields["coupon_m_get_item_id"] = item.couponId;
    return fields;
}

// How to check whether the item was paid for if the reply is lost. Items that can be bought several times are
// checked by the reader's balance.
PaymentCheck ProofOf(const ExchangeItem& item, int price) {
    using enum PaymentCheck::Result;
    // The balance is captured when the check is built, which has to be before the payment; the
    // lambda reads the balance again when it runs.
    const auto find = [=, before = User().TotalPoint()](const Json::Value& data) {
        bool isExchanged = false;
        // Starts at the expected price, so that a reply without a price isn't taken for a price
        // change.
        int now = price;
        Json::Reader reply(data, "exchange item");
        reply.Needed("is_exchange", Json::Rule::AsFlag).Into(isExchanged);
        reply.Needed("exchange_point").Into(now);
        // For an item with a count, a flag that says "not exchanged" proves nothing yet, so the
        // balance decides. A set flag settles it for both kinds.
        const bool isBalanceNeeded = item.count > 0 && !isExchanged;
        const auto found = isBalanceNeeded ? PaymentCheck::CompareBalance(before, User().TotalPoint(), price)
                                           : PaymentCheck::PaidIf(isExchanged);
        // A changed price is reported only if nothing was paid: with an expected price of 300 and
        // a current one of 250, NotPaid becomes OtherPrice, but a payment that was found stays as
        // it is.
        return found == NotPaid && now != price ? OtherPrice : found;
    };
    return {CairnConfig::API_GET_EXCHANGE_ITEM, FieldsOf(item), find};
}

}  // namespace

void StoryDetail::ShowExchange(ExchangeItem item, Closed closed) {
    CommonPopupManager::ShowPopup<ExchangePopup>("Prefabs/Popup/ExchangePopup", std::move(closed))
        ->ShowPopupExchangeItem(std::move(item));
}

void ExchangePopup::ShowPopupExchangeItem(ExchangeItem item) {
    // The item must be stored before the task starts, as the task builds its request from item_.
    item_ = std::move(item);
    Start(ShowTask());
}

Task<> ExchangePopup::ShowTask() {
    // Hides all areas while the item loads, so that neither the prefab's contents nor an earlier
    // offer can be seen or tapped in the meantime.
    for (const char* area : kAreas) SetShown(Host(), area, false);
    const bool isKnown = co_await LoadItem();
    if (isKnown)
        BuildDisplay();
    else
        CommonPopupManager::Close(Host());
}

// Reads straight into the popup's fields. The result is false without a reply or when a needed
// field can't be read, and ShowTask then closes the popup instead of offering a purchase without a
// known price.
Task<bool> ExchangePopup::LoadItem() {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_EXCHANGE_ITEM, FieldsOf(item_));
    if (!data) co_return false;
    Json::Reader reply(*data, "exchange item");
    reply.Needed("item_name").Into(itemName_);
    reply.Needed("exchange_point").Into(exchangePoint_);
    reply.Needed("is_exchange", Json::Rule::AsFlag).Into(exchangeFlag_);
    co_return reply.Ok();
}

void ExchangePopup::OnLeftButton() {
    // In a shortage this button leads to the plans in the shop; otherwise it buys the item.
    if (displayMode_ == DISPLAY_MODE::SHORT)
        VisitShop(Shop::TAB::SUBSCRIBE);
    else
        StartOnce(Exchange());
}

void ExchangePopup::OnRightButton() {
    if (displayMode_ == DISPLAY_MODE::SHORT)
        VisitShop(Shop::TAB::POINT);
    else
        OnCloseButton();
}

// If the reader returns with a plan or a ticket that may open the item, the popup closes, and the screen
// below shows whether it is open.
void ExchangePopup::VisitShop(Shop::TAB tab) {
    // The count is taken before the shop opens and compared on return. If it went from 0 to 1, the
    // popup closes, except when the new plan leads to the FREESTORY message, which has to be shown
    // here.
    Shop::Open(tab, [this, before = CountPlansAndTickets(item_.alternative)] {
        const bool mayBeOpen = CountPlansAndTickets(item_.alternative) > before;
        if (mayBeOpen && ChooseDisplayMode() != DISPLAY_MODE::FREESTORY)
            CommonPopupManager::Close(Host());
        else
            BuildDisplay();
    });
}

Task<> ExchangePopup::Exchange() {
    const PostalAddress address =
        co_await AddressInputManager::AskBeforePurchase(item_.deliveryItemId, &Host());
    // Without an address the purchase ends before anything is sent, and the offer stays as it is.
    if (!address) co_return;
    const bool isAnswered = co_await Pay(*address);
    if (isAnswered)
        BuildDisplay();
    else
        co_await ShowTask();  // asks again, as the price may have changed
}

Task<bool> ExchangePopup::Pay(Json::Object address) {
    Json::Object fields = FieldsOf(item_);
    fields["push_notification_setting_flag"] = DeviceInfo::PushNotificationSettings() ? "1" : "0";
    fields["route"] = SessionData::Get<std::string>(EVENT_LOG_EXCHANGE_ROUTE);
    // Remembered before the payment, to tell afterwards whether the purchase list has grown.
    const std::size_t stories = User().purchaseGstoryList.Ids().size();
    // ProofOf is evaluated before the request goes out, so it captures the balance from before the
    // payment.
    const Payment paid = co_await CommonWebRequest::Spend(CairnConfig::API_POST_EXCHANGE_ITEM,
                                                          std::move(fields), ProofOf(item_, exchangePoint_));
    if (!paid) co_return false;
    // Set first, because a payment can be confirmed without reply data; COMPLETE then stands and
    // ReadResult, with its logging, is skipped. With data, ReadResult sets the mode again.
    displayMode_ = DISPLAY_MODE::COMPLETE;
    if (paid.data) ReadResult(*paid.data);
    // If nothing was bought, the delivery address isn't sent.
    if (displayMode_ != DISPLAY_MODE::COMPLETE) co_return true;
    item_.isBought.Set(true);
    homeNotices->BookshelfNewFlag = true;
    // When a whole story was added to the reader's purchases, this event has already been sent.
    if (User().purchaseGstoryList.Ids().size() == stories) readerEvents->storyAdded.Fire();
    co_await AddressInputManager::Using(std::move(address));
    co_return true;
}

void ExchangePopup::ReadResult(const Json::Value& data) {
    // Stays false if the reply lacks the result, which then counts as FAILED.
    bool isExchanged = false;
    Json::Reader reply(data, "exchange");
    reply.Needed("exchange_result", Json::Rule::AsFlag).Into(isExchanged);
    tickets_.ReadFrom(data);
    displayMode_ = isExchanged ? DISPLAY_MODE::COMPLETE : DISPLAY_MODE::FAILED;
    if (isExchanged) LogPurchase();
}

void ExchangePopup::LogPurchase() {
    // Route 0 means that no route was noted, and the tap log is skipped. The exchange event below
    // is sent in either case.
    if (const int route = SessionData::Get<int>(TAPLOG_BUY_ROUTE); route != 0) {
        const std::string line =
            fmt::format(Message::TapBuyRouteExchangePoint, route, item_.id, exchangePoint_);
        Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG));
    }
    using enum EventLogDao::EXCHANGE_TYPE;
    Start(EventLogDao::SendExchangeEvent(item_.id, exchangePoint_, itemName_,
                                         item_.couponId.empty() ? point : coupon));
}

ExchangePopup::DISPLAY_MODE ExchangePopup::ChooseDisplayMode() const {
    using enum DISPLAY_MODE;
    // Only NORMAL and SHORT are decided anew, since the balance can change in the shop. The other
    // modes are final for this popup: after COMPLETE, a lower balance can't turn the message into
    // a shortage.
    if (displayMode_ != NORMAL && displayMode_ != SHORT) return displayMode_;
    if (exchangeFlag_) return EXCHANGED;
    // Having exactly the price is enough: at a price of 300, a balance of 300 gives NORMAL and 299
    // gives SHORT or FREESTORY.
    if (User().TotalPoint() >= exchangePoint_) return NORMAL;
    // Instead of the shortage, a reader with a plan of at least one month is offered the scenario
    // that the plan opens, if the item has one.
    return item_.planScenarioId != 0 && Membership::NormalPlanMonths() >= 1 ? FREESTORY : SHORT;
}

void ExchangePopup::BuildDisplay() {
    // Stored before anything is shown, because the button handlers depend on it.
    displayMode_ = ChooseDisplayMode();
    switch (displayMode_) {
        case DISPLAY_MODE::NORMAL:
            return ShowOffer();
        case DISPLAY_MODE::SHORT:
            return ShowShortage();
        case DISPLAY_MODE::COMPLETE:
            return ShowMessage(fmt::format(Message::ExchangeComplete, User().TotalPoint()),
                               item_.deliveryItemId > 0 ? Message::ExchangeDeliveryItem : "");
        case DISPLAY_MODE::FAILED:
            return ShowMessage(Message::ExchangeFailed);
        case DISPLAY_MODE::EXCHANGED:
            return ShowMessage(Message::ExchangeExchanged);
        case DISPLAY_MODE::FREESTORY:
            return ShowArea("MessageFreeStoryContainer");
    }
}

void ExchangePopup::ShowOffer() {
    const Object& area = *Host().Child("ExchangeContainer");
    SetText(area, "MessageLabel", fmt::format(Message::ExchangeItemText, itemName_));
    // Can't be negative, as NORMAL is chosen only when the balance covers the price: 500 points
    // and a price of 300 leave 200.
    FillAmounts(area, exchangePoint_, User().TotalPoint() - exchangePoint_);
    SetShown(area, "LeftButton", true);
    // ShowShortage may have disabled these.
    area.Child("LeftButton")->Get<Button>()->SetEnabled(true);
    area.Child("LeftButton")->Get<TapDelay>()->SetEnabled(true);
    SetText(area, "LeftButton/Label", Message::Yes);
    SetText(area, "RightButton/Label", Message::Close);
    // An empty text hides the balloon that ShowShortage may have left, and ShowArea then picks the
    // lower height.
    SetTextOrHide(area, "SaleObject", "");
    ShowArea("ExchangeContainer");
}

void ExchangePopup::ShowShortage() {
    const Object& area = *Host().Child("ExchangeContainer");
    SetText(area, "MessageLabel", Message::ExchangeShort);
    FillAmounts(area, exchangePoint_, std::nullopt);
    // A reader who has this plan already sees it named on a disabled left button and gets no
    // balloon; buying points on the right remains possible.
    const bool hasPlan = Membership::HasCustomPlan();
    SetShown(area, "LeftButton", true);
    area.Child("LeftButton")->Get<Button>()->SetEnabled(!hasPlan);
    area.Child("LeftButton")->Get<TapDelay>()->SetEnabled(false);  // it only opens the shop
    SetText(area, "LeftButton/Label",
            hasPlan ? Message::ShopSubscriptionMember : Message::SubscribeButtonText);
    SetText(area, "RightButton/Label", Message::PointPurchaseButtonText);
    SetTextOrHide(area, "SaleObject", hasPlan ? "" : Message::PointSubscriptionAppealText);
    ShowArea("ExchangeContainer");
}

void ExchangePopup::ShowMessage(const std::string& text, const char* notice) {
    SetText(*Host().Child("MessageContainer"), "MessageLabel", text);
    SetText(*Host().Child("MessageContainer"), "NoticeLabel", notice);
    ShowArea("MessageContainer");
}

void ExchangePopup::ShowArea(const char* name) {
    for (const char* area : kAreas) SetShown(Host(), area, std::string_view(area) == name);
    TweenAlpha::Begin(*Host().Child(name), 0, 1, {.duration = kFadeIn});
    const bool hasBalloon = Host().Child("ExchangeContainer/SaleObject")->IsActive();
    const float height = hasBalloon ? kHeightWithBalloon : kHeight;
    // Passes the difference from the present height: 36 when going from 324 to 360, and 0 when the
    // height stays the same.
    GrowSheet(Host(), kCloseButton, height - Get<Widget>()->Size().y);
    // Keeps the lower edge in its place: a screen in landscape format has no room below the close button.
    Host().SetPosition(0, (height - kHeight) / 2);
}

void ExchangePopup::OnCloseButton() {
    // Ignores the tap while the popup is busy, so that it can't be closed in the middle of a
    // purchase.
    if (IsBusy()) return;
    // The popup is passed as a parameter and not captured, since the coroutine keeps its
    // parameters but not the lambda's captures. The Ref is checked after the wait because the
    // popup may be gone by then.
    const auto close = [](Ref<ExchangePopup> popup) -> Task<> {
        co_await popup->tickets_.Announce();
        if (popup) CommonPopupManager::Close(popup->Host());
    };
    Start(close(this));
}

void ExchangePopup::OnOkStoryButton() {
    CommonPopupManager::Close(Host());
    // The story comes from the session and only the scenario from the item. FREESTORY is chosen
    // only with a planScenarioId other than 0, so there is one to start.
    StoryFlow::Begin({.gstoryId = SessionData::Get<int>(GSTORY_ID),
                      .scenarioId = item_.planScenarioId,
                      .route = EventLogConfig::ROUTE_EXCHANGE_POPUP});
}

static const auto type = ComponentType<ExchangePopup>("ExchangePopup")
                             .Method("OnLeftButton", &ExchangePopup::OnLeftButton)
                             .Method("OnRightButton", &ExchangePopup::OnRightButton)
                             .Method("OnCloseButton", &ExchangePopup::OnCloseButton)
                             .Method("OnOkStoryButton", &ExchangePopup::OnOkStoryButton);
