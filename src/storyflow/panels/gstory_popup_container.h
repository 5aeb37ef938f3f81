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
    static Task<> ShowFromFreeEndStory();  // loads the offer, and opens the popup with it

    void SetPanel(StoryEndNextDetailDto offer);

    void OnStoryPurchaseButton();
    void OnChapterPurchaseButton();
    void OnMonthPurchaseButton();       // opens the shop's monthly plans
    void OnFollowRewardPlayTexture();   // lets the reader watch a video to unlock the chapter
    void OnFollowBeginnerSetTexture();  // opens the shop with the set for new readers

private:
    void SetButton(const char* name, const std::string& caption, bool isPossible) const;
    void FitCaption() const;
    void SetColors(const MTitleDto& title) const;
    int PriceBefore() const;  // 0 without a sale
    void ShowSale() const;
    void ShowPlanOrBeginChapter();
    void OnFreeChapterButton();
    int ScenarioUnlockedByPlan() const;  // its id; 0 if there is none
    Task<> Buy(StoryAction action);
    Task<> VisitShop(Shop::TAB tab);
    Task<> ReloadOffer();
    Task<> ReloadAfterSale(Countdown sale);

    StoryEndNextDetailDto offer_;
    TaskHandle reloadTask_;
};
