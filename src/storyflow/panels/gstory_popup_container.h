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

    void SetPanel(StoryEndNextDetailDto offer);  // shows this offer

    void OnStoryPurchaseButton();       // buys the whole story
    void OnChapterPurchaseButton();     // buys only the next chapter
    void OnMonthPurchaseButton();       // opens the shop's monthly plans
    void OnFollowRewardPlayTexture();   // lets the reader watch a video to unlock the chapter
    void OnFollowBeginnerSetTexture();  // opens the shop with the set for new readers

private:
    // Sets the button's text. `isPossible`: the button can be tapped.
    void SetButton(const char* name, const std::string& caption, bool isPossible) const;
    void FitCaption() const;                       // shortens the text so that it ends above the button
    void SetColors(const MTitleDto& title) const;  // colours the buttons like the title
    int PriceBefore() const;                       // price before the sale; 0 without a sale
    void ShowSale() const;                         // shows the old and new price during a sale
    // Offers the monthly plan. For a member whose plan includes the story, starts the chapter.
    void ShowPlanOrBeginChapter();
    void OnFreeChapterButton();  // starts the chapter
    int ScenarioInPlan() const;  // id of the chapter's scenario if the reader's plan unlocks it, or else 0
    Task<> Buy(StoryAction action);   // asks whether to buy the story or the chapter
    Task<> VisitShop(Shop::TAB tab);  // opens the shop, then loads the offer again
    Task<> ReloadOffer();             // loads the offer again, as prices may have changed
    Task<> ReloadAfterSale(Countdown sale);

    StoryEndNextDetailDto offer_;  // the story and chapter for sale, with prices
    TaskHandle reloadTask_;        // the running ReloadAfterSale
};
