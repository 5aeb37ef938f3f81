// Popups for coupons and beginners' tickets. A coupon lowers the price of a story (in points), or of an
// answer in a story or a play in an event (in hearts). A beginners' ticket opens all stories for an hour.
#pragma once

#include "interfaces/storydetail.h"
#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"

class Component;

namespace Coupons {

using Closed = std::function<void()>;

void ShowList(Closed closed = {});
void ShowDetail(int itemId, Closed closed = {});  // also shows what the coupon can be used for
// Describes a coupon to a reader who is about to use it. Calls `notHeld` if they don't have it any more.
void ShowSmallDetail(int itemId, std::function<void()> notHeld = {});

// Lets the reader choose a coupon. The caller decides what happens next:
//
//     const auto use = [=](Component& list, int id) { Buy(story, id); };
//     Coupons::Choose({coupons.begin(), coupons.end()}, {.onCouponChosen = use});
//
// The list stays open until the caller closes it, so that the reader can go back to it.
struct ChoiceCallbacks {
    std::function<void(Component& list, int mGetItemId)> onCouponChosen;
    // The reader has tapped "no coupon". By default, the list closes.
    std::function<void(Component& list)> onNoCoupon = {};
    bool canGoBack = false;  // shows a "back" button, which closes the list
};
void Choose(std::vector<CouponCheckDto> coupons, ChoiceCallbacks answers, Closed closed = {});

// Announces all new coupons and tickets in User().getRewardInfoList, which must not be empty.
void ShowRewards();
void ShowBirthdayCoupon(const BirthdayCouponListDto& coupon, Closed closed = {});

// Offers the reader to buy a whole story with a coupon, if they have one for it. Returns false if the caller
// should sell it without a coupon. `item`: the purchase with the options that the reader has chosen so far.
Task<bool> OfferForStory(int gstoryId, StoryDetail::ExchangeItem item);

// Offers the reader to use a coupon for an answer in a story, before they pay `hearts` for it. Returns the id
// of the coupon to use, 0 to pay without one, or nullopt if the reader wants to choose another answer.
Task<std::optional<int>> OfferForAnswer(std::vector<SwCouponInfoDto> coupons, int hearts, bool isOnSale);

// Offers the reader to use a beginners' ticket after a story, if they have a new one. Ends when the popup is
// closed, but not if the reader continues reading with the ticket.
Task<> ShowTicketAfterStory();

}  // namespace Coupons
