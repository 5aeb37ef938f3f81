// How many tickets shall go to a character. Open it when VoteSelectNumberDao knows whom it is about:
//
//     const bool isKnown = co_await VoteSelectNumberDao::Using(voteId, charaId, groupId);
//     if (isKnown) VotePopup::Open(charaId, voteId, [this] { ShowTicketCount(); });
#pragma once

#include "platform/ui/ui.h"

class VotePopup : public Component {
public:
    // `changed`: the reader has other tickets than before.
    static void Open(int charaId, int voteId, std::function<void()> changed = {});

    void ShowPopup(int charaId, int voteId);  // again, when the tickets have changed

    void OnSendButton();
    void OnTapDrumRoll();
    void OnCloseDrumroll();

private:
    void MakeRanges();
    void OnTapRange(int range);
    void PostTicketCalculation();
    Task<> Send();

    int voteCharaId_ = 0, voteId_ = 0;
    std::optional<int> range_;  // the choice: tickets, or 0 for all
    int useTicket_ = 0;         // what that makes
    std::function<void()> useTicketCallBack_;
};
