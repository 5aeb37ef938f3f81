// Coupons take points off a story, or hearts off a choice or a play; beginners' tickets open everything for
// an hour. Each popup lies over the current screen.
#pragma once

#include "interfaces/storydetail.h"
#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"

class Component;

namespace Coupons {

using Closed = std::function<void()>;

void ShowList(Closed closed = {});                // all that the reader owns
void ShowDetail(int itemId, Closed closed = {});  // of one, with the way to what it can be used for
// Only what it is, where the reader is about to use it. `notHeld`: it isn't theirs any more.
void ShowSmallDetail(int itemId, std::function<void()> notHeld = {});

// Of these, the reader picks one. What follows is up to the screen that asks:
//
//     const auto use = [=](Component& list, int id) { Buy(story, id); };
//     Coupons::Choose({coupons.begin(), coupons.end()}, {.use = use});
//
// The list stays open until somebody closes it: a question may lead back to it.
struct Answers {
    std::function<void(Component& list, int mGetItemId)> use;
    std::function<void(Component& list)> without = {};  // empty: closes the list
    bool canGoBack = false;                             // by a button that closes it
};
void Choose(std::vector<CouponCheckDto> coupons, Answers answers, Closed closed = {});

// What the reader was given: all that User().getRewardInfoList has, and something for their birthday.
void ShowRewards();
void ShowBirthdayCoupon(const BirthdayCouponListDto& coupon, Closed closed = {});

// Before a whole story is sold: where the reader has coupons for it, asks whether to use one, and leads
// through that. `item`: what is known of the purchase already. False: it is to be sold without.
Task<bool> OfferForStory(int gstoryId, StoryDetail::ExchangeItem item);

// Before an answer within a story is paid with `hearts`. The id of the coupon to use, or 0 for none; nothing
// where the reader would rather choose again.
Task<std::optional<int>> AskForChoice(std::vector<SwCouponInfoDto> coupons, int hearts, bool isOnSale);

// After a story, where the reader has a ticket that isn't used yet. Ends when they don't read on with it.
Task<> ShowTicketAfterStory();

}  // namespace Coupons
