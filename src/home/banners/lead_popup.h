// An advertisement that opens over the home. The picture leads to its page, and the popup stays.
#pragma once

#include "home/banners/advertisements.h"
#include "platform/scene/component.h"

class LeadPopup : public Component {
public:
    // Both of them, the second on top, to readers of the second group: not on the first visit of a run, and
    // once in some hours.
    static void OpenWhenDue();

    void SetData(const Advertisement& advertisement);
    void OnTapLeadImg();

private:
    Advertisement advertisement_;
};
