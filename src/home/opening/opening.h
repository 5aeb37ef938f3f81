// What the home has to say when it opens, beside the controller of either home: what a story interrupted
// comes back, then presents, offers and notices follow one after the other. Each has a file in this folder;
// here is their order.
#pragma once

#include "platform/scene/component.h"

class HomeOpening : public Component {
public:
    // Once the data are there. Ends when the way to the tabs is free.
    Task<> ReopenWhatWaits();
    // With the round buttons: whether a monthly plan has gone on.
    void CheckSubscriptionUpdate();
    // The block that a link named, then the presents. Offers follow later, when those are closed.
    Task<> WelcomeReader();
    // Right before the first tab: an ended ticket, a bonus chance, a running sale.
    void ShowOffers();
    // Whether something more is about to open. Pages, panels and toasts don't count.
    bool IsWelcoming() const { return following_.IsRunning(); }

    // A character has something to say in the reader's room. Asked when the home's user check has come.
    void CheckCompelMessage();
    // Hearts for the next character who gives a free chapter each day.
    void UseExchangeHeartInfo(int dailyFreeId);

private:
    Task<> ShowWhatFollows();
    Task<> ShowPages();

    TaskHandle following_;
};
