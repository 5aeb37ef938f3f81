// The lettering of titles, four in a row: a list is filtered by the one that is chosen. More than one row is
// folded away.
#pragma once

#include "platform/ui/ui.h"

class CouponTitlePanel : public Component {
public:
    Event<> changed;  // by a tap

    void Show(const std::vector<int>& titles);
    int SelectTitle() const { return selectTitle; }  // 0: all

    void SwitchTitleDisplay();

private:
    void OnTabTitleButton(int title);
    void SetPositionOfTitle();

    int selectTitle = 0;
    bool displayTitleFlag = false;  // unfolded
};
