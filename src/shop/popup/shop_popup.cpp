/*
 * Opens the shop's popup and runs it from the first load until it closes. Creation sets up the
 * tabs and starts ShowTask, which loads the data, starts a loop that reloads it when offers
 * change, and then enters the history or the shop. The shop's steps run one after the other: age
 * check, ended tickets, undelivered purchases, guide. The session's SHOP_POPUP_TAB carries the
 * wanted tab from Shop::Open to the new popup, so it has to be stored before the popup is created.
 */
#include "shop/popup/shop_popup.h"

#include "core/storage/session_data.h"
#include "interfaces/shop.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/calls/refresh_user.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/is_leaving_screen.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/set_resolution.h"
#include "shell/widgets/fill.h"
#include "shop/checkout/age_verify.h"
#include "shop/data/shop_dao.h"
#include "shop/history/history_list.h"
#include "shop/packs/prices.h"
#include "shop/popup/passport_banner.h"
#include "shop/popup/shop_header.h"
#include "shop/popup/shop_list.h"
#include "state/user/reader_events.h"
#include "state/user/server_clock.h"
#include "state/user/ticket_time.h"

namespace {

using Shop::TAB;

constexpr float kFade = 0.3f;  // seconds

template <class Item>
void AddIds(const std::vector<Item>& items, std::vector<std::string>& ids) {
    for (const ShopItemDto& item : items) ids.push_back(item.productId);
}

// Counts the reader's plans that have ended, and the offer for the first month if it has ended. As on the
// server, a plan still counts as running in the second in which it ends.
std::ptrdiff_t CountEnded() {
    const ShopDao& shop = ShopDao::Data();
    const auto hasEnded = [](const std::string& date) {
        const auto end = Dates::Parse(date);
        // A date that can't be parsed counts as not ended, so it never causes a reload.
        return end && *end < ServerClock::Now();
    };
    const auto& offer = shop.subscribeBeginnerItemInfo;
    return std::ranges::count_if(shop.userSubscribeInfo, hasEnded, &HeldPlanDto::endDate) +
           (offer && hasEnded(offer->endTime) ? 1 : 0);
}

std::string Month() { return Dates::Format("{0}", ServerClock::Now()); }
bool HasTicket() { return TicketTime::IsRunning(User().unlimitedTicketInfo); }

// Waits until the shop has to be reloaded: when a plan or the offer for its first month ends, when a ticket
// ends (while it runs, the shop sells no other), or when a new month begins (the spending limit is monthly).
Task<> UntilOffersChange() {
    const std::string month = Month();
    const std::ptrdiff_t ended = CountEnded();
    bool hadTicket = HasTicket();
    // Plans that had ended before are part of `ended`, so they don't trigger a reload again. If 1
    // had ended at the start, a count of 2 ends the wait; a lower count after a reload doesn't.
    while (Month() == month && CountEnded() <= ended) {
        co_await NextFrame{};
        const bool hasTicket = HasTicket();
        if (hadTicket && !hasTicket) co_return;
        hadTicket = hasTicket;  // a ticket may have been bought
    }
}

}  // namespace

void Shop::Open(TAB tab, std::function<void()> closed) {
    SessionData::Set(SessionDataKey::SHOP_POPUP_TAB, tab);
    CommonPopupManager::ShowPopup(SetResolution::IsScreenPortrait() ? "Prefabs/Popup/Shop/ShopPopup"
                                                                    : "Prefabs/Popup/Shop/ShopSmallPopup",
                                  std::move(closed));
}

Task<> Shop::OpenAndWait(TAB tab) {
    const CloseSignal closing;
    Open(tab, closing.AsCallback());
    co_await closing.Wait();
}

Task<> Shop::OpenForNewTicket() {
    if (IsLeavingScreen()) co_return;  // the next screen calls this again
    // Because the check above returns before this line, the flag is still in the session when the
    // next screen asks for it.
    if (SessionData::Take(SessionDataKey::FINISH_UNLIMITED_TICKET))
        co_await OpenAndWait(TAB::UNLIMITED_TICKET);
}

void ShopPopup::OnCreate() {
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, EventLogDao::CurrentScreenName(),
                                     "ShopPopup"));
    SetTabs();
    if (!isSmall) {
        SetHistoryTabs();
        ShowPassportBanner(Contents());
    }
    Start(ShowTask());
}

void ShopPopup::SetTabs() {
    tabs->SetScroll(scroll);
    const std::tuple<TAB, const char*, const char*> all[] = {
        {TAB::POINT, "PointTab", "PointContainer"},
        {TAB::SUBSCRIBE, "SubscribeTab", "SubscribeContainer"},
        {TAB::HEART, "HeartTab", "HeartContainer"},
        {TAB::UNLIMITED_TICKET, "UnlimitedTicketTab", "TicketContainer"}};
    for (const auto& [id, button, name] : all) {
        Object* list = scroll->Host().Child(name);
        // A layout may lack a list, as the small shop lacks the tickets. Its tab is then left out.
        if (!list) continue;
        tabs->AddTab({static_cast<int>(id), tabs->Host().Child(button), list});
    }
    tabs->Host().Child("SubscribeTab")->Get<Button>()->tap.Add(this, [this] { HidePlansMark(); });
    if (!isSmall)
        tabs->Host().Child("UnlimitedTicketTab")->Get<Button>()->tap.Add(this, [this] {
            StartOnce(ShowTicketGuide());
        });
}

