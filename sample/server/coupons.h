// The coupons and beginners' tickets that a reader holds. Content files say which there are: "coupons".
#pragma once

#include "sample/server/offers.h"

namespace Sample {

struct Coupon : Json::Record {
    enum Kind { ForStory = 1, ForChoice, ForGacha, Ticket, ForGachaSeries = 7 };

    int id = Needed("id");
    Kind kind = Needed("kind");
    std::string name = Needed("name"), caption = Needed("caption"), picture = Needed("picture");
    int count = Needed("count");                     // that a new reader has
    int discount = Optional("discount");             // points or hearts
    std::vector<int> stories = Nullable("stories");  // it is good for; without any, for all
    std::string received = Needed("received");       // the reader has got them on that day
    std::string start = Optional("start").Or(std::string("0000-00-00 00:00:00"));
    std::string end = Optional("end").Or(std::string("9999-12-31 23:59:59"));

    bool Fits(int story) const { return stories.empty() || std::ranges::count(stories, story) > 0; }
};

// Those that aren't used up, and how many of each. An expired one can't be used, but still be looked at.
int CountOf(const Request& request, const Coupon& coupon);
std::vector<Coupon> CouponsOf(const Request& request);
std::vector<Coupon> UsableCoupons(const Request& request, Coupon::Kind kind, int story);
void Grant(Request& request, const Coupon& coupon, int count);
void Take(Request& request, const Coupon& coupon);  // one, which is used

Json::Object RecordOf(const Request& request, const Coupon& coupon);

}  // namespace Sample
