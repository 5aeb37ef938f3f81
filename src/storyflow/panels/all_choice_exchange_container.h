// After a chapter: all choices of a story for hearts, or on with it as it is. A panel of the popup that the
// end of a story opens.
#pragma once

#include "platform/ui/ui.h"

class AllChoiceExchangeContainer : public Component {
public:
    void ShowPopup();

    void OnReadStoryButton();
    void ShowExchangeAllChoicePopup();

private:
    Task<> Ask();
    Task<bool> Exchange(int hearts);  // false: the reader hasn't got the choices
    Task<> VisitShop(int hearts);

    int storyId_ = 0;  // on the card
};
