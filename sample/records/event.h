// Gacha events, as defined in the content files. Readers pay hearts for each play, and get a random item.
#pragma once

#include "core/json/record.h"

namespace Sample::Gacha {

struct Item : Json::Record {
    // type: 1 a story, 2 a picture, otherwise the category of a room item (see Room::CategoryOf).
    int id = Needed("id"), type = Needed("type");
    // rarity: from 1 (normal) to 3; storyId: the story that the reader gets, or 0.
    int rarity = Optional("rate").Or(1), storyId = Optional("story");
    int roomItemId = Optional("thing");  // an item for a character's room, or 0
    std::string name = Needed("name"), details = Optional("details"), thumbnail = Optional("picture"),
                fullPicture = Optional("file");
    std::string comment = Optional("comment");  // said by the character who gives the item
    // Number of items, without bonus items, for which the reader gets this one as a bonus. 0: no bonus, but
    // an item that readers win in a play.
    int itemsForBonus = Optional("bonus_for");
};

struct Event : Json::Record {
    int id = Needed("id");
    std::string title = Needed("title"), description = Needed("detail");
    int daysUntilEnd = Needed("days");  // counted from the reader's first day; negative: already over
    // banner: picture in the list of events; picture: shown on the event's page.
    std::string banner = Needed("banner"), picture = Needed("picture"), music = Optional("music");
    std::string completePicture = Needed("complete");  // picture of the complete collection
    // Pictures of the character who gives the items: the usual one, and one with a gesture.
    std::string personPicture = Needed("person"), gesturePicture = Needed("gesture");
    // playsAtOnce: number of plays that readers can buy together.
    int heartsPerPlay = Needed("hearts"), playsAtOnce = Needed("plays");
    // Several plays at once give at least this many rare items, if enough are left.
    int minRareItems = Optional("rare");
    int reopeningPrice = Optional("release");         // points to open it after its end; 0: not possible
    bool isForMembers = Optional("members", AsFlag);  // only for readers with a plan
    std::vector<int> titleIds = Nullable("titles");
    std::vector<Item> items = Needed("items");
};

struct Content : Json::Record {
    std::vector<Event> events = Needed("list");
};

}  // namespace Sample::Gacha
