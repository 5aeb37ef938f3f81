// The popup with everything about one story, and the ways to open what it has:
//
//     StoryDetail::Show(story, EventLogConfig::ROUTE_BANNER);
//
// What opens here lies over the current screen, and closes itself. `closed` runs when it is gone, and can
// show what has changed.
#pragma once

#include "interfaces/storyflow.h"
#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"
#include "shared/story/story_action.h"
#include "shell/popups/close_signal.h"

namespace StoryDetail {

using Closed = std::function<void()>;

// Loads the story itself, and closes itself where that fails or where a chapter begins. `route`: how the
// reader came to it, for the event log. Without it the last route stays.
void Show(int gstoryId, std::optional<std::string> route = {}, Closed closed = {});

// The story whose popup the reader left for a chapter or a film; 0: none. Returned once, for the screen that
// they come back to.
int TakeStoryToReopen();
// Runs a story button's action, and ends when what it opens is closed. For bundles and chapters that open
// early, the result doesn't say whether they were bought.
enum class Outcome { Left, Bought, Begins };
Task<Outcome> Follow(StoryAction action, StoryVisit visit);

// The reader's coupons for a story. Nothing where the server hasn't said: the reader has been told why.
Task<std::optional<std::vector<CouponInfoDto>>> CouponsOf(int gstoryId);

// How a chapter is read, as in StoryVisit. 0 where the server doesn't say.
Task<int> StoryTypeOf(int gstoryId, int scenarioId);

// Anything that the server sells for points: the one screen that spends them.
struct ExchangeItem {
    int id = 0;
    int count = 0;            // of things that are sold by number
    std::string coupon;       // the id of the one to use
    int deliveryItem = 0;     // goods that come by post with it: the reader enters an address first
    int planScenario = 0;     // that a plan opens instead, where points are short
    Choice<bool> isBought{};  // copies share it
};
void ShowExchange(ExchangeItem item, Closed closed = {});

// After a chapter: how long the next one still waits. Leads on by itself, or back.
void ShowWait();

// A story that is on sale for some hours. 0: the one that the server names.
void ShowTimeSale(int gstoryId = 0);
// The same, if the server has one whose popup hasn't opened by itself before. Waits until it is closed; true
// when it was there.
Task<bool> OfferTimeSale();
// After a chapter of it, on the side. `closed` runs when the reader doesn't go on reading.
void ShowTimeSaleOnSide(int gstoryId, Closed closed);

}  // namespace StoryDetail
