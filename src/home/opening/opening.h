// Shows popups and panels when the home opens: first the popups that a story interrupted, then presents,
// offers and notices. This class only defines their order; the other files of this folder contain them.
#pragma once

#include "platform/scene/component.h"

class HomeOpening : public Component {
public:
    // Opens the popups again that a story interrupted, then plays the home's film, if there is one. Call it
    // when the home's data are loaded.
    Task<> ShowFirstPopups();
    // Tells the reader if a monthly plan was renewed.
    void CheckSubscriptionUpdate();
    // Opens the list that a link has named, then tells the reader about new items and presents. The other
    // popups follow when these are closed.
    Task<> ShowLinkedListAndPresents();
    // Shows an expired ticket, a bonus chance and the current sale. Call it right before the first tab is
    // shown.
    void ShowOffers();
    // Whether more popups are about to open. The start pages, panels and toasts don't count.
    bool HasPendingPopups() const { return laterPopupsTask_.IsRunning(); }

    // Updates the footer's badge for messages in the reader's room. Call it when the server has told the home
    // what is new.
    void CheckCompelMessage();
    // Unlocks the next daily character for hearts.
    void UseExchangeHeartInfo(int dailyFreeId);

private:
    Task<> ShowLaterPopups();  // presents, offers and new challenges
    Task<> ShowPages();        // start pages, then favourite titles, rewards and panels

    TaskHandle laterPopupsTask_;
};
