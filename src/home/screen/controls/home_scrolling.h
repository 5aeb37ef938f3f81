// What moves with the home's list: the banner strip above it goes up with the list and comes back at the top,
// and the two groups of buttons over it take turns. While the reader scrolls both are out of the way; at rest
// the round buttons show at the top of the list, the link back to the top everywhere else.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class HomeScrolling : public Component {
public:
    void LeaveRoom();  // above the list, for the banner and the tabs that are shown
    // The list and the banner are where they belong: from now on they are watched.
    void SetScrollBannerLimit();
    void ShowScrollBar();  // the controls go out of the way, and come back later

    void OnTopLinkButton();
    void ShowButtonGroupAndHideTopLink();
    void HideButtonGroupAndHideTopLink();

    Ref<ScrollView> contentsPanel;
    Ref<Object> slideContainer;  // holds the row of tabs
    Ref<Widget> announcePanel;   // the banner strip; hidden when there is no banner
    Ref<Object> buttonGroup, topLinkButton, tutorialPanel;

protected:
    void OnUpdate() override;

private:
    void BannerReposition();
    void MoveBanner(float way);
    float BannerY() const { return announcePanel->Host().Position().y; }
    Task<> HideScrollBar();
    Task<> MoveScrollTop();
    void ShowControls(bool shown);
    void SetAlphas(float buttons, float topLink);

    float scrollPositionBefore = 0;
    float announcePosittion = 0;           // the banner's height on the screen at rest
    float announcePosittionMoveLimit = 0;  // ... and where it is out of sight
    bool enableScrollFlag = false;
    bool isScrollDown = false;    // towards the end
    bool isBottomSpring = false;  // it was pulled beyond its end
    bool isShowTopLink = false;   // what shows at rest
    bool isFirstHomeAccess = true;
    TaskHandle settling_;
};
