// A panel of StoryClearPopup. It offers all choices of a story for hearts, or to read the story without them.
#pragma once

#include "platform/ui/ui.h"

class AllChoiceExchangeContainer : public Component {
public:
    void ShowPopup();  // fills and shows the panel

    void OnReadStoryButton();           // reads the story without buying its choices
    void ShowExchangeAllChoicePopup();  // asks whether to buy all choices for hearts

private:
    Task<> Ask();                     // repeats the question until the choices are bought or declined
    Task<bool> Exchange(int hearts);  // buys the choices; returns false if the reader must be asked again
    Task<> VisitShop(int hearts);     // offers to buy the missing hearts

    int storyId_ = 0;  // the story whose choices are offered
};
