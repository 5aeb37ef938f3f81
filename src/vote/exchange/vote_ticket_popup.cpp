/*
 * Runs the exchange of hearts for vote tickets, from loading the rate to booking the result. Open
 * starts LoadExchangeRate, which either closes the popup or calls Fill to show the amounts. The
 * exchange button then leads to VisitShop if hearts are short, or to Exchange, which confirms and
 * calls Pay. The rate comes from voteTicketCheck and the ticket count from voteHome, so both must
 * be current before Fill runs.
 */
#include "vote/exchange/vote_ticket_popup.h"

#include "core/json/field.h"
#include "interfaces/shop.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "platform/ui/controls/input_field.h"
#include "shared/home/vote_event_texts.h"
#include "shell/calls/spend.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"
#include "vote/data/vote_home_dao.h"
#include "vote/exchange/vote_ticket_check_dao.h"
#include "vote/texts.h"

namespace {

// `text` is a format string chosen at run time, and it is used once for each of the two balances.
void ShowRow(const Object& row, const char* text, int now, int after) {
    SetText(row, "BeforeLabel", fmt::format(fmt::runtime(text), now));
    SetText(row, "AfterLabel", fmt::format(fmt::runtime(text), after));
}

// Shows the event's own header picture, if it has one.
void ShowHeader(Object& header) {
    const auto& images = voteHome->images;
    header.SetShown(images && !images->ticketExchangeHeaderImage.empty());
    if (!header.IsShown()) return;
    FadeInPicture(header,
                  voteHome->PictureUrl(MasterDao::KEY::m_vote_image, images->ticketExchangeHeaderImage));
}

}  // namespace

void VoteTicketPopup::Open(int voteId, std::function<void()> changed, std::function<void()> closed) {
    auto* popup = CommonPopupManager::ShowPopup<VoteTicketPopup>(
        "Prefabs/Popup/VoteEvent/VoteTicketExchangePopup", std::move(closed));
    // Set the fields before starting the task, because LoadExchangeRate reads voteId_ at once.
    popup->voteId_ = voteId;
    popup->getTicketCallBack_ = std::move(changed);
    popup->StartOnce(popup->LoadExchangeRate());
}

Task<> VoteTicketPopup::OfferExchange(int voteId) {
    const std::string question = fmt::format(Message::VoteStatusGoTicketExchange, voteEventTexts->ticket);
    const bool isWanted = co_await CommonPopupManager::Ask(question, Message::Yes, Message::No);
    if (!isWanted) co_return;
    // Lives in this coroutine until the popup's closing callback has fired, so the caller resumes
    // only then.
    const CloseSignal closing;
    Open(voteId, {}, closing.AsCallback());
    co_await closing.Wait();
}

Task<> VoteTicketPopup::LoadExchangeRate() {
    // Hides the panel while loading, so that no outdated rate can be seen or used.
    SetShown(Host(), "Panel", false);
    const bool isAnswered = co_await VoteTicketCheckDao::Using(voteId_);
    // The rate decides, not the success of the call: if the call fails but an earlier one loaded
    // this vote's rate, the popup still opens. The message appears only when an answer came
    // without a usable rate.
    if (voteTicketCheck->ticketExchangeRatio < 1) {
        if (isAnswered) co_await CommonPopupManager::Tell(Message::VoteLoadFailed);
        CommonPopupManager::Close(Host());
        co_return;
    }
    Fill();
    SetShown(Host(), "Panel", true);
}

void VoteTicketPopup::Fill() {
    const Object& panel = *Host().Child("Panel");
    const VoteTicketCheckDao& check = *voteTicketCheck;
    const std::string ticket = voteEventTexts->ticket;
    SetText(panel, "TitleLabel", fmt::format(Message::VoteTicketName, check.name));
    SetText(panel, "Label", Message::VoteTicketLabel);
    SetText(panel, "SubLabel", fmt::format(Message::VoteTicketSubLabel, ticket, check.ticketExchangeRatio));
    SetText(panel, "Point/Title", Message::VoteTicketExchangeHeart);
    SetText(panel, "Ticket/Title", fmt::format(Message::VoteTicketExchangeTicket, ticket));
    if (!check.imageFileName.empty())
        FadeInPicture(*panel.Child("ImageTexture"), MasterDao::SetPathUrl(check.imageFileName),
                      panel.Child("Own"));
    ShowHeader(*panel.Child("Header"));
    // Overwrites whatever was typed, so each Fill starts again from one heart. SetExchangeAfter
    // reads this field and has to come after it.
    panel.First<InputField>()->SetText(std::to_string(FIRST_VALUE));
    SetExchangeAfter();
}

int VoteTicketPopup::EnteredHearts() const {
    // Text that isn't a number gives 0, and so does a negative entry such as -5.
    return std::max(0, ParseNumber<int>(Host().First<InputField>()->Text()).value_or(0));
}

