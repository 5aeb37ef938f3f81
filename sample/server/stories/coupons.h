// The coupons and beginners' tickets that a reader has. The content files define them under "coupons".
#pragma once

#include "sample/records/coupon.h"
#include "sample/server/stories/offers.h"

namespace Sample {

int CouponCount(const Request& request, const Coupon& coupon);  // how many the reader has
// Whether the reader owns all stories for which the coupon is valid. False for expired coupons.
bool IsUseless(const Request& request, const Coupon& coupon);
// The reader's coupons. Includes expired ones, which they can still look at, but not useless ones.
std::vector<Coupon> CouponsOf(const Request& request);
std::vector<Coupon> UsableCoupons(const Request& request, Coupon::Kind kind, int story);
bool IsExpired(const Request& request, const Coupon& coupon);
std::string LastReceivedDate(const Request& request, const Coupon& coupon);
void Grant(Request& request, const Coupon& coupon, int count);
// Gives the reader a coupon. `occasion`: text that tells them why. Returns a record with which the home
// screen announces it.
Json::Object GrantAndAnnounce(Request& request, const Coupon& coupon, const char* occasion);
void UseUpCoupon(Request& request, const Coupon& coupon);

// Returns the coupon that a call names. Nothing if the reader doesn't have it, or if it isn't valid for the
// story.
std::optional<Coupon> RequestedCoupon(const Request& request, Coupon::Kind kind, int story);

Json::Object RecordOf(const Request& request, const Coupon& coupon);  // the coupon in the app's format

// A beginner's ticket that is neither used nor expired.
std::optional<Coupon> UnusedTicket(const Request& request);

// Uses the ticket that the call names: it opens all stories for an hour. False if the reader doesn't have it,
// or if it has expired.
bool UseTicket(Request& request);
// The used beginner's ticket, in the format of the app's user data; empty if there is none.
Json::Object UsedTicketRecord(const Request& request);

// The coupons and tickets that the reader could use for a story they don't own, by id.
Json::Object StoryCoupons(const Request& request, int story);

}  // namespace Sample
