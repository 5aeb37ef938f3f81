// Coupons and beginners' tickets, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Coupon : Json::Record {
    // What the coupon is for, with the app's numbers. ForChoice: answers that cost hearts; ForSinglePlay,
    // ForSeveralPlays: gacha events; Ticket: a beginner's ticket, which opens all stories for an hour.
    enum Kind { ForStory = 1, ForChoice, ForSinglePlay, Ticket, ForSeveralPlays = 7 };

    int id = Needed("id");
    Kind kind = Needed("kind");
    std::string name = Needed("name"), caption = Needed("caption"), picture = Needed("picture");
    int countAtStart = Needed("count");   // number of these coupons that a new reader has
    int discount = Optional("discount");  // in points or hearts
    // A gacha event that accepts the coupon, with its picture.
    struct Event : Json::Record {
        int id = Needed("id");
        std::string banner = Needed("banner");
    };
    std::vector<Event> events = Nullable("events");
    std::vector<int> storyIds = Nullable("stories");  // the stories that accept it; empty: all stories
    std::string receivedDate = Needed("received");    // date of receipt to show if none was recorded
    // When the coupon is valid. The server only checks the end. For tickets, `hoursToExpiry` replaces it.
    std::string start = Optional("start").Or(std::string("0000-00-00 00:00:00"));
    std::string end = Optional("end").Or(std::string("9999-12-31 23:59:59"));
    int hoursToExpiry = Optional("hours");  // for tickets: counted from the reader's first call

    bool IsValidFor(int story) const { return storyIds.empty() || std::ranges::count(storyIds, story) > 0; }
};

}  // namespace Sample
