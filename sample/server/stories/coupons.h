// The coupons and beginners' tickets that a reader holds. Content files say which there are: "coupons".
#pragma once

#include "sample/server/stories/offers.h"

namespace Sample {

struct Coupon : Json::Record {
    enum Kind { ForStory = 1, ForChoice, ForGacha, Ticket, ForGachaSeries = 7 };

    int id = Needed("id");
    Kind kind = Needed("kind");
    std::string name = Needed("name"), caption = Needed("caption"), picture = Needed("picture");
    int count = Needed("count");          // that a new reader has
    int discount = Optional("discount");  // points or hearts
    struct Event : Json::Record {
        int id = Needed("id");
        std::string banner = Needed("banner");
    };
    std::vector<Event> events = Nullable("events");
    std::vector<int> stories = Nullable("stories");  // it is good for; without any, for all
    std::string received = Needed("received");       // the reader has got them on that day
    std::string start = Optional("start").Or(std::string("0000-00-00 00:00:00"));
    std::string end = Optional("end").Or(std::string("9999-12-31 23:59:59"));
    int hours = Optional("hours");  // of a ticket, until it can't be used: from when the reader first has it

    bool Fits(int story) const { return stories.empty() || std::ranges::count(stories, story) > 0; }
};

// Those that aren't used up, and how many of each. An expired one can't be used, but still be looked at; one
// whose stories the reader has all bought is gone.
int CountOf(const Request& request, const Coupon& coupon);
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

// The one that the call names opens everything for an hour from now on. False: the reader hasn't got it.
bool UseTicket(Request& request);
Json::Object RunningTicket(
    const Request& request);  // as the reader's state tells of it; empty when there is none

// Each under its number: for a story that isn't the reader's yet.
Json::Object StoryCoupons(const Request& request, int story);

}  // namespace Sample
