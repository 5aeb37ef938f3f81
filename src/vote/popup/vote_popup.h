// Popup to choose the number of tickets for a character. Load the character first:
//
//     const bool isKnown = co_await VoteSelectNumberDao::Using(voteId, charaId, groupId);
//     if (isKnown) VotePopup::Open(charaId, voteId, [this] { ShowTicketCount(); });
#pragma once

#include "platform/ui/ui.h"

class VotePopup : public Component {
public:
    // `changed` runs when the number of the reader's tickets may have changed.
    static void Open(int charaId, int voteId, std::function<void()> changed = {});

    void ShowPopup(int charaId, int voteId);  // fills the popup, also after each vote

    void OnSendButton();   // asks for confirmation, then sends the vote
    void OnTapDrumRoll();  // opens the list for choosing how many tickets to use
    void OnCloseDrumroll();

private:
    void ListTicketCounts();
    void OnTapRange(int range);    // `range`: the chosen number of tickets; 0: all
    void PostTicketCalculation();  // shows the chosen number of tickets, and the votes that it gives
    Task<> OpenNextPopup();

    int voteCharaId_ = 0, voteId_ = 0;
    std::optional<int> range_;  // the chosen number of tickets; 0: all
    int useTicket_ = 0;
    std::function<void()> useTicketCallBack_;
};
