/*
 * Tells readers about tickets around a purchase and after a ticket has ended. For each of the two
 * kinds, the end time of the last ticket reported is kept in permanent data. IsNews compares it
 * with the user's current ticket, and News also updates it, so the same end isn't reported twice.
 */
#include "shop/ticket_notices.h"

#include "core/storage/tc_permanent_data.h"
#include "shell/popups/closing.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shop/texts.h"
#include "state/user/ticket_time.h"

namespace {

// When the last ticket ended of which the reader has been told, by its kind.
constexpr char kBought[] = "ENDED_TICKET_TOLD", kBeginner[] = "ENDED_BEGINNER_TICKET_TOLD";

// A later ticket of the same kind has another limitTime, so its end is news again.
template <class Ticket>
bool IsNews(const std::optional<Ticket>& ticket, const char* key) {
    return ticket && ticket->ticketUseStatus == kTicketTimeOver &&
           Tacet::TcPermanentData::GetData(key) != ticket->limitTime;
}

// The text, if the ticket's end is news.
template <class Ticket>
std::string News(const std::optional<Ticket>& ticket, const char* key) {
    if (!IsNews(ticket, key)) return "";
    // Stored before any popup opens, so the notice doesn't come again even if the reader leaves
    // before closing it.
    Tacet::TcPermanentData::SetData(key, ticket->limitTime);
    // The interval is in whole hours: 3 becomes "03:00:00".
    return fmt::format(Message::UnlimitedTicketTimeOverNotScriptMessage,
                       fmt::format("{:02}:00:00", ticket->limitTimeInterval), ticket->ticketName);
}

MessagePopup::Format Ok() { return {Message::OK, CommonPopupManager::ClosePopup}; }

Task<bool> AskOverCaution() {
    const Choice<bool> isSure;
    CommonPopupManager::ShowPopupMessage(Message::ShopUnlimitedTicketCaution, isSure.Note(),
                                         MessagePopup::DEFAULT_FONT_SIZE,
                                         {Message::TimeSaleLabelPurchase, isSure.Close(true), Message::Cancel,
                                          CommonPopupManager::ClosePopup});
    return isSure.Wait();
}

}  // namespace

Task<bool> TicketNotices::AskBeforePurchase() {
    const auto& running = User().usedBeginnerTicketData;
    if (TicketTime::IsRunning(running)) {
        co_await CommonPopupManager::Tell(Message::ShopUnlimitedTicketUsingNotice, Ok());
        co_return false;
    }
    // Without an unused free ticket there is nothing to warn of, and the purchase goes ahead
    // without a question.
    if (!User().beginnerTicketValidFlag) co_return true;
    co_return co_await AskOverCaution();
}

// Only compares and stores nothing, so it can be called repeatedly without using up the news.
bool TicketNotices::HasNews() {
    return IsNews(User().unlimitedTicketInfo, kBought) || IsNews(User().usedBeginnerTicketData, kBeginner);
}

Task<bool> TicketNotices::TellOfEnded() {
    // Both texts are fetched before the first popup, which marks both ends as told at once.
    const std::string bought = News(User().unlimitedTicketInfo, kBought);
    const std::string beginner = News(User().usedBeginnerTicketData, kBeginner);
    bool wantsMore = false;
    if (!bought.empty()) {
        wantsMore = co_await CommonPopupManager::Ask(bought, Message::MoreRead, Message::Finish);
    }
    if (!beginner.empty()) co_await CommonPopupManager::Tell(beginner, Ok());
    const bool isOver = !bought.empty() || !beginner.empty();
    // Only the notice for the first kind offers more reading. If just a beginner ticket has ended,
    // wantsMore stays false and this closing message follows.
    if (isOver && !wantsMore) co_await CommonPopupManager::Tell(Message::UnlimitedTicketFinishMessage, Ok());
    co_return wantsMore;
}
