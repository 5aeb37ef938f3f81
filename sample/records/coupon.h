// Coupons and beginners' tickets, as the content files tell of them.
#pragma once

#include "core/json/record.h"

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
    int hours = Optional("hours");  // of a ticket, until it can't be used: from the reader's first call

    bool Fits(int story) const { return stories.empty() || std::ranges::count(stories, story) > 0; }
};

}  // namespace Sample
