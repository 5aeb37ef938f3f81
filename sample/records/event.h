// Gacha events, in which readers pay hearts to draw items, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample::Gacha {

struct Item : Json::Record {
    int id = Needed("id"), type = Needed("type");
    int rate = Optional("rate").Or(1), story = Optional("story");
    int roomItem = Optional("thing");  // id of an item for a character's room
    std::string name = Needed("name"), details = Optional("details"), picture = Optional("picture"),
                file = Optional("file");
    std::string comment = Optional("comment");  // said by the character who gives the item
    int bonusFor = Optional("bonus_for");  // given for free after this many draws; 0: it must be drawn itself
};

struct Event : Json::Record {
    int id = Needed("id");
    std::string title = Needed("title"), detail = Needed("detail");
    int days = Needed("days");  // from the reader's first day to the event's end; negative: already over
    std::string banner = Needed("banner"), picture = Needed("picture"), music = Optional("music");
    std::string complete = Needed("complete");  // picture of the complete collection
    // Pictures of the character who gives the items.
    std::string person = Needed("person"), gesture = Needed("gesture");
    int hearts = Needed("hearts"), plays = Needed("plays");  // price of one draw; number of draws at once
    // How many rare items several draws at once are sure to contain, if enough are left.
    int rare = Optional("rare");
    int release = Optional("release");  // points for opening the event after its end; 0: not possible
    bool isForMembers = Optional("members", AsFlag);
    std::vector<int> titles = Nullable("titles");
    std::vector<Item> items = Needed("items");
};

struct Content : Json::Record {
    std::vector<Event> events = Needed("list");
};

}  // namespace Sample::Gacha
