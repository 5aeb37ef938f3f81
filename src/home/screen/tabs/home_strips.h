// The banners above the tabs. Each kind has a strip of its own, made when it is first needed.
#pragma once

#include "home/screen/layout/i_home_banner.h"
#include "platform/ui/widget.h"

class HomeStrips : public Component {
public:
    // In place of the one that is there. Without banners there is no strip, and the tabs move up.
    void Show(E_HomeLayoutType type);
    void Renew() { strips_.clear(); }  // the home's banners may be others: each strip is made anew

    // Fills a carousel under `place` with the home's banners for the layout of this type. Null when there are
    // none, which is reported.
    static Object* Make(E_HomeLayoutType type, BannerPlace where, Object& place);

    Ref<Widget> announcePanel;  // the place, with a table for the strip

private:
    void AddStrip(E_HomeLayoutType type);
    void MakeRoom();  // as high as the strip that shows

    std::map<E_HomeLayoutType, Ref<Object>> strips_;
};
