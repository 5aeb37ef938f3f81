/*
 * Lets the reader choose how many tickets to spend on a character, then leads to the confirmation
 * or to the ticket exchange. The choice is kept in `range_`, and PostTicketCalculation turns it
 * into the real number, `useTicket_`. After either path OpenNextPopup fills the popup again, since
 * the shared ticket total in `voteHome` may have changed. `voteSelection` must hold the character
 * before Open is called.
 */
#include "vote/popup/vote_popup.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/centered_list.h"
#include "shared/home/vote_event_texts.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "vote/data/vote_home_dao.h"
#include "vote/exchange/vote_ticket_popup.h"
#include "vote/popup/vote_confirm_popup.h"
#include "vote/popup/vote_widgets.h"
#include "vote/texts.h"

void VotePopup::Open(int charaId, int voteId, std::function<void()> changed) {
    // ListTicketCounts takes the first element of this list, so an empty list must not get past
    // here.
    if (voteSelection->ticketRangeList.empty()) {
        CommonPopupManager::ShowSmallPopupMessage(Message::VoteLoadFailed);
        return;
    }
    auto* popup = CommonPopupManager::ShowPopup<VotePopup>("Prefabs/Popup/VoteEvent/VotePopup");
    popup->useTicketCallBack_ = std::move(changed);
    popup->ShowPopup(charaId, voteId);
}

void VotePopup::ShowPopup(int charaId, int voteId) {
    voteCharaId_ = charaId;
    voteId_ = voteId;
    const auto& selection = *voteSelection;
    VoteWidgets::ShowRankingName(Host(), *Host().Child("SendButton"));
    SetText(Host(), "Name", selection.charaName);
    SetText(Host(), "Title", selection.charaTitle);
    FadeInPicture(*Host().Child("IconBack/Icon"),
                  selection.PictureUrl(MasterDao::KEY::m_vote_chara, selection.charaImageFileName));
    SetText(Host(), "TicketItemLabel",
            fmt::format(Message::VoteCommonTicketItemLabel, voteEventTexts->ticket,
                        VoteWidgets::FormatNumber(voteHome->totalTicketCount)));
    SetText(Host(), "SendButton/Label", voteEventTexts->vote);
    // The list is built on the first call only. Later calls would add every entry again and undo
    // the reader's choice.
    if (!range_) ListTicketCounts();
    PostTicketCalculation();
}

// Lists the numbers of tickets by size. The first number in the server's order is chosen at first.
void VotePopup::ListTicketCounts() {
    // A copy, so that sorting leaves the server's order in `voteSelection` as it is.
    std::vector<int> ranges = voteSelection->ticketRangeList;
    // Must be read before sorting. For 10, 0, 1 from the server, 10 is chosen at first, while the
    // list shows "all", 1, 10.
    range_ = ranges.front();
    std::ranges::sort(ranges);
    const Object& list = *Host().Child("RangeList/Frame/ScrollView");
    for (const int range : ranges) {
        Object& entry = *list.First<Template>()->Make(list.Child("Grid"));
        // OnTapDrumRoll looks up the chosen entry by this name.
        entry.SetName(std::to_string(range));
        SetText(entry, "Label", range == 0 ? Message::VotePopupRangeAllLabel : std::to_string(range));
        entry.Get<Button>()->tap.Add([this, range] { OnTapRange(range); });
    }
    list.Child("Grid")->Get<Grid>()->Reposition();
}

void VotePopup::OnTapRange(int range) {
    range_ = range;
    PostTicketCalculation();
    OnCloseDrumroll();
}

// Needs a value in `range_`, so ListTicketCounts has to run first. "All" is worked out anew on
// each call: with 12 tickets `useTicket_` is 12, and once they are spent it is 0.
void VotePopup::PostTicketCalculation() {
    const int range = *range_;
    useTicket_ = range == 0 ? voteHome->totalTicketCount : range;
    SetText(Host(), "DrumRoll/Label", range == 0 ? Message::VotePopupRangeAllLabel : std::to_string(range));
    VoteWidgets::ShowVotes(Host(), useTicket_);
}

void VotePopup::OnTapDrumRoll() {
    SetShown(Host(), "RangeList", true);
    const Object& list = *Host().Child("RangeList/Frame/ScrollView");
    list.Get<CenteredList>()->CenterOn(*list.Child("Grid")->Child(std::to_string(*range_)));
}
void VotePopup::OnCloseDrumroll() { SetShown(Host(), "RangeList", false); }

void VotePopup::OnSendButton() { StartOnce(OpenNextPopup()); }

Task<> VotePopup::OpenNextPopup() {
    // Zero means that "all" was chosen and the reader has no tickets. It needs its own test,
    // because a total of 0 is not less than 0.
    if (useTicket_ == 0 || voteHome->totalTicketCount < useTicket_)
        co_await VoteTicketPopup::OfferExchange(voteId_);
    else
        co_await VoteConfirmPopup::ShowConfirmPopup(voteCharaId_, voteId_, useTicket_);
    // Runs after both paths, even if the reader turned back without voting or exchanging, so the
    // callback must not take it as proof of a vote.
    if (useTicketCallBack_) useTicketCallBack_();
    // Shows the new total and recalculates "all", while keeping the chosen entry.
    ShowPopup(voteCharaId_, voteId_);
}

static const auto type = ComponentType<VotePopup>("VotePopup")
                             .Method("OnSendButton", &VotePopup::OnSendButton)
                             .Method("OnTapDrumRoll", &VotePopup::OnTapDrumRoll)
                             .Method("OnCloseDrumroll", &VotePopup::OnCloseDrumroll);
