/*
 * Sends a vote once the reader confirms it, and turns the server's answer into the next step.
 * OnSendButton starts SendAndShowAnswer, which hands the answer from SendVote to ShowResult. The
 * character's name, the group and the rate come from the shared `voteSelection` and the tickets
 * owned from `voteHome`, so both must be loaded before the popup opens.
 */
#include "vote/popup/vote_confirm_popup.h"

#include "platform/scene/component_types.h"
#include "shared/home/vote_event_texts.h"
#include "shell/calls/spend.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "vote/data/vote_home_dao.h"
#include "vote/exchange/vote_ticket_popup.h"
#include "vote/popup/vote_thanks_popup.h"
#include "vote/popup/vote_widgets.h"
#include "vote/texts.h"

// Not a coroutine: the popup is shown and filled during the call, and the returned task waits for
// it to close.
Task<> VoteConfirmPopup::ShowConfirmPopup(int charaId, int voteId, int ticketCount) {
    const CloseSignal closing;
    auto* popup = CommonPopupManager::ShowPopup<VoteConfirmPopup>("Prefabs/Popup/VoteEvent/VoteConfirmPopup",
                                                                  closing.AsCallback());
    popup->voteCharaId_ = charaId;
    popup->voteId_ = voteId;
    popup->ticketCount_ = ticketCount;
    popup->SetLayout();
    return closing.Wait();
}

void VoteConfirmPopup::SetLayout() {
    const VoteEventTexts& texts = *voteEventTexts;
    VoteWidgets::ShowRankingName(Host(), *Host().Child("SendButton"));
    VoteWidgets::ShowVotes(Host(), ticketCount_);
    SetText(Host(), "CharaName", fmt::format(Message::VoteConfirmPopupCharaName, voteSelection->charaName));
    SetText(Host(), "NeedTicket",
            fmt::format(Message::VoteConfirmPopupNeedTicket, texts.ticket,
                        VoteWidgets::FormatNumber(ticketCount_)));
    SetText(Host(), "OwnTicket",
            fmt::format(Message::VoteCommonTicketItemLabel, texts.ticket,
                        VoteWidgets::FormatNumber(voteHome->totalTicketCount)));
    SetText(Host(), "Message", fmt::format(Message::VoteConfirmMessage, texts.confirm));
    SetText(Host(), "SendButton/Label", texts.vote);
    // Unlocks the send button. SetLayout therefore also has to run after an attempt that leaves
    // the popup open for another try.
    isDone_ = false;
}

void VoteConfirmPopup::OnSendButton() {
    // The exchange sets the flag and returns its old value, so a second tap during sending starts
    // nothing. After a success the flag stays set.
    if (!std::exchange(isDone_, true)) sendTask_ = Start(SendAndShowAnswer());
}

Task<> VoteConfirmPopup::SendAndShowAnswer() {
    const std::optional<Answer> answer = co_await SendVote();
    if (answer) {
        co_await ShowResult(*answer);
        co_return;
    }
    // Reload the number of votes for each ticket: the server refuses a vote if that has changed.
    const int group = voteSelection->groupId;
    co_await VoteSelectNumberDao::Using(voteId_, voteCharaId_, group);
    SetLayout();
}

bool VoteConfirmPopup::Answer::Read(const Json::Value& data) {
    Json::Reader reply(data, "vote");
    // Without a status the answer is useless, so Ok fails and SendVote returns nothing. A missing
    // `need_ticket` leaves the count that SendVote filled in.
    reply.Needed("vote_status").Into(status);
    reply.Optional("need_ticket").Into(needTicket);
    return reply.Ok();
}

Task<std::optional<VoteConfirmPopup::Answer>> VoteConfirmPopup::SendVote() {
    // The rate goes along so that the server can compare it with its own. The payment check is
    // given the change in tickets, so the count is negative: -5 for a vote with 5 tickets.
    const Payment paid =
        co_await CommonWebRequest::Spend(CairnConfig::API_POST_VOTE_TICKET,
                                         {{"vote_id", voteId_},
                                          {"vote_chara_id", voteCharaId_},
                                          {"group_id", voteSelection->groupId},
                                          {"use_ticket", ticketCount_},
                                          {"rate", VotesPerTicket(voteSelection->feverOdds)}},
                                         VoteHomeDao::TicketPaymentCheck(-ticketCount_, voteId_));
    if (!paid) co_return std::nullopt;
    // Assumes success at the price that was asked. If the payment went through but its reply was
    // lost, this stands as the answer: 5 tickets sent count as 5 tickets spent.
    Answer answer{Success, ticketCount_};
    const bool isReplyLost = !paid.data;
    // The order matters: `paid.data` may be read only if the reply isn't lost.
    if (isReplyLost || answer.Read(*paid.data)) co_return answer;
    co_await CommonPopupManager::Tell(Message::VoteLoadFailed);
    co_return std::nullopt;
}

Task<> VoteConfirmPopup::ShowResult(Answer answer) {
    switch (answer.status) {
        case Insufficient:
            // The exchange can change the number of tickets owned, so the popup is filled again
            // and can send again.
            co_await VoteTicketPopup::OfferExchange(voteId_);
            SetLayout();
            break;
        case Success:
            // Must come before Close, which ends the wait in VotePopup::OpenNextPopup; that then
            // shows this total. With 30 tickets and 5 needed, it shows 25.
            voteHome->totalTicketCount -= answer.needTicket;
            CommonPopupManager::Close(Host());
            VoteThanksPopup::Open();
            break;
        case NotVote:
            // The leading colons are needed: inside this class, VoteStatus means the enum of
            // server answers.
            VoteWidgets::LeaveClosedVote(::VoteStatus::Over);
            break;
        case NotPost:
            VoteWidgets::LeaveClosedVote(::VoteStatus::RankingOnly);
            break;
        default:
            break;
    }
}

void VoteConfirmPopup::OnCloseButton() {
    // The running task still uses this popup's members, so the button can't close it until the
    // task has ended. ShowResult closes the popup directly, without this check.
    if (!sendTask_.IsRunning()) CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<VoteConfirmPopup>("VoteConfirmPopup")
                             .Method("OnSendButton", &VoteConfirmPopup::OnSendButton)
                             .Method("OnCloseButton", &VoteConfirmPopup::OnCloseButton);
