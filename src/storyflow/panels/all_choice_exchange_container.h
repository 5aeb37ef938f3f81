// A panel of StoryClearPopup. It offers all choices of a story for hearts, or to read the story without them.
#pragma once

#include "platform/ui/ui.h"

class AllChoiceExchangeContainer : public Component {
public:
    void ShowPopup();

    void OnReadStoryButton();  // reads the story without buying its choices
    void ShowExchangeAllChoicePopup();

private:
    Task<> Ask();
    Task<bool> Exchange(int hearts);  // false if the reader must be asked again
    Task<> VisitShop(int hearts);

    int storyId_ = 0;
};
