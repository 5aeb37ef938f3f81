/*
 * Warns before a purchase and tells the reader when a ticket has ended. The end of a ticket that
 * was told is stored under the key for its kind, so the ticket stays news until the stored value
 * equals its limitTime. ShowExpired stores these values before it first waits, and telling turns
 * away other callers while its messages are open.
 */
#include "shop/tickets/ticket_notices.h"

#include "core/storage/tc_permanent_data.h"
#include "interfaces/shop.h"
#include "platform/run_state.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shop/texts.h"
#include "state/user/ticket_time.h"

namespace {

// Keys, one for each kind of ticket, under which the app stores when the last announced ticket ended.
constexpr char kBought[] = "ENDED_TICKET_TOLD", kBeginner[] = "ENDED_BEGINNER_TICKET_TOLD";
// Watches a token owned by the running ShowExpired, so it expires by itself however that coroutine
// ends.
RunState<std::weak_ptr<bool>> telling;  // valid while a message is open

template <class Ticket>
bool IsOver(const std::optional<Ticket>& ticket) {
    return ticket && ticket->ticketUseStatus == kTicketTimeOver;
}
template <class Ticket>
bool IsNews(const std::optional<Ticket>& ticket, const char* key) {
    // IsOver has to come first, because it also makes sure that there is a ticket to read
    // limitTime from. A later ticket of the same kind has another limitTime and is news again.
    return IsOver(ticket) && Tacet::TcPermanentData::GetData(key) != ticket->limitTime;
}

template <class Ticket>
std::string TextOf(const Ticket& ticket) {
    // The interval is in whole hours: 3 becomes "03:00:00".
    return fmt::format(Message::UnlimitedTicketTimeOverNotScriptMessage,
                       fmt::format("{:02}:00:00", ticket.limitTimeInterval), ticket.ticketName);
}

MessagePopup::Format Ok() { return {Message::OK, CommonPopupManager::ClosePopup}; }

Task<> Thank() { return CommonPopupManager::Tell(Message::UnlimitedTicketFinishMessage, Ok()); }

// Not a coroutine, so the popup opens at the call and the returned task only waits for the answer.
// Only the purchase button answers true; Cancel just closes the popup.
Task<bool> AskOverCaution() {
    const Choice<bool> isSure;
    // Delayed, because a ticket that is already paid starts at once.
    CommonPopupManager::ShowPopupMessage(
        Message::ShopUnlimitedTicketCaution, isSure.AsCallback(), MessagePopup::DEFAULT_FONT_SIZE,
        {Message::TimeSaleLabelPurchase, isSure.AnswerAction(true), Message::Cancel,
         CommonPopupManager::ClosePopup, MessagePopup::DelayedButton::Left});
    return isSure.Wait();
}

}  // namespace

Task<bool> TicketNotices::AskBeforePurchase() {
    const auto& running = User().usedBeginnerTicketData;
    if (TicketTime::IsRunning(running)) {
        co_await CommonPopupManager::Tell(Message::ShopUnlimitedTicketUsingNotice, Ok());
        co_return false;
    }
    // Without a valid beginner ticket there is nothing to warn about, so the purchase goes on
    // without a message.
    if (!User().beginnerTicketValidFlag) co_return true;
    co_return co_await AskOverCaution();
}

bool TicketNotices::HasExpiredTicket() {
    return IsNews(User().unlimitedTicketInfo, kBought) || IsNews(User().usedBeginnerTicketData, kBeginner);
}

// If both tickets have ended, both messages open, with the beginner's on top. If several screens open
// together, such as the home screen and a story's popup, only one of them shows the messages.
Task<bool> TicketNotices::ShowExpired(Frequency when) {
    // Comes before the check of telling, so the header is updated even for a caller that is turned
    // away.
    if (auto* bars = Object::FindFirst<HeaderFooterPanel>()) bars->SetUnlimitedTicket();
    if (!telling->expired()) co_return false;
    const auto turn = std::make_shared<bool>();
    // Nothing waits between the check and this line, so two waiting screens can't both take the
    // turn.
    telling = turn;
    const auto& bought = User().unlimitedTicketInfo;
    const auto& beginner = User().usedBeginnerTicketData;
    const bool isAlways = when == Frequency::Always;
    // Always repeats a message that was already told; otherwise the stored end decides. Both
    // decisions are made before SetData, which would turn IsNews false.
    const bool tellsOfBought = isAlways ? IsOver(bought) : IsNews(bought, kBought);
    const bool tellsOfBeginner = isAlways ? IsOver(beginner) : IsNews(beginner, kBeginner);
    if (tellsOfBought) Tacet::TcPermanentData::SetData(kBought, bought->limitTime);
    if (tellsOfBeginner) Tacet::TcPermanentData::SetData(kBeginner, beginner->limitTime);
    const Choice<bool> wantsMore;
    // Opened without waiting, so that the beginner's message can open on top; the answer is
    // collected further down.
    if (tellsOfBought)
        CommonPopupManager::ShowSmallPopupMessage(TextOf(*bought), wantsMore.AsCallback(),
                                                  MessagePopup::DEFAULT_FONT_SIZE,
                                                  {Message::MoreRead, wantsMore.AnswerAction(true),
                                                   Message::Finish, CommonPopupManager::ClosePopup});
    if (tellsOfBeginner) {
        co_await CommonPopupManager::Tell(TextOf(*beginner), Ok());
        co_await Thank();
    }
    if (!tellsOfBought) co_return false;
    const bool isWanted = co_await wantsMore.Wait();
    // A reader who wants more goes on without the thanks.
    if (!isWanted) co_await Thank();
    co_return isWanted;
}
