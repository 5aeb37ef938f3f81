// Who can live in a reader's room, and what is there, as the content files tell of it.
#pragma once

#include "core/json/record.h"

namespace Sample::Room {

// Numbered as in the app.
enum Kind { kDress = 1, kLines, kBackground, kMusic };

struct Face : Json::Record {
    int type = Optional("type").Or(1);  // 1: how somebody usually looks
    std::string picture = Needed("picture");
};

// Is said from one time of the day to another; without them at any hour.
struct Line : Json::Record {
    int face = Optional("face").Or(1);
    std::string text = Needed("text");
    std::string voice = Optional("voice");  // the file of it, as far as it is spoken
    std::string english = Optional("english");
    std::string from = Optional("from").Or(std::string("00:00")),
                to = Optional("to").Or(std::string("00:00"));
};

struct Reward : Json::Record {
    int level = Needed("level");
    int story = Needed("story");
    std::string details = Optional("details");  // what opens it
    int days = Optional("days");                // after a reader's first one it is added
};

struct Person : Json::Record {
    int id = Needed("id");
    int title = Needed("title");
    std::string room = Needed("room");        // what it is called
    std::string picture = Needed("picture");  // in the list of those who could live here
    int price = Optional("price");            // of a key, in points; 0: it isn't sold
    bool isOpen = Optional("open");           // from the start
    int welcome = Optional("welcome");        // a story
    std::vector<Line> lines = Nullable("lines");
    std::vector<Reward> stories = Nullable("stories");
};

// How a background looks from one time of the day to another.
struct View : Json::Record {
    std::string from = Needed("from"), to = Needed("to");
    std::string file = Needed("file");
};

struct Thing : Json::Record {
    int id = Needed("id");
    int person = Needed("person");
    Kind kind = Needed("kind");
    std::string name = Needed("name");
    std::string details = Optional("details");
    std::string picture = Optional("picture");    // in the closet
    std::string file = Optional("file");          // of a background or music
    std::vector<View> views = Nullable("views");  // at other hours than `file`
    std::vector<Face> faces = Nullable("faces");  // of a dress
    std::vector<Line> lines = Nullable("lines");
    int level = Optional("level").Or(1);  // brings it by itself; 0: no level does
    int price = Optional("price");        // in points; 0: it isn't sold
    int score = Optional("score");        // that it brings
    int bundle = Optional("bundle");
};

// A story in which somebody has something to say.
struct Message : Json::Record {
    int story = Needed("story");
    int person = Needed("person");
    std::string title = Needed("title"), text = Needed("text");
    std::string date = Needed("date");    // as it is shown
    int level = Optional("level").Or(1);  // from which on it comes
};

struct Banner : Json::Record {
    int id = Needed("id");
    std::string picture = Needed("picture");
    int type = Needed("type");
    std::string data = Needed("data");
};

struct Content : Json::Record {
    std::vector<Person> people = Nullable("people");
    std::vector<Thing> things = Nullable("things");
    std::vector<Message> messages = Nullable("messages");
    std::vector<Banner> banners = Nullable("banners");
    std::vector<int> levels = Nullable("levels");  // what each takes until the next; after them is the last
    int touches = Optional("touches").Or(5);       // until a break
    int breakMinutes = Optional("break_minutes").Or(30);

    const Person* Find(int person) const {
        const auto found = std::ranges::find(people, person, &Person::id);
        return found == people.end() ? nullptr : &*found;
    }
};

}  // namespace Sample::Room
