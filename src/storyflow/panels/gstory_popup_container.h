// A panel of StoryClearPopup for a story whose free chapters were read. It offers the whole story, the next
// chapter or the monthly plan.
#pragma once

#include "interfaces/shop.h"
#include "platform/device/countdown.h"
#include "platform/scene/component.h"
#include "shared/story/story_action.h"
#include "state/master/titles.h"
#include "storyflow/data/next_detail.h"

class GstoryPopupContainer : public Component {
public:
    static Task<> ShowFromFreeEndStory();  // loads the offer first

    void SetPanel(StoryEndNextDetailDto offer);

    void OnStoryPurchaseButton();
    void OnChapterPurchaseButton();
    void OnMonthPurchaseButton();
    void OnFollowRewardPlayTexture();   // opens the chapter for a video
    void OnFollowBeginnerSetTexture();  // opens the shop with the set for new readers

private:
    void SetButton(const char* name, const std::string& caption, bool isPossible) const;
    void FitCaption() const;
    void SetColors(const MTitleDto& title) const;
    int PriceBefore() const;  // price before the sale; 0 without a sale
    void ShowSale() const;
    void ShowPlanOrBeginChapter();
    void OnFreeChapterButton();
    int PlanScenario() const;  // the scenario that the reader's plan unlocks; 0 for none
    Task<> Buy(StoryAction action);
    Task<> VisitShop(Shop::TAB tab);
    Task<> ReloadOffer();  // loads the offer again, as prices may have changed
    Task<> ReloadAfterSale(Countdown sale);

    StoryEndNextDetailDto offer_;
    TaskHandle reloadAfterSale_;
};
