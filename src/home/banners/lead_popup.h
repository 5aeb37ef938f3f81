// A popup over the home with an advertisement. A tap on the picture opens the browser; the popup stays open.
#pragma once

#include "home/banners/advertisements.h"
#include "platform/scene/component.h"

class LeadPopup : public Component {
public:
    // Opens a popup for each of the server's two advertisements; the second popup is on top. Opens nothing on
    // the first visit after the start of the app, or if the popups last opened less than
    // HomeAdvDao::DISPLAY_INTERVAL hours ago. Only for readers with UserDao::playerType 2 who have seen the
    // tutorial about challenges.
    static void OpenWhenDue();

    void SetData(const Advertisement& advertisement);
    void OnTapLeadImg();

private:
    Advertisement advertisement_;
};
