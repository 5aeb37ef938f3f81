// The strip of banners above the tabs. There is one strip for each type of banners, created when it is first
// needed.
#pragma once

#include "home/screen/layout/i_home_banner.h"
#include "platform/ui/widget.h"

class HomeStrips : public Component {
public:
    // Replaces the current strip. Without banners, there is no strip, and the tabs move up.
    void Show(E_HomeLayoutType type);
    void Reset() { strips_.clear(); }  // makes Show create the strips again, from the new data

    // Creates a carousel under `place` with the home's banners of this type. `where` decides their size.
    // Returns null if there are none; the new home screen also reports that to the server.
    static Object* MakeCarousel(E_HomeLayoutType type, BannerPlace where, Object& place);

    Ref<Widget> announcePanel;  // contains the strip, in a table

private:
    void AddStrip(E_HomeLayoutType type);
    void FitHeight();

    std::map<E_HomeLayoutType, Ref<Object>> strips_;
};
