// The reader's room: who can live there, what they wear, say and play, and how fond they have grown of the
// reader. Content files tell of people and things under "room"; what has become of them stands in a Bond for
// each person.
//
//     Room::Bond bond = Room::BondWith(request.user, id);
//     bond.touches = 0;
//     Room::Keep(request.user, id, bond);
//     return Room::Reply(request);  // with "myroom_data"
#pragma once

#include "sample/records/room.h"
#include "sample/server/readers/belongings.h"

namespace Sample::Room {

const Content& Read(const Request& request);

struct Bond : Json::Record {
    int score = Optional("score");           // collected in all
    int toldLevel = Optional("told").Or(1);  // that the reader has heard of
    int touches = Optional("touches");       // since the last break
    int videos = Optional("videos");         // that shortened one, on `videoDay`
    int videoDay = Optional("video_day");
    std::int64_t breakEnd = Optional("break_end");
    bool isOpen = Optional("open");  // the reader has used a key
    bool isFurnished =
        Optional("furnished");  // the reader has chosen: before, the first of each kind is in use
    std::vector<int> inUse = Nullable("in_use");
    std::vector<int> newThings = Nullable("new_things"), newStories = Nullable("new_stories");
    std::vector<int> added = Nullable("added");  // stories that came later, and that the reader knows of
};
Bond BondWith(const User& user, int person);
void Keep(User& user, int person, const Bond& bond);

struct Level {
    int number = 1, last = 1;
    int now = 0, next = 0;  // the score within it
};
Level LevelOf(const Content& content, int score);

std::vector<Reward> StoriesOf(const Request& request, const Person& person);  // that are there by now
std::vector<Thing> ThingsOf(const Request& request, int person);
std::optional<Thing> FindThing(const Request& request, int id);
std::optional<Thing> FindItem(const Request& request, int item);  // a thing as it is sold

int CurrentPerson(const Request& request);  // who lives there; 0: the sample has nobody
void MoveIn(Request& request, int person);
bool IsOpen(const Request& request, const Person& person);

bool Has(const Request& request, const Thing& thing);
void Give(Request& request, const Thing& thing);
std::vector<Thing> InUse(const Request& request, int person);
std::map<int, Line> LinesOf(const Request& request, int person);  // by the ids that the app knows

enum class Heard { NotYet, Skipped, Played };
Heard HeardOf(const Request& request, const Message& message);
void SetHeard(Request& request, int story, Heard heard);
std::vector<Message> Waiting(const Request& request, int person);

// One of the title's that the reader has got elsewhere: it is new among the memories.
void NoteStory(Request& request, int story);

// May bring a level, and what comes with it.
void AddScore(Request& request, int person, int score, std::string_view why);
void Touch(Request& request, int person);  // counts, unless there is a break
std::chrono::seconds BreakLeft(const Request& request, int person);
void ShortenBreak(Request& request, int person, std::chrono::seconds by);
int VideosLeft(const Request& request, int person);  // that may shorten a break today
void CountVideo(Request& request, int person);

// The address of a picture that the app keeps for some weeks, or until it is packed anew.
std::string CachedUrl(const std::string& picture);
// A thing as the closet and the bundles show it.
Json::Object RecordOf(const Request& request, const Thing& thing);
int ItemOf(const Thing& thing);  // as it is sold
// A story that a level opens, as the memories show it.
int ItemOf(const Reward& reward);
std::optional<Reward> FindReward(const Request& request, int item);
int CategoryOf(Kind kind);      // as bundles and events number them
std::string ListOf(Kind kind);  // under which replies have the things of a kind

// What the app is told of the room, as "myroom_data". `tellsOfLevel`: of a new one, which it will announce.
Json::Object Reply(Request& request, bool tellsOfLevel = false);

}  // namespace Sample::Room
