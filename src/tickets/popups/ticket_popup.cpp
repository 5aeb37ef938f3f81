#include "tickets/popups/ticket_popup.h"

#include "interfaces/shop.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/ticket_time.h"
#include "state/user/user_dao.h"

namespace {

// Tells the reader that the ticket has ended. Runs on the screen, because the popup is already closed.
Task<> TellOfTheEnd() {
    const bool wantsMore = co_await TicketNotices::ShowExpired();
    if (wantsMore) Shop::Open(Shop::TAB::UNLIMITED_TICKET);
}

}  // namespace

Task<bool> TicketPopup::ShowTicket() {
    auto* bars = Object::FindFirst<HeaderFooterPanel>();
    if (bars) bars->SetUnlimitedTicket();
    const auto& ticket = User().unlimitedTicketInfo;
    if (ticket && ticket->ticketUseStatus == kTicketTimeOver) {
        Component& screen = bars ? static_cast<Component&>(*bars) : *Object::FindFirst<UIRoot>();
        for (TicketPopup* popup : Host().Parent()->All<TicketPopup>(SearchScope::All))
            CommonPopupManager::Close(popup->Host());
        screen.Start(TellOfTheEnd());
        co_return false;
    }
    SetShown(Host(), "Sheet", true);
    SetText(Sheet(), "Ticket/TicketName", ticket ? ticket->ticketName : "");
    if (TicketTime::IsRunning(ticket)) timeLeft_ = TicketTime::CountdownOf(*ticket);
    co_return true;
}

// Closes the popup if its ticket has ended and another popup is in front.
void TicketPopup::OnUpdate() {
    if (timeLeft_.IsOver() && !CommonPopupManager::IsInFront(Host())) CommonPopupManager::Close(Host());
    SetText(Sheet(), "Ticket/Time",
            HoursText(Message::UnlimitedTicketCountDown, std::max<std::int64_t>(0, timeLeft_.SecondsLeft())));
}
