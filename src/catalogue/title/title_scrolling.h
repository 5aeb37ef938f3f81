// Moves the banners and tabs of a title's page while its list scrolls. The banners scroll away with the list,
// and return as soon as the reader scrolls back. While the reader scrolls, a button leads back to the top.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class TitleScrolling : public Component {
public:
    void ReserveSpace(bool hasBanners);  // fits the list's upper margin to the banners and tabs
    void OnTopLinkButton();              // scrolls the list to its top

    Ref<ScrollView> list;
    Ref<Widget> banners;
    Ref<Object> head;  // the banners and the tabs below them
    Ref<Object> topLinkButton;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    float ListPosition() const;  // how far the list is scrolled, in units
    Task<> ShowTopLink();        // shows topLinkButton until a few seconds after the list has stopped

    float lastPosition_ = 0;  // how far the list was scrolled in the last frame
    float bannerOffset_ = 0;  // units by which the banners have moved up
    float bannerHeight_ = 0;  // the banners' height, and the maximum of bannerOffset_
    TaskHandle showTopLinkTask_;
};
