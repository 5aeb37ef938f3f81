/*
 * Keeps the reader's progress with each character as a Bond in the user's state, and combines it
 * with the room's content from the catalogue. Levels aren't stored but worked out from the total
 * score, and they decide which items, stories and messages the reader has. BondWith returns a copy
 * and SaveBond replaces the whole record, so a function must save its copy before it calls another
 * that saves the same bond, and read it again afterwards. Touches, gifts and other gains go
 * through AddScore, which also marks what a new level brings.
 */
#include "sample/server/stories/room.h"

#include "core/json/number.h"
#include "sample/server/readers/history.h"
#include "sample/server/readers/newcomers.h"
#include "sample/server/stories/prizes.h"

namespace Sample::Room {

namespace {

constexpr char kRoom[] = "room", kBonds[] = "room_bonds", kOwnedItems[] = "room_things",
               kHeard[] = "room_messages";
constexpr int kScorePerTouch = 10, kVideosPerDay = 2;

// `key` may be a member pointer or a function. The first match is returned as a copy.
template <class Key>
std::optional<RoomItem> FindBy(const Request& request, Key key, int value) {
    const auto& roomItems = ReadContent(request).roomItems;
    const auto found = std::ranges::find(roomItems, value, key);
    return found == roomItems.end() ? std::nullopt : std::optional(*found);
}

int LevelWith(const Request& request, int person) {
    return LevelOf(ReadContent(request), BondWith(request.user, person).score).number;
}

// Readers have earned a room's stories if they can enter the room, and if the affection has reached the
// story's level. The welcome story needs no level.
const PrizeProvider stories([](const Request& request, int story) -> std::optional<bool> {
    // Generic because both StoryReward and Message have a `storyId`.
    const auto isIt = [story](const auto& each) { return each.storyId == story; };
    const Content& content = ReadContent(request);
    for (const Person& person : content.people) {
        if (person.welcomeStoryId == story) return IsOpen(request, person);
        if (std::ranges::none_of(person.stories, isIt)) continue;
        // The check above uses the full list, but this one leaves out stories that will be added
        // later. Such a story is therefore still a prize, just not earned yet, and doesn't appear
        // as an ordinary story.
        const auto there = StoriesOf(request, person);
        const auto reward = std::ranges::find_if(there, isIt);
        return reward != there.end() && IsOpen(request, person) &&
               reward->level <= LevelWith(request, person.id);
    }
    const auto message = std::ranges::find_if(content.messages, isIt);
    if (message == content.messages.end()) return std::nullopt;
    const Person* person = content.FindPerson(message->personId);
    return person && IsOpen(request, *person) && message->level <= LevelWith(request, person->id);
});

}  // namespace

const Content& ReadContent(const Request& request) { return request.catalogue.Read<Content>(kRoom); }

// Without a saved bond, an empty object is read, which gives the defaults of the fields, such as
// announced level 1.
Bond BondWith(const User& user, int person) {
    const Json::Value* bond = StatePart(user, kBonds).if_contains(std::to_string(person));
    return Json::To<Bond>(bond ? *bond : Json::Object());
}

// The keys must match those in Bond. A field that is missing here would be lost at the next save.
void SaveBond(User& user, int person, const Bond& bond) {
    StatePart(user, kBonds)[std::to_string(person)] = {
        {"score", bond.score},
        {"told", bond.announcedLevel},
        {"touches", bond.touches},
        {"videos", bond.videos},
        {"video_day", bond.videoDay},
        {"break_end", bond.breakEnd},
        {"open", bond.isRoomOpen},
        {"furnished", bond.hasChosenItems},
        {"in_use", boost::json::value_from(bond.chosenItems)},
        {"new_things", boost::json::value_from(bond.newItems)},
        {"new_stories", boost::json::value_from(bond.newStories)},
        {"added", boost::json::value_from(bond.announcedStories)}};
}

// Takes the score for each level off the total until the rest is too small. With levelScores {100,
// 200}, a score of 150 gives level 2 with 50 of 200, and the highest level is 3. Exactly 100 is
// already level 2, with 0 of 200.
Level LevelOf(const Content& content, int score) {
    Level level{.highest = static_cast<int>(content.levelScores.size()) + 1, .score = score};
    for (const int next : content.levelScores) {
        level.neededScore = next;
        if (level.score < next) return level;
        level.score -= next;
        ++level.number;
    }
    // At the highest level there is nothing left to reach, so progress is shown as complete. In
    // the example, 300 or more gives level 3 with 200 of 200.
    level.score = level.neededScore;
    return level;
}

int CurrentPerson(const Request& request) {
    // 0 means that nobody has been chosen yet. Then the first character whose room is open is
    // used.
    if (const int person = Json::NumberIn(StatePart(request.user, kRoom), "person")) return person;
    for (const Person& person : ReadContent(request).people)
        if (IsOpen(request, person)) return person.id;
    return 0;
}

void SetCurrentPerson(Request& request, int person) { StatePart(request.user, kRoom)["person"] = person; }

bool IsOpen(const Request& request, const Person& person) {
    return person.isOpen || BondWith(request.user, person.id).isRoomOpen;
}

bool HasItem(const Request& request, const RoomItem& roomItem) {
    const int level = LevelWith(request, roomItem.personId);
    // Level 0 means that no level brings the item. Without this check everybody would have it,
    // since levels start at 1.
    return (roomItem.level != 0 && roomItem.level <= level) ||
           IsMarked(request.user, kOwnedItems, roomItem.id);
}

void GiveItem(Request& request, const RoomItem& roomItem) {
    StatePart(request.user, kOwnedItems)[std::to_string(roomItem.id)] = 1;
    Bond bond = BondWith(request.user, roomItem.personId);
    bond.newItems.push_back(roomItem.id);
    // Must come before AddScore, which reads the bond again and saves it. Saving this copy later
    // would undo the new score.
    SaveBond(request.user, roomItem.personId, bond);
    AddScore(request, roomItem.personId, roomItem.score, roomItem.name);
}

std::vector<StoryReward> StoriesOf(const Request& request, const Person& person) {
    const DateTime first = FirstDay(request);
    auto stories = person.stories;
    std::erase_if(stories, [&](const StoryReward& reward) {
        // A story with 3 days appears once three full days have passed since the first day.
        return first + std::chrono::days(reward.daysUntilAdded) > request.now;
    });
    return stories;
}

// Sorted by id, because the items come from several files.
std::vector<RoomItem> RoomItemsOf(const Request& request, int person) {
    auto roomItems = ReadContent(request).roomItems;
    std::erase_if(roomItems, [person](const RoomItem& roomItem) { return roomItem.personId != person; });
    std::ranges::sort(roomItems, {}, &RoomItem::id);
    return roomItems;
}

std::optional<RoomItem> FindRoomItem(const Request& request, int id) {
    return FindBy(request, &RoomItem::id, id);
}
std::optional<RoomItem> FindItem(const Request& request, int item) {
    return FindBy(
        request, [](const RoomItem& roomItem) { return ItemIdOf(roomItem); }, item);
}

std::vector<RoomItem> ItemsInUse(const Request& request, int person) {
    const Bond bond = BondWith(request.user, person);
    // A kind in this set is already taken, so lines are dropped from the start.
    std::set<ItemKind> there{kLines};  // no extra lines are in use until the reader chooses some
    auto roomItems = RoomItemsOf(request, person);
    std::erase_if(roomItems, [&](const RoomItem& roomItem) {
        // Once the reader has chosen, only the choice counts. An empty choice leaves nothing in
        // use.
        if (bond.hasChosenItems) return std::ranges::count(bond.chosenItems, roomItem.id) == 0;
        // Ownership is tested first, so that an item the reader lacks doesn't take the place of
        // its kind. As the items are sorted, the one with the lowest id wins: if items 1 and 2 are
        // of one kind and the reader has only 2, then 2 is in use.
        return !HasItem(request, roomItem) || !there.insert(roomItem.kind).second;
    });
    return roomItems;
}

// A story without an entry reads as 0, which is NotYet. The states are saved as numbers, so their
// order in the enum must not change.
MessageState MessageStateOf(const Request& request, const Message& message) {
    return static_cast<MessageState>(
        Json::NumberIn(StatePart(request.user, kHeard), std::to_string(message.storyId)));
}

void SetMessageState(Request& request, int story, MessageState heard) {
    StatePart(request.user, kHeard)[std::to_string(story)] = static_cast<int>(heard);
}

std::vector<Message> WaitingMessages(const Request& request, int person) {
    const Content& content = ReadContent(request);
    const int level = LevelWith(request, person);
    auto messages = content.messages;
    std::erase_if(messages, [&](const Message& message) {
        return message.personId != person || message.level > level ||
               MessageStateOf(request, message) != MessageState::NotYet;
    });
    return messages;
}

void MarkStoryAsNew(Request& request, int story) {
    const auto place = request.catalogue.FindStory(story);
    if (!place) return;
    for (const Person& person : ReadContent(request).people) {
        // Goes by title, so the story is marked for each character of that title, even if it isn't
        // among the stories of their room.
        if (person.titleId != place->title->id) continue;
        Bond bond = BondWith(request.user, person.id);
        bond.newStories.push_back(story);
        SaveBond(request.user, person.id, bond);
    }
}

void AddScore(Request& request, int person, int score, std::string_view why) {
    // Gifts may be worth nothing, and then they leave no line in the history.
    if (score != 0) History::AddLine(request, History::AffectionHistoryName(person), why, score);
    const Content& content = ReadContent(request);
    Bond bond = BondWith(request.user, person);
    const int before = LevelOf(content, bond.score).number;
    bond.score += score;
    const int after = LevelOf(content, bond.score).number;
    const auto isNew = [&](const auto& roomItem) {
        // Covers all levels passed at once. If the first level needs 100, going from 95 to 105
        // changes level 1 to 2, and only things of level 2 are new. Those of level 0 or 1 never
        // match.
        return roomItem.level > before && roomItem.level <= after;
    };
    for (const RoomItem& roomItem : RoomItemsOf(request, person))
        if (isNew(roomItem)) bond.newItems.push_back(roomItem.id);
    if (const Person* who = content.FindPerson(person))
        for (const StoryReward& reward : StoriesOf(request, *who))
            if (isNew(reward)) bond.newStories.push_back(reward.storyId);
    SaveBond(request.user, person, bond);
}

void Touch(Request& request, int person) {
    const Content& content = ReadContent(request);
    const Level level = LevelOf(content, BondWith(request.user, person).score);
    // During a break or at the highest level, the touch isn't counted either.
    if (BreakTimeLeft(request, person).count() > 0 || level.number == level.highest) return;
    AddScore(request, person, kScorePerTouch, "タッチ");
    // Read only now, because AddScore has just saved a new score and perhaps new items.
    Bond bond = BondWith(request.user, person);
    // The touch that reaches the limit still raises the affection, then starts the break and
    // resets the count.
    if (++bond.touches >= content.touchesBeforeBreak) {
        bond.touches = 0;
        bond.breakEnd = (request.now + std::chrono::minutes(content.breakMinutes)).time_since_epoch().count();
    }
    SaveBond(request.user, person, bond);
}

std::chrono::seconds BreakTimeLeft(const Request& request, int person) {
    const DateTime end(std::chrono::seconds(BondWith(request.user, person).breakEnd));
    // An end in the past, or 0 if there was no break yet, gives zero instead of a negative time.
    return std::max(end - request.now, std::chrono::seconds(0));
}

int VideosLeft(const Request& request, int person) {
    const Bond bond = BondWith(request.user, person);
    // Videos of an earlier day don't count, so the number needs no reset at midnight.
    return kVideosPerDay - (bond.videoDay == Dates::DateNumber(request.now) ? bond.videos : 0);
}

void ShortenBreak(Request& request, int person, std::chrono::seconds by) {
    Bond bond = BondWith(request.user, person);
    // The end may move into the past, which BreakTimeLeft treats as no break.
    bond.breakEnd -= by.count();
    SaveBond(request.user, person, bond);
}

void AddWatchedVideo(Request& request, int person) {
    Bond bond = BondWith(request.user, person);
    // VideosLeft reads the saved bond, so this gives the number already watched today plus one: 2
    // - 2 + 1 = 1 for the first video, 2 - 1 + 1 = 2 for the second. On a new day it starts at 1
    // again.
    bond.videos = kVideosPerDay - VideosLeft(request, person) + 1;
    bond.videoDay = Dates::DateNumber(request.now);
    SaveBond(request.user, person, bond);
}

}  // namespace Sample::Room