void VoteTicketPopup::SetExchangeAfter() {
    const Object& panel = *Host().Child("Panel");
    const int typed = EnteredHearts(), hearts = User().Heart();
    // With 5 hearts, 30 tickets and a rate of 10, typing 2 shows 5 to 3 hearts and 30 to 50
    // tickets. Typing 6 hides the heart row, whose result would be -1, and shows the shortage text
    // instead.
    const bool isShort = typed > hearts;
    SetShown(panel, "Point", !isShort);
    SetText(panel, "ShortageInfoLabel", isShort ? Message::VoteTicketShortageLabel : "");
    ShowRow(*panel.Child("Point"), Message::VoteTicketExchangeHeartLabel, hearts, hearts - typed);
    ShowRow(*panel.Child("Ticket"), Message::VoteTicketExchangeTicketLabel, voteHome->totalTicketCount,
            voteHome->totalTicketCount + typed * voteTicketCheck->ticketExchangeRatio);
}

void VoteTicketPopup::OnExchangeButton() {
    const int hearts = EnteredHearts();
    // Zero also stands for an unreadable entry, so both get the same message. Spending exactly all
    // hearts is still an exchange; only more than that leads to the shop.
    if (hearts == 0)
        CommonPopupManager::ShowSmallPopupMessage(Message::VoteTicketInputError);
    else
        StartOnce(hearts > User().Heart() ? VisitShop() : Exchange(hearts));
}

Task<> VoteTicketPopup::VisitShop() {
    const bool isWanted =
        co_await CommonPopupManager::Ask(Message::VoteTicketShortageLabel, Message::Shop, Message::Close);
    // Waits for the shop to finish. The popup then closes whether or not the reader went there.
    if (isWanted) co_await Shop::OpenAndWait(Shop::TAB::HEART);
    CommonPopupManager::Close(Host());
}

Task<> VoteTicketPopup::Exchange(int hearts) {
    // Fixed before the question, so the amounts that the reader confirms are the ones sent and
    // later reported: 3 hearts at a rate of 10 make 30 tickets.
    const int tickets = hearts * voteTicketCheck->ticketExchangeRatio;
    const std::string amounts =
        fmt::format(Message::VoteTicketConfirmLabel, hearts, voteEventTexts->ticket, tickets);
    const std::string question = amounts + "\n" + Message::VoteTicketConfirmSubLabel;
    const bool isSure = co_await CommonPopupManager::Ask(question, Message::Yes, Message::No,
                                                         MessagePopup::DelayedButton::Left);
    if (isSure) {
        const bool isPaid = co_await Pay(hearts, tickets);
        // Leaves without the Fill below, because LoadExchangeRate either fills the panel itself or
        // closes the popup.
        if (!isPaid) co_return co_await LoadExchangeRate();  // the rate may have changed
        const std::string result = amounts + "\n" + Message::VoteTicketSubMessage;
        co_await CommonPopupManager::Tell(result, {Message::Close, CommonPopupManager::ClosePopup});
        // Runs after the result message, when Pay has already updated the ticket count that the
        // callback may want to show.
        if (getTicketCallBack_) getTicketCallBack_();
    }
    // Reached after a refusal as well as after an exchange; either way the entry returns to one
    // heart.
    Fill();
}

Task<bool> VoteTicketPopup::Pay(int hearts, int tickets) {
    // The payment check is built as an argument here, so it remembers the ticket count from before
    // the spending.
    const Payment paid = co_await CommonWebRequest::Spend(
        CairnConfig::API_USE_VOTE_TICKET_EXCHANGE,
        {{"vote_id", voteId_}, {"use_heart", hearts}, {"get_ticket", tickets}},
        VoteHomeDao::TicketPaymentCheck(tickets, voteId_));
    if (!paid) co_return false;
    int& total = voteHome->totalTicketCount;
    // Adds the tickets locally first, since a payment can count as made without reply data. If the
    // reply holds a count, that wins: 30 plus 20 gives 50, but an after_count of 55 leaves 55.
    total += tickets;
    if (paid.data) Json::Reader(*paid.data, "tickets").Optional("after_count").Into(total);
    co_return true;
}

void VoteTicketPopup::OnCloseButton() {
    // Ignored while the popup is busy, so that an exchange under way keeps the popup it reports
    // to.
    if (!IsBusy()) CommonPopupManager::Close(Host());
}

// SetExchangeAfter is registered too, so the balances can be refreshed without Fill resetting the
// entry.
static const auto type = ComponentType<VoteTicketPopup>("VoteTicketPopup")
                             .Method("OnExchangeButton", &VoteTicketPopup::OnExchangeButton)
                             .Method("OnCloseButton", &VoteTicketPopup::OnCloseButton)
                             .Method("SetExchangeAfter", &VoteTicketPopup::SetExchangeAfter);
