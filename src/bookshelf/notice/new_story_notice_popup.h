// At home: new stories of the characters that the reader likes. HomeData().newStoryNoticeInfoList has them.
#pragma once

#include "home/cards.h"
#include "platform/ui/ui.h"

class NewStoryNoticePopup : public Component, public NewStoryCard {
public:
    // In a frame with a button (LAYOUT_TYPE::simpleA). Closes itself where there is nothing to show.
    void ShowPop() override;

private:
    int CreateStoryList();  // how many there are
    void OnBookshelfButton();
};
