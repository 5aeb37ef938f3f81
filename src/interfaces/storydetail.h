// The popup with all details of a story, and the popups that its buttons open:
//
//     StoryDetail::Show(story, EventLogConfig::ROUTE_BANNER);
//
// They open over the current screen and close by themselves. `closed` is called afterwards, so that the
// screen can update what has changed.
#pragma once

#include "interfaces/storyflow.h"
#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"
#include "shared/story/story_action.h"
#include "shell/popups/close_signal.h"

namespace StoryDetail {

using Closed = std::function<void()>;

// The popup closes itself if the story can't be loaded, or when a chapter begins. By default, the last route
// is kept.
void Show(int gstoryId, std::optional<std::string> route = {}, Closed closed = {});

// Returns the id of a story whose popup must open again after a chapter or a film, but only once for each.
// Returns 0 if there is none.
int TakeStoryIdToReopen();
enum class Outcome { None, Bought, ChapterBegins };
// Runs the action of a story's button. Ends when the popup that it has opened is closed. For bundles and
// chapters that open early, the result doesn't say whether they were bought.
Task<Outcome> RunAction(StoryAction action, StoryVisit visit);

// Returns nullopt if the call failed; the reader has been told why.
Task<std::optional<std::vector<CouponInfoDto>>> LoadCoupons(int gstoryId);

// Returns the type of a chapter: text, chat or comic; 0 if the server doesn't say.
Task<int> LoadStoryType(int gstoryId, int scenarioId);

// Something that the server sells for points.
struct ExchangeItem {
    // The alternative to paying points: any monthly plan, or a plan's ticket for a whole story. If there is
    // one, a ticket for unlimited reading may open the item, too.
    enum class Alternative { None, Plan, StoryTicket };

    int id = 0;     // the item's id in the server's shop
    int count = 0;  // how many to buy, for items that are sold by number
    std::string couponId;
    int deliveryItemId = 0;  // item to send by post, for which the reader enters an address; 0: none
    int planScenarioId = 0;  // id of a scenario that a monthly plan opens free of charge; 0: none
    Alternative alternative = Alternative::None;
    Choice<bool> isBought{};  // set by the purchase; all copies of this object share it
};
void ShowExchange(ExchangeItem item, Closed closed = {});

// Shows how long the reader must wait for the next chapter, then begins it or goes back.
void ShowWaitForNextChapter();

// Offers a story that is on sale for some hours. 0: the server chooses the story.
void ShowTimeSale(int gstoryId = 0);
// Offers the story that the server chooses, unless its popup has opened by itself before. Ends when the popup
// is closed; returns true if it was shown.
Task<bool> OfferTimeSale();
// Offers a story that is on sale, after one of its chapters, on a screen in landscape format. `closed` is
// called if the reader doesn't continue reading.
void ShowTimeSaleInLandscape(int gstoryId, Closed closed);

}  // namespace StoryDetail
