// Explains the shop at the reader's first visit.
#include "core/storage/session_data.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "shop/data/shop_dao.h"
#include "shop/popup/shop_popup.h"
#include "shop/texts.h"
#include "state/master/function_dao.h"
#include "state/user/user_dao.h"

// The button callbacks write to `isRead`, a local of this coroutine that lives on while it waits.
// A tap on any button of the page ends the wait.
Task<> ShopPopup::ShowFirstGuidePage() {
    Object& page = *Host().Child("Guide");
    const bool hasBonus = FunctionDao::Singleton().isEnableNewSubscription();
    SetShown(page, "Sheet/Rows/Plans", hasBonus);
    SetShown(page, "Sheet/Rows/OldPlan", !hasBonus);
    SetShown(page, "Sheet/Rows/Tickets", !isSmall);
    bool isRead = false;
    for (Button* button : page.All<Button>(SearchScope::All)) button->tap.Set([&isRead] { isRead = true; });
    page.SetShown(true);
    // The rows for plans and tickets depend on the shop, so the table is laid out again to close
    // the gaps of hidden ones.
    page.First<Table>()->Reposition();
    co_await Until([&isRead] { return isRead; });
    page.SetShown(false);
}

// Shows the page first, then points at the tabs. TutorialUpdateDao is called only after both, so a
// guide that is cut short by closing the popup doesn't get that far.
Task<> ShopPopup::ShowGuide() {
    if (!User().GetDtoTutorialDisplay(PurchasePopupFirstTime, 0)) co_return;
    co_await ShowFirstGuidePage();
    const Ref<Object> strip = &tabs->Host().First<Widget>()->Host();
    const std::vector<Tutorial::Step> steps(1, {Message::TutorialMessage8, strip});
    co_await Tutorial::Explain(&Contents(), steps);
    co_await TutorialUpdateDao::Using(PurchasePopupFirstTime, true, 0);
    const std::string& page = ShopDao::Data().subscribeAppealUrl;
    if (page.empty() || SessionData::Get<bool>(SessionDataKey::SUBSCRIPTION_POPUP_FLAG_HOME)) co_return;
    WebPages::Open(page);
    SessionData::Set(SessionDataKey::SUBSCRIPTION_POPUP_FLAG_SHOP, true);
}

Task<> ShopPopup::ShowTicketGuide() {
    if (!User().GetDtoTutorialDisplay(UnlimitedTicketFirstTime, 0)) co_return;
    // With no tickets on sale the wait below would never end, because no row would ever appear.
    if (ShopDao::Data().unlimitedTicketItemList.empty()) co_return;
    const Object& rows = *scroll->Host().Child("TicketContainer/Rows");
    // The rows may not be there yet when the tab is tapped. Both steps point at the first row, and
    // front() needs at least one.
    co_await Until([&rows] { return rows.IsActive() && rows.ChildCount() > 0; });
    std::vector<Tutorial::Step> steps;
    steps.push_back({Message::TutorialMessage17, rows.Children().front()});
    steps.push_back({Message::TutorialMessage18, rows.Children().front()->Child("info")});
    co_await Tutorial::Explain(&Contents(), steps);
    co_await TutorialUpdateDao::Using(UnlimitedTicketFirstTime, true, 0);
}
