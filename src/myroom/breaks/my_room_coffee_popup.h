// A popup to end a character's break with a candy, or to shorten it by watching a video.
#pragma once

#include "myroom/breaks/my_room_coffee_check_dao.h"
#include "platform/ui/ui.h"

class MyRoomCoffeePopup : public Component {
public:
    void OnTapUseButton();     // uses a candy
    void OnTapBuyButton();     // opens the popup to buy candies
    void OnTapRewardButton();  // plays a video that shortens the break
    void OnCloseButton();

protected:
    void OnCreate() override { Start(LoadCandies()); }
    void OnUpdate() override;

private:
    Task<> LoadCandies();            // loads the number of candies and the time left
    void SetLayout();                // shows the number of candies and the time left
    void UpdateVideoButton();        // hides the button if there are no videos
    Task<> CoffeeUseTask();          // ends the break with a candy
    Task<> BreakTimeRecoveryTask();  // shortens the break after a video
    // Shows `message` and closes the popup if the break is shorter now. Otherwise loads the room again.
    Task<> ShowResult(bool isShorter, const char* message);

    CoffeeCheckDto check_;    // the reader's candies, and the time left of the break
    bool isOnBreak_ = false;  // the popup shows the time left of a break
};
