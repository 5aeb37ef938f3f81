// Moves the banners and tabs of a title's page while its list scrolls. The banners scroll away with the list,
// and return as soon as the reader scrolls back. While the reader scrolls, a button leads back to the top.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class TitleScrolling : public Component {
public:
    void ReserveSpace(bool hasBanners);  // fits the list's upper margin to the banners and tabs
    void OnTopLinkButton();

    Ref<ScrollView> list;
    Ref<Widget> banners;
    Ref<Object> head;  // the banners and the tabs below them
    Ref<Object> topLinkButton;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    float ListPosition() const;
    Task<> ShowTopLink();

    float lastPosition_ = 0;
    float bannerOffset_ = 0;
    float bannerHeight_ = 0;
    TaskHandle showTopLinkTask_;
};
