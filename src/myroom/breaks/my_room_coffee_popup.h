// A popup to end a character's break with a candy, or to shorten it by watching a video.
#pragma once

#include "myroom/breaks/my_room_coffee_check_dao.h"
#include "platform/ui/ui.h"

class MyRoomCoffeePopup : public Component {
public:
    void OnTapUseButton();
    void OnTapBuyButton();     // opens the popup to buy candies
    void OnTapRewardButton();  // plays a video that shortens the break
    void OnCloseButton();

protected:
    void OnCreate() override { Start(LoadCandies()); }
    void OnUpdate() override;

private:
    Task<> LoadCandies();
    void SetLayout();
    void UpdateVideoButton();
    Task<> CoffeeUseTask();
    Task<> BreakTimeRecoveryTask();  // shortens the break after a video
    // Shows `message` and closes the popup if the break is shorter now. Otherwise loads the room again.
    Task<> ShowResult(bool isShorter, const char* message);

    CoffeeCheckDto check_;
    bool isOnBreak_ = false;
};
