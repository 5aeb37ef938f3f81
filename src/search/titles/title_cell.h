// A title in the list of titles.
#pragma once

#include "platform/ui/ui.h"
#include "state/master/titles.h"

class TitleCell : public Component {
public:
    Event<> resized;  // its caption was opened or closed

    void Fill(const Json::Shared<MTitleDto>& title);
    const MTitleDto& Title() const { return *title_; }

    void OnTapTitle();
    void OnTapPrologue();
    void OnTapCaptionButton();
    void OnTapFavoriteButton();

private:
    void FillCaption();
    void ShowFavorite() const;
    static Task<> FavoriteTask(Ref<TitleCell> cell, int titleId, int shown);

    Json::Shared<MTitleDto> title_;
    float closedHeight_ = 0;
    int favorite_ = 0;
    TaskHandle registering_;
};
