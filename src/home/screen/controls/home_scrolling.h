// Moves the home's banners and tabs while its list scrolls, and fades the round buttons. The banners above
// the list scroll away with it. At rest, the round buttons are shown over the top of the list, and a link
// back to the top everywhere else.
#pragma once

#include "platform/ui/anchors.h"
#include "platform/ui/lists/scroll_view.h"

class HomeScrolling : public Component {
public:
    // Shows a page from its top, with all controls in their first state.
    void BeginPage(int tab, bool hasIcons);
    // Scrolls to the top. Call it when the page shows something else.
    void BackToTop() { BeginPage(tab_, !isButtonGroupHide_); }
    void SavePosition() const;  // stores the position; the next BeginPage of this tab scrolls to it
    void ReserveSpace();        // fits the list's margins to the controls
    // Scrolls the list when the title filter's panel opens, so that the banners are hidden. When the panel
    // closes, scrolls back, unless the reader has scrolled the list.
    void OnFilterPanelToggled(bool isOpen);
    // Updates the round buttons when a page's own list has scrolled. `offset`: units from its top.
    void OnInnerListScrolled(float offset);
    void PlaceBanner();         // moves the banners up by as much as the list has scrolled
    void UpdateBottomMargin();  // lets the list end above the round buttons

    void OnTopLinkButton();
    void ShowButtonGroupAndHideTopLink();
    void HideButtonGroupAndHideTopLink();  // hides the round buttons and the link until the reader scrolls

    // Stops or resumes saving the list's position. `isOther`: the page shows another list than at first.
    void SkipSavingPosition(bool isOther) { skipsSavingPosition_ = isOther; }

    Ref<ScrollView> contentsPanel;
    Ref<Object> slideContainer;              // contains the pages, side by side
    Ref<Widget> announcePanel;               // the banners; its height is 0 if there are none
    Ref<Object> controlsAbove;               // contains the banners, the tabs and all else above the list
    Ref<Object> buttonGroup, topLinkButton;  // the round buttons, and the link to the top
    Ref<Object> buttonBackground;            // background of the round buttons; hides the list between them
    Ref<Anchor> rowAnchor;  // keeps the round buttons above the footer, or above a panel on the footer

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    Task<> ReturnTo(float place);
    void BannerReposition();
    bool IsNearTop() const;
    // `change` is how far the list has scrolled since the last frame, in units; negative towards its top.
    void HandleSpringBack(float change);
    void UpdateDirection(float change);
    void MoveBanner(float up);  // in units; stops when the banners are hidden
    void SetBanner(float up);   // in units above the position at rest
    float BannerY() const { return announcePanel->Host().Position().y; }
    void ShowScrollBar();    // fades the round buttons in or out while the list scrolls
    Task<> HideScrollBar();  // fades in the round buttons or the link, after scrolling
    Task<> MoveScrollTop();
    void ShowBackground() const;
    void ShowControls(bool shown);
    void ShowControlsAtRest();
    void SetAlphas(float buttons, float topLink);

    int tab_ = 0;  // 0 before the first page
    float scrollPositionBefore_ = 0;
    float announcePosittion_ = 0;  // y of the banners at rest
    float positionBeforeFilter_ = 0, positionAfterFilter_ = 0;
    bool isScrollDown_ = false;
    bool isBottomSpring_ = false;     // the list was pulled beyond its end
    bool isShowTopLink_ = false;      // at rest, instead of the round buttons
    bool isFirstHomeAccess_ = true;   // the reader hasn't scrolled yet
    bool isButtonGroupHide_ = false;  // the page has no round buttons
    bool skipsSavingPosition_ = false;
    TaskHandle hideScrollBarTask_, returnTask_;
};
