// The reader's room: which character lives there, their clothes, lines and music, and their affection for the
// reader. The content files define characters and items under "room". A Bond has the reader's progress with
// one character.
//
//     Room::Bond bond = Room::BondWith(request.user, id);
//     bond.touches = 0;
//     Room::SaveBond(request.user, id, bond);
//     return Room::Reply(request);  // with "myroom_data"
#pragma once

#include "sample/records/room.h"
#include "sample/server/readers/belongings.h"

namespace Sample::Room {

const Content& ReadContent(const Request& request);

struct Bond : Json::Record {
    int score = Optional("score");                  // total affection
    int announcedLevel = Optional("told").Or(1);    // the highest level that the app has announced
    int touches = Optional("touches");              // number of touches since the last break
    int videos = Optional("videos");                // number of videos that shortened a break on `videoDay`
    int videoDay = Optional("video_day");           // such as 20261224
    std::int64_t breakEnd = Optional("break_end");  // seconds since 1970
    bool isRoomOpen = Optional("open");             // the reader has used a key for this character's room
    // Whether the reader has chosen items. If not, the first item that they have of each kind is in use,
    // except for lines.
    bool hasChosenItems = Optional("furnished");
    std::vector<int> chosenItems = Nullable("in_use");
    // Ids of items and stories that the reader hasn't looked at yet.
    std::vector<int> newItems = Nullable("new_things"), newStories = Nullable("new_stories");
    // Stories that were added on a later day and won't be announced any more.
    std::vector<int> announcedStories = Nullable("added");
};
Bond BondWith(const User& user, int person);
void SaveBond(User& user, int person, const Bond& bond);

// How far the character's affection for the reader has grown.
struct Level {
    int number = 1, highest = 1;
    int score = 0, neededScore = 0;  // score reached within the level; score needed for the next level
};
Level LevelOf(const Content& content, int score);

// The stories of a character's room, without those that will be added on a later day.
std::vector<StoryReward> StoriesOf(const Request& request, const Person& person);
// All items for this character's room, including those that the reader doesn't have.
std::vector<RoomItem> RoomItemsOf(const Request& request, int person);
std::optional<RoomItem> FindRoomItem(const Request& request, int id);
std::optional<RoomItem> FindItem(const Request& request, int item);  // by the id under which it is sold

int CurrentPerson(const Request& request);  // character who is in the room; 0 if the reader can't enter any
void SetCurrentPerson(Request& request, int person);
bool IsOpen(const Request& request, const Person& person);

bool HasItem(const Request& request, const RoomItem& roomItem);
void GiveItem(Request& request, const RoomItem& roomItem);
std::vector<RoomItem> ItemsInUse(const Request& request, int person);
std::map<int, Line> LinesOf(const Request& request, int person);  // the character's sentences, by line id

enum class MessageState { NotYet, Skipped, Played };
MessageState MessageStateOf(const Request& request, const Message& message);
void SetMessageState(Request& request, int story, MessageState heard);
std::vector<Message> WaitingMessages(const Request& request, int person);  // neither skipped nor played

// Marks a story as new that the reader got elsewhere, for example in an event.
void MarkStoryAsNew(Request& request, int story);

// Raises the affection. `why` is shown in its history. New items and stories of a new level are marked as
// new.
void AddScore(Request& request, int person, int score, std::string_view why);
// The reader has touched the character. That raises the affection, except during a break or at the highest
// level.
void Touch(Request& request, int person);
std::chrono::seconds BreakTimeLeft(const Request& request, int person);  // until touches count again
void ShortenBreak(Request& request, int person, std::chrono::seconds by);
int VideosLeft(const Request& request, int person);  // videos that can still shorten a break today
void AddWatchedVideo(Request& request, int person);

// The address of a picture that the app caches for some weeks, or until the content is packed again.
std::string CachedUrl(const std::string& picture);
// The item in the app's format, for the closet and for bundles.
Json::Object RecordOf(const Request& request, const RoomItem& roomItem);
int ItemIdOf(const RoomItem& roomItem);  // the id under which it is sold
// The id with which the app asks for details of a story of the room.
int ItemIdOf(const StoryReward& reward);
std::optional<StoryReward> FindReward(const Request& request, int item);  // by the id in the app's calls
int CategoryOf(ItemKind kind);             // number of the kind in bundles and events
std::string ReplyListName(ItemKind kind);  // name of the list in replies that has items of this kind

// The answer to calls about the room: its current state, as "myroom_data". With `tellsOfLevel`, it also
// announces a level that the app hasn't announced yet.
Json::Object Reply(Request& request, bool tellsOfLevel = false);

}  // namespace Sample::Room
