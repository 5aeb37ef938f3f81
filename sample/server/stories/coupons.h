// The coupons and beginners' tickets that a reader holds. Content files say which there are: "coupons".
#pragma once

#include "sample/records/coupon.h"
#include "sample/server/stories/offers.h"

namespace Sample {

// Those that aren't used up, and how many of each. An expired one can't be used, but still be looked at; one
// without use is gone.
int CountOf(const Request& request, const Coupon& coupon);
bool IsWithoutUse(const Request& request, const Coupon& coupon);  // the reader has all its stories
std::vector<Coupon> CouponsOf(const Request& request);
std::vector<Coupon> UsableCoupons(const Request& request, Coupon::Kind kind, int story);
bool IsOver(const Request& request, const Coupon& coupon);
std::string ReceivedOn(const Request& request, const Coupon& coupon);  // the last one
void Grant(Request& request, const Coupon& coupon, int count);
Json::Object GrantFor(Request& request, const Coupon& coupon,
                      const char* occasion);        // as the home tells of it
void Take(Request& request, const Coupon& coupon);  // one, which is used

// The one that a call wants to use. None where the reader hasn't got it, or where it doesn't fit.
std::optional<Coupon> NamedCoupon(const Request& request, Coupon::Kind kind, int story);

Json::Object RecordOf(const Request& request, const Coupon& coupon);

// A beginner's that waits and can still be used.
std::optional<Coupon> HeldTicket(const Request& request);

// The one that the call names opens everything for an hour. False: the reader hasn't got it.
bool UseTicket(Request& request);
Json::Object RunningTicket(
    const Request& request);  // as the reader's state tells of it; empty when there is none

// Each under its number: for a story that isn't the reader's yet.
Json::Object StoryCoupons(const Request& request, int story);

}  // namespace Sample
