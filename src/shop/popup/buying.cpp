// The shop popup's purchases: new ones, and earlier ones that haven't been delivered yet.
#include "shell/header/header_footer_panel.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shop/data/shop_dao.h"
#include "shop/plans/joining.h"
#include "shop/popup/shop_popup.h"
#include "shop/texts.h"
#include "shop/tickets/ticket_list.h"
#include "shop/tickets/ticket_notices.h"
#include "state/user/ticket_time.h"

using Purchases::Result;

namespace {

using Goods = ShopScreen::Goods;

// Returns nothing if the shop no longer lists the product.
std::optional<Goods> GoodsOf(const std::string& productId) {
    const auto has = [&](const auto& items) {
        return std::ranges::find(items, productId, &ShopItemDto::productId) != items.end();
    };
    const ShopDao& shop = ShopDao::Data();
    if (has(shop.pointItemList)) return Goods::Point;
    if (has(shop.heartItemList)) return Goods::Heart;
    if (has(shop.unlimitedTicketItemList)) return Goods::Ticket;
    if (has(shop.subscribeItemList)) return Goods::Plan;
    return std::nullopt;
}

bool IsDelivered(Result result) { return result == Result::NORMAL || result == Result::SUB_NORMAL; }

// A ticket starts when it is delivered, so it has to wait until a running one ends. But if the running ticket
// has the same length, it is the bought ticket itself: it was delivered, and only the reply was lost.
bool HasToWait(const std::string& productId) {
    const auto& tickets = ShopDao::Data().unlimitedTicketItemList;
    const auto ticket = std::ranges::find(tickets, productId, &ShopItemDto::productId);
    const auto& running = User().unlimitedTicketInfo;
    return ticket != tickets.end() && TicketTime::IsRunning(running) &&
           ticket->hours != running->limitTimeInterval;
}

const char* HadItText(Goods goods) {
    switch (goods) {
        case Goods::Point:
            return Message::ShopApiPointSubNormal;
        case Goods::Heart:
            return Message::ShopApiHeartSubNormal;
        case Goods::Ticket:
            return Message::ShopApiUnlimitedTicketSubNormal;
        default:
            return nullptr;
    }
}

}  // namespace

void ShopPopup::Buy(const ShopItemDto& item, Goods goods) { Start(BuyTask(item, goods)); }

Task<> ShopPopup::BuyTask(ShopItemDto item, Goods goods) {
    if (goods == Goods::Ticket) {
        if (!Checkout::CheckMonthlyLimit(item.price)) co_return;
        if (!co_await TicketNotices::AskBeforePurchase()) co_return;
    }
    const Result result = co_await Checkout::Buy(item.productId, item.price);
    co_await UpdateAfterPurchase(result, goods);
    const bool isPlan = goods == Goods::Plan && IsDelivered(result);
    if (isPlan) co_await Joining::ShowOutcome(*this, result);
    // Also reloads the month's total, which limits further purchases.
    if (IsDelivered(result)) co_await Refresh();
}

Task<> ShopPopup::UpdateAfterPurchase(Result result, std::optional<Goods> goods) {
    if (!IsDelivered(result)) co_return;
    if (auto* bars = Object::FindFirst<HeaderFooterPanel>()) bars->SetUnlimitedTicket();
    // Only one ticket can run at a time, so the others can't be bought now. The small shop has no tickets.
    const Object* tickets = scroll->Host().Child("TicketContainer");
    if (result == Result::NORMAL && goods == Goods::Ticket && tickets)
        tickets->Get<TicketList>()->DisableButtons();
    const char* text = goods && result == Result::SUB_NORMAL ? HadItText(*goods) : nullptr;
    if (text) co_await CommonPopupManager::Tell(text);
}

Task<> ShopPopup::DeliverPaidPurchases() {
    const ShopDao& shop = ShopDao::Data();
    std::vector<std::string> ids;
    const auto add = [&ids](const auto& items) {
        for (const ShopItemDto& item : items) ids.push_back(item.productId);
    };
    add(shop.pointItemList);
    add(shop.heartItemList);
    add(shop.unlimitedTicketItemList);
    std::vector<std::string> unfinished = co_await Purchases::FindUnfinished(std::move(ids));
    std::erase_if(unfinished, HasToWait);
    if (unfinished.empty()) co_return;
    co_await CommonPopupManager::Tell(Message::ShopResumePurchase);
    bool areAllDelivered = true;
    for (const std::string& id : unfinished) {
        const bool isDelivered = co_await DeliverPaidPurchase(id);
        areAllDelivered = areAllDelivered && isDelivered;
    }
    co_await Joining::RefreshUser();  // the purchases may include plans
    if (areAllDelivered) co_await CommonPopupManager::Tell(Message::ShopPocessComp);
    co_await Refresh();
}

Task<bool> ShopPopup::DeliverPaidPurchase(std::string productId) {
    const std::optional<Goods> goods = GoodsOf(productId);
    if (HasToWait(productId)) co_return false;  // another ticket has just started
    const bool begins = goods == Goods::Ticket && !TicketTime::IsRunning(User().unlimitedTicketInfo);
    // If the ticket doesn't start now, the shop asks again when it is next opened.
    if (begins && !co_await TicketNotices::AskBeforePurchase()) co_return false;
    const Result result = co_await Checkout::DeliverPaidPurchase(productId);
    co_await UpdateAfterPurchase(result, goods);
    if (result == Result::ERROR_RECEIPT) co_await CommonPopupManager::Tell(Message::ApiErrorPurchase);
    co_return IsDelivered(result);
}
