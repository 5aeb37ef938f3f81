// Events in which readers send hearts, as the content files tell of them.
#pragma once

#include "core/json/record.h"

namespace Sample::Gacha {

struct Item : Json::Record {
    int id = Needed("id"), type = Needed("type");
    int rate = Optional("rate").Or(1), story = Optional("story");
    int thing = Optional("thing");  // for a character's room
    std::string name = Needed("name"), details = Optional("details"), picture = Optional("picture"),
                file = Optional("file");
    std::string comment = Optional("comment");  // by its giver
    int bonusFor = Optional("bonus_for");       // comes by itself with so many items; 0: by a heart
};

struct Event : Json::Record {
    int id = Needed("id");
    std::string title = Needed("title"), detail = Needed("detail");
    int days = Needed("days");  // from a reader's first one until its end; below 0: it was over before
    std::string banner = Needed("banner"), picture = Needed("picture"), music = Optional("music");
    std::string complete = Needed("complete");  // the picture behind the whole collection
    std::string person = Needed("person"), gesture = Needed("gesture");  // who gives the items
    int hearts = Needed("hearts"), plays = Needed("plays");              // for one; so many at once
    int rare = Optional("rare");        // rare ones that many at once bring for sure, while there are any
    int release = Optional("release");  // points that open it again after its end; 0: nothing does
    bool isForMembers = Optional("members", AsFlag);
    std::vector<int> titles = Nullable("titles");
    std::vector<Item> items = Needed("items");
};

struct Content : Json::Record {
    std::vector<Event> events = Needed("list");
};

}  // namespace Sample::Gacha
