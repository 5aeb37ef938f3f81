// Visits to the room, touches, and the character's memories.
#include "sample/server/stories/gacha.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/room.h"

namespace {

using namespace Sample;

// Answers visits and touches, and gathers what a character has left the reader to look back on.
// The memories are put together from three sources: stories earned by the level of the bond,
// stories and pictures from gacha events, and messages. A function for each kind builds records
// with the same sort of flags, which are then counted for the totals. The marks for new stories
// live in the bond, so they are read for all the records before they are cleared and saved.
enum { kStill = 1 };              // the "album_type" of a picture
constexpr int kIllustration = 2;  // type of an item in a gacha event
constexpr int kEventGenre = 9;    // genre of stories that readers can only get in events

const CallHandler top(CairnConfig::API_MYROOM_TOP,
                      [](Request& request) { return Room::Reply(request, true); });

const CallHandler appeal(CairnConfig::API_MYROOM_APPEAL, [](Request& request) -> Json::Object {
    const int person = request.Number("chara_id");
    // Only the character who is in the room now can be touched. This can fail if the app still
    // shows someone else after a change.
    if (person != Room::CurrentPerson(request)) return request.Fail(404, "その人はお部屋にいません。");
    // Comes before the reply, so that the reply is built from the state after the touch.
    Room::Touch(request, person);
    return Room::Reply(request, true);
});

// Marks a character as a favourite. The bookshelf and the title's page use the same mark.
const CallHandler favorite(CairnConfig::API_MYROOM_CHARA_FAVORITE, [](Request& request) -> Json::Object {
    // A second call removes the mark. HasCharacter is passed along as the test for the id.
    ToggleMark(request, kFavouriteCharacters, "m_chara_id", HasCharacter);
    return Room::Reply(request);
});

// Lists locked stories too, so the app can show what is still to come. At level 3, rewards of
// levels 2 and 3 have "release_flag" 1, and one of level 4 has 0.
Json::Array StoryRecords(const Request& request, const Room::Person& person, const Room::Bond& bond) {
    const int level = Room::LevelOf(Room::ReadContent(request), bond.score).number;
    Json::Array records;
    for (const Room::StoryReward& reward : Room::StoriesOf(request, person))
        records.push_back({{"m_gstory_id", reward.storyId},
                           {"m_get_item_id", Room::ItemIdOf(reward)},
                           {"details", reward.details},
                           {"new_flag", std::ranges::count(bond.newStories, reward.storyId)},
                           {"release_flag", reward.level <= level ? 1 : 0},
                           {"sort_number", records.size()}});
    return records;
}

// The stories of the character's title that readers can get in events.
Json::Array EventStoryRecords(Request& request, int title, const Room::Bond& bond) {
    Json::Array records;
    for (const Gacha::Event& event : Gacha::Events(request)) {
        for (const Gacha::Item& item : event.items) {
            const auto place = request.catalogue.FindStory(item.storyId);
            // The test for an unknown story must come first, as the others read its place.
            if (!place || place->story->genre != kEventGenre || place->title->id != title) continue;
            records.push_back({{"m_gstory_id", item.storyId},
                               {"m_get_item_id", item.id},
                               {"gacha_series_title", event.title},
                               {"new_flag", std::ranges::count(bond.newStories, item.storyId)},
                               {"release_flag", Gacha::HasItem(request, event, item) ? 1 : 0},
                               {"sort_number", records.size()}});
        }
    }
    return records;
}

// The pictures from events about the character's title, without those that the reader can't get any more.
Json::Array AlbumRecords(Request& request, int title) {
    Json::Array records;
    for (const Gacha::Event& event : Gacha::Events(request)) {
        if (std::ranges::count(event.titleIds, title) == 0) continue;
        // While an event runs, a picture that the reader lacks is listed with "release_flag" 0.
        // After the end it disappears, but one they own stays.
        const bool isOver = Gacha::StatusOf(request, event) == Gacha::Status::End;
        for (const Gacha::Item& item : event.items) {
            const bool isOwned = Gacha::HasItem(request, event, item);
            if (item.type != kIllustration || (isOver && !isOwned)) continue;
            records.push_back({{"album_type", int{kStill}},
                               {"thumbnail_file_name", item.thumbnail},
                               {"download_file_name", item.fullPicture},
                               {"name", item.name},
                               {"release_flag", isOwned ? 1 : 0},
                               {"sort_number", records.size()}});
        }
    }
    return records;
}

// Messages that the character hasn't sent yet are left out, so that the list doesn't give them
// away. Skipped ones count as unplayed, while the rest have the flag 0.
Json::Array MessageRecords(const Request& request, int person) {
    Json::Array records;
    for (const Room::Message& message : Room::ReadContent(request).messages) {
        const Room::MessageState heard = Room::MessageStateOf(request, message);
        if (message.personId != person || heard == Room::MessageState::NotYet) continue;
        records.push_back({{"m_gstory_id", message.storyId},
                           {"memory_title", message.title},
                           {"start_date", message.date},
                           {"unplayed_flag", heard == Room::MessageState::Skipped ? 1 : 0},
                           {"sort_number", records.size()}});
    }
    return records;
}

// Each record must have the flag, because `at` throws if it is missing. Just the value 1 counts.
std::ptrdiff_t CountOf(const Json::Array& records, std::string_view flag) {
    return std::ranges::count_if(
        records, [flag](const Json::Value& record) { return record.get_object().at(flag) == 1; });
}

// Titles know their main characters by name. For anyone else, the name of the room has to do.
std::string NameOf(const Request& request, const Room::Person& person) {
    for (const Title& title : request.catalogue.Titles())
        if (title.mainCharacter.id == person.id) return title.mainCharacter.name;
    return person.roomName;
}

// Lists the character's stories, pictures and messages. Then none of the stories is marked as new any more.
const CallHandler memories(CairnConfig::API_MYROOM_MEMORY, [](Request& request) -> Json::Object {
    const Room::Content& content = Room::ReadContent(request);
    const Room::Person* person = content.FindPerson(Room::CurrentPerson(request));
    if (!person) return {};
    // A copy of the bond. The records below read its marks for new stories, and clearing them has
    // no effect on the user's state until SaveBond.
    Room::Bond bond = Room::BondWith(request.user, person->id);
    const Json::Array stories = StoryRecords(request, *person, bond),
                      events = EventStoryRecords(request, person->titleId, bond),
                      album = AlbumRecords(request, person->titleId),
                      messages = MessageRecords(request, person->id);
    // Must come after the lists of stories and events are built, or no story would be shown as
    // new. The reader sees the marks this once.
    bond.newStories.clear();
    Room::SaveBond(request.user, person->id, bond);
    Json::Object reply{{"chara_name", NameOf(request, *person)},
                       {"reward_story_release_count", CountOf(stories, "release_flag")},
                       {"reward_story_all_count", stories.size()},
                       {"reward_story_list", stories},
                       {"event_story_release_count", CountOf(events, "release_flag")},
                       {"event_story_all_count", events.size()},
                       {"event_story_list", events},
                       {"album_release_count", CountOf(album, "release_flag")},
                       {"album_all_count", album.size()},
                       {"album_list", album},
                       {"unplayed_message_flag", CountOf(messages, "unplayed_flag") > 0 ? 1 : 0},
                       {"compel_message_list", messages}};
    // Room::Reply runs after SaveBond, so the room's data in this reply already reflects the
    // cleared marks.
    Merge(Room::Reply(request), reply);
    return reply;
});

}  // namespace
