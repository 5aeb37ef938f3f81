// What moves with the list of a title's page: the banners above it go up with the list, and come back as soon
// as it goes down. While the reader scrolls, a button leads back to the top.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class TitleScrolling : public Component {
public:
    void ReserveSpace(bool hasBanners);  // above the list
    void OnTopLinkButton();

    Ref<ScrollView> list;
    Ref<Widget> banners;
    Ref<Object> head;  // the banners and the tabs below them
    Ref<Object> topLinkButton;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    float Place() const;
    Task<> ShowTopLink();

    float before_ = 0;  // where the list was
    float raised_ = 0;  // how far the banners have gone up, in units
    float lift_ = 0;    // ... at most
    TaskHandle showing_;
};
