// What moves with the home's list: the banner strip above it goes up with the list and comes back at the top,
// and the two groups of buttons over it take turns. While the reader scrolls both are out of the way; at rest
// the round buttons show at the top of the list, the link back to the top everywhere else.
#pragma once

#include "platform/ui/anchors.h"
#include "platform/ui/lists/scroll_view.h"

class HomeScrolling : public Component {
public:
    // A page begins at its top, with all above the list at rest. From now on the list is watched.
    void BeginPage(int tab, bool hasIcons);
    void BackToTop() { BeginPage(tab_, !isButtonGroupHide_); }  // the page shows something else now
    void KeepPlace() const;                                     // for the next time that this page begins
    void ReserveSpace();                                        // for what stands above the list now
    // ... where a panel has opened or closed: it takes the banner's room, too, and the list moves with it.
    void FollowPanel(bool isOpen);
    void FollowList(float offset);  // a page's own, while it moves or is held: units from its top
    void PlaceBanner();             // where the list's place wants it
    void ClearShelf();              // for what stands on the footer now: the list ends above it

    void OnTopLinkButton();
    void ShowButtonGroupAndHideTopLink();
    void HideButtonGroupAndHideTopLink();

    // The page shows another list than it begins with: its place would mean nothing there.
    void SetOtherList(bool isOther) { isOtherList_ = isOther; }

    Ref<ScrollView> contentsPanel;
    Ref<Object> slideContainer;  // holds the row of tabs
    Ref<Widget> announcePanel;   // the banner strip; without height when there is no banner
    Ref<Object> above;           // the strip, the tabs and whatever else stands over the list
    Ref<Object> buttonGroup, topLinkButton;
    Ref<Object> buttonGround;  // behind the round buttons, where nothing of the list should show between them
    Ref<Anchor> shelf;         // on which they stand

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    Task<> ReturnTo(float place);
    void BannerReposition();
    bool IsNearTop() const;
    // `change` is how far the list has scrolled since the last frame, in units; negative towards its top.
    void FollowSpring(float change);  // while the list springs back from beyond its top or end
    void UpdateDirection(float change);
    void MoveBanner(float way);
    void SetBanner(float gone);  // units above its place at rest
    float BannerY() const { return announcePanel->Host().Position().y; }
    void ShowScrollBar();  // the controls go out of the way, and come back later
    Task<> HideScrollBar();
    Task<> MoveScrollTop();
    void ShowGround() const;
    void ShowControls(bool shown);
    void ShowControlsAtRest();  // the round buttons, or the link to the top
    void SetAlphas(float buttons, float topLink);

    int tab_ = 0;  // whose page it is; 0: none yet
    float scrollPositionBefore_ = 0;
    float announcePosittion_ = 0;                 // the banner's height on the screen at rest
    float beforePassing_ = 0, afterPassing_ = 0;  // where the list was when the banner had to go
    bool isScrollDown_ = false;                   // towards the end
    bool isBottomSpring_ = false;                 // it was pulled beyond its end
    bool isShowTopLink_ = false;                  // what shows at rest
    bool isFirstHomeAccess_ = true;
    bool isButtonGroupHide_ = false;  // the page has no round buttons
    bool isOtherList_ = false;
    TaskHandle settling_, returning_;
};
