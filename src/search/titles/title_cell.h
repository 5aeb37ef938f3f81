// A title in the list of titles.
#pragma once

#include "platform/ui/ui.h"
#include "state/master/titles.h"

class TitleCell : public Component {
public:
    Event<> resized;  // the title's description was opened or closed

    void Fill(const Json::Shared<MTitleDto>& title);
    const MTitleDto& Title() const { return *title_; }

    void OnTapTitle();
    void OnTapPrologue();
    void OnTapCaptionButton();  // opens or closes the description

private:
    void FillCaption();

    Json::Shared<MTitleDto> title_;
    float closedHeight_ = 0;
};
