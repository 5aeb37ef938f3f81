// Popup that exchanges hearts for a vote's tickets, at the server's rate.
#pragma once

#include "platform/ui/ui.h"

class VoteTicketPopup : public Component {
public:
    static constexpr int FIRST_VALUE = 1;  // number of hearts that the popup suggests

    // `changed` runs after each exchange, `closed` when the popup has closed.
    static void Open(int voteId, std::function<void()> changed = {}, std::function<void()> closed = {});
    // Asks readers who have too few tickets whether to open this popup. Ends when it is closed.
    static Task<> OfferExchange(int voteId);

    void OnExchangeButton();
    void OnCloseButton();
    void SetExchangeAfter();  // shows the balances that the exchange would leave

private:
    Task<> LoadExchangeRate();
    void Fill();
    int EnteredHearts() const;                // the entered number of hearts; 0 if it is invalid
    Task<> Exchange(int hearts);              // asks for confirmation, then pays
    Task<bool> Pay(int hearts, int tickets);  // false if that failed
    Task<> VisitShop();

    int voteId_ = 0;
    std::function<void()> getTicketCallBack_;
};
