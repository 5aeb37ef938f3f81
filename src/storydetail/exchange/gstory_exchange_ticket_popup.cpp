/*
 * Spends one of a member's tickets on a story and tells the reader how it went. A tap checks the
 * plan and the tickets, asks for an address, sends the request and turns the reply into a status
 * that ShowResult acts on. Vote tickets from the reply are kept in tickets_ until the popup
 * closes, when Close announces them. SetData has to run first, since the later steps use its story
 * and item.
 */
#include "storydetail/exchange/gstory_exchange_ticket_popup.h"

#include "core/device/device_info.h"
#include "core/storage/session_data.h"
#include "interfaces/account.h"
#include "interfaces/shop.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/calls/spend.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/membership.h"
#include "state/user/reader_events.h"
#include "storydetail/texts.h"

using namespace SessionDataKey;

void GstoryExchangeTicketPopup::SetData(int gstoryId, StoryDetail::ExchangeItem item) {
    gstoryId_ = gstoryId;
    item_ = std::move(item);
    gstoryDto_ = MasterDao::MGstoryDao()->GetAnyDto(gstoryId);
    ::SetText(Host(), "StoryTitleLabel",
              fmt::format(Message::ExchangeGstoryName, gstoryDto_ ? gstoryDto_->name : ""));
    SetText();
}

// Separate from SetData because the count is shown again after each paid request. The calls inside
// need the leading colons, since this method hides the global function of the same name.
void GstoryExchangeTicketPopup::SetText() {
    ::SetText(Host(), "TicketLabel",
              fmt::format(Message::ExchangeGstoryTicketCount, User().memberStoryTicket));
}

// The plan is checked before the tickets, so a reader with neither is sent to the shop and doesn't
// see the message about the limit.
void GstoryExchangeTicketPopup::OnExchangeButton() {
    if (Membership::NormalPlanMonths() < 1)
        Shop::Open(Shop::TAB::SUBSCRIBE);
    else if (User().memberStoryTicket < 1)
        CommonPopupManager::ShowSmallPopupMessage(Message::ExchangeGstoryUseTicketLimit);
    else
        StartOnce(UseTicket());
}

Task<> GstoryExchangeTicketPopup::UseTicket() {
    const PostalAddress address =
        co_await AddressInputManager::AskBeforePurchase(item_.deliveryItemId, &Host());
    // Without an address the exchange ends here, before a request is sent.
    if (address) co_await ExecTicketUseApi(*address);
}

Task<> GstoryExchangeTicketPopup::ExecTicketUseApi(Json::Object address) {
    Json::Object fields{
        {"m_gstory_id", gstoryId_},
        {"push_notification_setting_flag", DeviceInfo::PushNotificationSettings() ? "1" : "0"},
        {"route", SessionData::Get<std::string>(EVENT_LOG_EXCHANGE_ROUTE)}};
    const Payment paid = co_await CommonWebRequest::Spend(CairnConfig::API_POST_TICKET_USE, std::move(fields),
                                                          PaymentCheck::ByStory(gstoryId_));
    if (!paid) co_return;
    // A payment without data counts as kUsedBefore: the reader has the story, but there is no
    // reply to read. With data, the status stays kUnknown unless the reply supplies one.
    int status = paid.data ? kUnknown : kUsedBefore;
    if (paid.data) {
        tickets_.ReadFrom(*paid.data);
        Json::Reader(*paid.data, "ticket_use").Needed("status").Into(status);
    }
    co_await ShowResult(status, std::move(address));
    SetText();
    // After kLimit or kNotForMembers the popup stays open, unless the reader owns the story
    // anyway.
    if (User().isGstoryPurchase(gstoryId_)) co_await Close();
}

// Only kUsed is logged as a purchase, but kUsedBefore also marks the item as bought and keeps the
// address. kUnknown shows nothing.
Task<> GstoryExchangeTicketPopup::ShowResult(int status, Json::Object address) {
    if (status == kUsed) LogPurchase();
    if (status == kUsed || status == kUsedBefore) {
        // Set before the popup closes, because callers read it after that.
        item_.isBought.Set(true);
        co_await AddressInputManager::Using(std::move(address));  // only if the reader gets the story
        if (status == kUsed)
            homeNotices->BookshelfNewFlag = true;
        else
            // The reply doesn't list the story as new, so this event hasn't been sent yet.
            readerEvents->storyAdded.Fire();
        std::string text = fmt::format(Message::ExchangeGstoryUseTicketSuccess, User().memberStoryTicket);
        if (item_.deliveryItemId > 0) text = text + "\n\n" + Message::ExchangeTicketDeliveryItem;
        co_await CommonPopupManager::Tell(text);
    } else if (status == kLimit) {
        CommonPopupManager::ShowSmallPopupMessage(Message::ExchangeGstoryUseTicketLimit);
    } else if (status == kNotForMembers) {
        CommonPopupManager::ShowSmallPopupMessage(Message::ShopNoSubscriptionExchange, {},
                                                  MessagePopup::DEFAULT_FONT_SIZE,
                                                  {Message::OK, CommonPopupManager::ClosePopup});
    }
}

void GstoryExchangeTicketPopup::LogPurchase() {
    // Route 0 means that no route is stored, so the tap line is skipped. The exchange event below
    // is sent either way. Both calls are started without waiting, so they don't delay the result.
    if (const int route = SessionData::Get<int>(TAPLOG_BUY_ROUTE); route != 0) {
        const std::string line = fmt::format(Message::TapBuyRouteExchangeTicket, route, gstoryId_);
        Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG));
    }
    Start(EventLogDao::SendExchangeEvent(gstoryId_, 0, gstoryDto_ ? gstoryDto_->name : "",
                                         EventLogDao::EXCHANGE_TYPE::ticket));
}

Task<> GstoryExchangeTicketPopup::Close() {
    // The popup waits here until the message about vote tickets is closed. Without tickets this
    // returns at once.
    co_await tickets_.Announce();
    CommonPopupManager::Close(Host());
}

void GstoryExchangeTicketPopup::OnCloseButton() {
    // Taps are ignored while the popup is busy, so it isn't closed in the middle of an exchange.
    if (!IsBusy()) Start(Close());
}

static const auto type = ComponentType<GstoryExchangeTicketPopup>("GstoryExchangeTicketPopup")
                             .Method("OnExchangeButton", &GstoryExchangeTicketPopup::OnExchangeButton)
                             .Method("OnCloseButton", &GstoryExchangeTicketPopup::OnCloseButton);