void ShopPopup::SetHistoryTabs() {
    historyTabs->SetScroll(historyScroll);
    const std::pair<const char*, const char*> all[] = {
        {"PointHistoryTab", "PointHistoryContainer"},
        {"SubscribeHistoryTab", "SubscribeHistoryContainer"},
        {"HeartHistoryTab", "HeartHistoryContainer"},
        {"UnlimitedTicketHistoryTab", "UnlimitedTicketHistoryContainer"}};
    for (const auto& [button, name] : all) {
        auto* list = historyScroll->Host().Child(name)->Get<HistoryList>();
        const auto load = [list = Ref<HistoryList>(list)] { return list->Load(); };
        // The list's kind is also the id of its tab. Refresh relies on this to find the open
        // history.
        historyTabs->AddTab(
            {static_cast<int>(list->kind), historyTabs->Host().Child(button), &list->Host(), load});
    }
}

Task<> ShopPopup::ShowTask() {
    // Nothing is shown before this, because the lists and the header are filled from the loaded
    // data.
    co_await Load();
    // Runs beside the steps below, so the offers stay current even while one of those waits for
    // the reader.
    Start(KeepUpToDate());
    const TAB tab = SessionData::Get(SessionDataKey::SHOP_POPUP_TAB, TAB::POINT);
    // The history opens without the age check. OnChangeButton makes up for it when the reader
    // first goes to the shop.
    if (!isSmall && tab == TAB::HISTORY) {
        FadeInContents();
        ShowShopOrHistory(true);
        co_return;
    }
    co_await EnterShop();
}

Task<> ShopPopup::EnterShop() {
    // Set before the first wait: from now on OnChangeButton just switches the view and doesn't
    // start this task a second time.
    hasBegunAgeCheck_ = true;
    const bool mayBuy = co_await Host().Child("AgeVerify")->Get<AgeVerify>()->Check();
    if (!mayBuy) {
        co_await CloseWhenInFront();
        co_return;
    }
    FadeInContents();
    if (!isSmall) ShowShopOrHistory(false);
    const TAB tab = SessionData::Get(SessionDataKey::SHOP_POPUP_TAB, TAB::POINT);
    tabs->Choose(static_cast<int>(tab));
    if (tab == TAB::SUBSCRIBE) HidePlansMark();
    const bool isReplaced = co_await TellOfEndedTickets();
    // This popup has closed and a new one has opened, which goes through the remaining steps
    // itself.
    if (isReplaced) co_return;
    co_await DeliverPaidPurchases();
    co_await ShowGuide();
}

void ShopPopup::FadeInContents() {
    // Contents that are already visible don't fade in again. OnChangeButton hides them before the
    // age check, so they do fade in after it.
    if (Contents().IsShown()) return;
    Contents().SetShown(true);
    TweenAlpha::Begin(Contents(), 0, 1, {.duration = kFade});
    SetShown(Host(), "CloseButton", true);
}

void ShopPopup::ShowShopOrHistory(bool isHistory) {
    isInHistory_ = isHistory;
    // The parts have different types, and a braced list in a loop needs a single one, hence the
    // casts to Component.
    for (Component* part : {static_cast<Component*>(tabs.Get()), static_cast<Component*>(scroll.Get())})
        part->Host().SetShown(!isHistory);
    for (Component* part :
         {static_cast<Component*>(historyTabs.Get()), static_cast<Component*>(historyScroll.Get())})
        part->Host().SetShown(isHistory);
    const Object& header = Contents().First<ShopHeader>()->Host();
    SetText(header, "Title", isHistory ? "履歴" : "ショップ");
    SetText(header, "ChangeButton/Label", isHistory ? "ショップ" : "履歴");
    // Chooses a tab only the first time. Later the history returns with the tab that the reader
    // left open.
    if (isHistory && !historyTabs->Chosen())
        historyTabs->Choose(static_cast<int>(SessionData::Get(SessionDataKey::SHOP_POPUP_TAB, TAB::HISTORY)));
}

void ShopPopup::OnChangeButton() {
    if (!isInHistory_) return ShowShopOrHistory(true);
    // The stored tab may be HISTORY, for which SetTabs adds no tab. EnterShop reads the value
    // again and chooses a tab by it.
    SessionData::Set(SessionDataKey::SHOP_POPUP_TAB, TAB::POINT);
    if (hasBegunAgeCheck_) return ShowShopOrHistory(false);
    // Hides the history and the close button during the age check. FadeInContents brings both back
    // if the reader may buy; otherwise the popup closes.
    Contents().SetShown(false);
    SetShown(Host(), "CloseButton", false);
    Start(EnterShop());
}

