// Exchanges hearts for the tickets of a vote, at the rate that the server names.
#pragma once

#include "platform/ui/ui.h"

class VoteTicketPopup : public Component {
public:
    static constexpr int FIRST_VALUE = 1;  // hearts

    // `changed` runs after each exchange.
    static void Open(int voteId, std::function<void()> changed = {}, std::function<void()> closed = {});
    // To readers who have too few tickets. Ends when they are back.
    static Task<> Offer(int voteId);

    void OnExchangeButton();
    void OnCloseButton();
    void SetExchangeAfter();  // shows what the typed number would make

private:
    Task<> Check();
    void Fill();
    int Typed() const;  // 0 unless it is a number of hearts
    Task<> Exchange(int hearts);
    Task<bool> Pay(int hearts, int tickets);
    Task<> VisitShop();

    int voteId_ = 0;
    std::function<void()> getTicketCallBack_;
};
