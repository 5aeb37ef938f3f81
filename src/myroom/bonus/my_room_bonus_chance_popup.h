// Offers more plays of an event to readers who take a monthly plan now. Others open it with
// Room::ShowBonusChance.
#pragma once

#include "home/cards.h"
#include "platform/ui/ui.h"

class MyRoomBonusChancePopup : public Component, public BonusChanceCard {
public:
    void ShowPopup(int gachaId) override;

    void OnJoinButton() { Start(Join()); }
    void OnCancelButton() { Start(Decline()); }
    void OnCloseButton();

private:
    Task<> Load();
    Task<> Join();
    Task<> Decline();

    int gachaSeriesId_ = 0;
};