// Also updates a shop below this one: a web page that the reader has opened there can open the shop again.
Task<> ShopPopup::Load() const {
    // The order matters: the product ids for the prices come from the shop's data, and the lists
    // are rebuilt when both are there.
    co_await ShopDao::Using();
    const ShopDao& shop = ShopDao::Data();
    std::vector<std::string> ids;
    AddIds(shop.pointItemList, ids);
    AddIds(shop.subscribeItemList, ids);
    AddIds(shop.heartItemList, ids);
    if (!isSmall) AddIds(shop.unlimitedTicketItemList, ids);
    co_await Prices::Load(std::move(ids));
    for (ShopPopup* popup : Host().Parent()->All<ShopPopup>(SearchScope::All)) popup->ShowLoadedData();
}

void ShopPopup::ShowLoadedData() {
    Contents().First<ShopHeader>()->ShowPlans();
    ShowTabMarks();
    for (ShopList* list : scroll->Host().All<ShopList>(SearchScope::All)) list->Rebuild();
}

// Reloads everything: a purchase may have changed any list, and the open history.
Task<> ShopPopup::Refresh() {
    co_await Load();
    // Without a chosen tab no history has been opened yet, so there is none to reload.
    if (isSmall || !historyTabs->Chosen()) co_return;
    for (HistoryList* list : historyScroll->Host().All<HistoryList>(SearchScope::All))
        if (static_cast<int>(list->kind) == *historyTabs->Chosen()) co_return co_await list->Load();
}

Task<> ShopPopup::KeepUpToDate() {
    for (;;) {
        // Each round takes a new starting point, so the change that ended the last wait doesn't
        // end the next one at once.
        co_await UntilOffersChange();
        // Comes before the reload because the ticket and the number of plan months are read from
        // the user's data and not from the shop's.
        co_await CommonWebRequest::RefreshUserInBackground();
        co_await Refresh();
        const bool isReplaced = co_await TellOfEndedTickets();
        if (isReplaced) co_return;
    }
}

// After a ticket has been bought in this popup, its ticket buttons stay disabled, so the next ticket needs a
// new popup. The small shop sells no tickets.
Task<bool> ShopPopup::TellOfEndedTickets() {
    const bool wantsTicket = !isSmall && co_await TicketNotices::ShowExpired();
    if (!wantsTicket) co_return false;
    // Has to be taken before this popup closes. Handed to the new popup, the callback runs when
    // that one closes, so a caller in OpenAndWait goes on waiting through the change.
    auto closed = CommonPopupManager::TakeCloseCallback(Host());
    co_await CloseWhenInFront();
    Shop::Open(TAB::UNLIMITED_TICKET, std::move(closed));
    co_return true;
}

void ShopPopup::ShowPlans() {
    // Not awaited: the tab changes at once, and its list is rebuilt when the new data arrives.
    Start(Refresh());
    tabs->Choose(static_cast<int>(TAB::SUBSCRIBE));
}

// Waits until no other popup covers this one: only the top popup can be closed.
Task<> ShopPopup::CloseWhenInFront() {
    co_await Until([this] { return CommonPopupManager::IsInFront(Host()); });
    OnCloseButton();
}

void ShopPopup::OnCloseButton() {
    // A second tap during the fade must not get further, as ClosePopup names no popup and could
    // close the one below.
    if (std::exchange(isClose_, true)) return;
    CommonPopupManager::ClosePopup();
    StopAllTasks();  // nothing may open while the popup fades out
    auto* bars = Object::FindFirst<HeaderFooterPanel>();
    if (bars && !isSmall) bars->ShowUnlitedTicketTutorial();
}

// Updates the number of voting tickets, because the purchases may include some.
void ShopPopup::OnDestroy() { readerEvents->voteTicketsAdded.Fire(); }

void ShopPopup::OnShopDetailButton() { CommonPopupManager::ShowPopup(CairnConfig::POPUP_SHOP_DETAIL); }

// These strings are the names used outside the code, and they can differ from the member's name,
// as "small" does for isSmall. Renaming a member needs no new string.
static const auto type = ComponentType<ShopPopup>("ShopPopup")
                             .Field("small", &ShopPopup::isSmall)
                             .Field("tabs", &ShopPopup::tabs)
                             .Field("scroll", &ShopPopup::scroll)
                             .Field("historyTabs", &ShopPopup::historyTabs)
                             .Field("historyScroll", &ShopPopup::historyScroll)
                             .Method("OnChangeButton", &ShopPopup::OnChangeButton)
                             .Method("OnShopDetailButton", &ShopPopup::OnShopDetailButton)
                             .Method("OnCloseButton", &ShopPopup::OnCloseButton);
