// A popup to end a character's break with a candy, or to shorten it by watching a video.
#pragma once

#include "myroom/breaks/my_room_coffee_check_dao.h"
#include "platform/ui/ui.h"

class MyRoomCoffeePopup : public Component {
public:
    void OnTapUseButton();
    void OnTapBuyButton();
    void OnTapRewardButton();
    void OnCloseButton();

protected:
    void OnCreate() override { Start(Check()); }
    void OnUpdate() override;

private:
    Task<> Check();
    void SetLayout();
    void ShowVideoButton();
    Task<> CoffeeUseTask();
    Task<> BreakTimeRecoveryTask();
    // Tells the reader that the break is shorter. If it isn't, loads the room again.
    Task<> ShowResult(bool isShorter, const char* message);

    CoffeeCheckDto check_;
    bool isOnBreak_ = false;  // the state that is shown
};
