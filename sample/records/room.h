// The characters of the reader's room, and the items there, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample::Room {

// The kinds of room items, with the app's numbers. kLines: sentences that the character says.
enum ItemKind { kDress = 1, kLines, kBackground, kMusic };

// The character's picture with one facial expression.
struct Face : Json::Record {
    int type = Optional("type").Or(1);  // which expression; 1: the usual one
    std::string picture = Needed("picture");
};

// A sentence that a character says.
struct Line : Json::Record {
    int face = Optional("face").Or(1);  // type of the facial expression
    std::string text = Needed("text");
    std::string voice = Optional("voice");  // audio file; empty if the sentence isn't spoken
    std::string english = Optional("english");
    // The times of the day between which it can be said. Both 00:00: at any time.
    std::string startTime = Optional("from").Or(std::string("00:00")),
                endTime = Optional("to").Or(std::string("00:00"));
};

// A story that the reader gets when the character's affection reaches a level.
struct StoryReward : Json::Record {
    int level = Needed("level");
    int storyId = Needed("story");
    std::string details = Optional("details");  // tells the reader how to get the story
    int daysUntilAdded = Optional("days");      // counted from the reader's first day
};

// A character who has a room.
struct Person : Json::Record {
    int id = Needed("id");
    int titleId = Needed("title");
    std::string roomName = Needed("room");
    std::string picture = Needed("picture");   // in the list of characters
    int keyPrice = Optional("price");          // in points, for the key that opens the room; 0: it isn't sold
    bool isOpen = Optional("open");            // no key is needed
    int welcomeStoryId = Optional("welcome");  // read at the first visit; 0: none
    std::vector<Line> lines = Nullable("lines");
    std::vector<StoryReward> stories = Nullable("stories");
};

// The picture that a background shows between two times of the day.
struct TimedBackground : Json::Record {
    std::string startTime = Needed("from"), endTime = Needed("to");
    std::string file = Needed("file");
};

// Clothes, lines, a background or music for a character's room.
struct RoomItem : Json::Record {
    int id = Needed("id");
    int personId = Needed("person");
    ItemKind kind = Needed("kind");
    std::string name = Needed("name");
    std::string details = Optional("details");
    std::string picture = Optional("picture");                          // shown in the closet
    std::string file = Optional("file");                                // picture of a background, or music
    std::vector<TimedBackground> timedBackgrounds = Nullable("views");  // replace `file` at certain times
    std::vector<Face> faces = Nullable("faces");  // the character's expressions in this dress
    std::vector<Line> lines = Nullable("lines");  // what the character can say with this item
    int level = Optional("level").Or(1);  // level of affection at which the reader gets it; 0: at none
    int price = Optional("price");        // in points; 0: not for sale
    int score = Optional("score");        // raises the character's affection by this much
    int bundleId = Optional("bundle");
};

// A story that a character sends to the reader as a message.
struct Message : Json::Record {
    int storyId = Needed("story");
    int personId = Needed("person");  // the sender
    std::string title = Needed("title"), text = Needed("text");
    std::string date = Needed("date");    // text that the app shows unchanged
    int level = Optional("level").Or(1);  // level of affection at which it is sent
};

struct Banner : Json::Record {
    int id = Needed("id");
    std::string picture = Needed("picture");
    int type = Needed("type");          // what a tap opens, as a number that the app defines
    std::string data = Needed("data");  // details for `type`, such as an id
};

struct Content : Json::Record {
    std::vector<Person> people = Nullable("people");
    std::vector<RoomItem> roomItems = Nullable("things");
    std::vector<Message> messages = Nullable("messages");
    std::vector<Banner> banners = Nullable("banners");
    std::vector<int> levelScores = Nullable("levels");   // score needed to get from each level to the next
    int touchesBeforeBreak = Optional("touches").Or(5);  // touches until the character takes a break
    int breakMinutes = Optional("break_minutes").Or(30);

    const Person* FindPerson(int person) const {
        const auto found = std::ranges::find(people, person, &Person::id);
        return found == people.end() ? nullptr : &*found;
    }
};

}  // namespace Sample::Room
