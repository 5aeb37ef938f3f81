// The reader's choices for the room: who lives there, the items in use, and sweets that end a break.
#include "core/json/number.h"
#include "sample/records/id_ranges.h"
#include "sample/server/calls/videos.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/room.h"
#include "sample/server/stories/wares.h"

namespace {

using namespace Sample;

// Handles what the reader owns and chooses in the room: characters' rooms, furnishings, and the
// candies that end a break. Handlers check a request against the room's content, change the
// reader's saved state and then build the reply from the new state. The counts of keys and candies
// share one part of that state, while the choices for a character are kept in their bond, which is
// read, changed and saved as a whole. Ware providers describe the things that can be bought, with
// a function that hands them over.
constexpr char kRoom[] = "room";
// These counts apply until the first change is saved. From then on the saved number counts, even
// if it is 0.
constexpr int kKeysAtFirst = 1, kCandiesAtFirst = 2;
constexpr int kCandyPrice = 30;
constexpr auto kVideoShortens = std::chrono::minutes(15);
constexpr int kMostCandies = 999;  // in one purchase

// Gacha events play music only if the reader has some in the room, so the app needs the room's data at the
// start.
const ReplyAddition known(CairnConfig::API_GET_COMMON_USER,
                          [](Request& request) { return Room::Reply(request); });

int Keys(const Request& request) {
    return Json::NumberIn(StatePart(request.user, kRoom), "keys", kKeysAtFirst);
}
int Candies(const Request& request) {
    return Json::NumberIn(StatePart(request.user, kRoom), "candies", kCandiesAtFirst);
}
// Takes the new total, not a difference, so callers must read the present count first.
void Set(Request& request, std::string_view name, int count) { StatePart(request.user, kRoom)[name] = count; }

// Opens a character's room, but doesn't make them the reader's current character.
void Open(Request& request, int person) {
    // Stores the present answer before the room is opened, so that the opening can't change who is
    // current. It has to stay the first step.
    Room::SetCurrentPerson(request, Room::CurrentPerson(request));
    Room::Bond bond = Room::BondWith(request.user, person);
    bond.isRoomOpen = true;
    Room::SaveBond(request.user, person, bond);
}

// The key to a room is an item whose id is the offset plus the character's id. `release` and
// `keys` subtract the offset to find the character again.
Json::Object CharaRecord(const Request& request, const Room::Content& content, const Room::Person& person) {
    const Room::Bond bond = Room::BondWith(request.user, person.id);
    const bool isOpen = Room::IsOpen(request, person);
    return {{"m_title_id", person.titleId},
            {"m_chara_id", person.id},
            {"m_get_item_id", IdRanges::kKeyItemOffset + person.id},
            {"m_exchange_get_item_id", IdRanges::kKeyItemOffset + person.id},
            {"exchange_flag", !isOpen && person.keyPrice > 0 ? 1 : 0},
            {"point", person.keyPrice},
            {"img", Room::CachedUrl(person.picture)},
            {"release_flag", isOpen ? 1 : 0},
            {"active_flag", person.id == Room::CurrentPerson(request) ? 1 : 0},
            {"compel_message_flag", isOpen && !Room::WaitingMessages(request, person.id).empty() ? 1 : 0},
            {"get_date", ""},
            {"sort_number", person.id},
            {"is_story_flag", Room::StoriesOf(request, person).empty() ? 0 : 1},
            {"level", Room::LevelOf(content, bond.score).number},
            {"total_score", bond.score},
            {"favorite_flag", IsMarked(request.user, kFavouriteCharacters, person.id) ? 1 : 0}};
}

const CallHandler people(CairnConfig::API_MYROOM_CHARA_LIST, [](Request& request) -> Json::Object {
    const Room::Content& content = Room::ReadContent(request);
    Json::Array records;
    for (const Room::Person& person : content.people)
        records.push_back(CharaRecord(request, content, person));
    return {{"chara_list", std::move(records)}, {"myroom_key_count", Keys(request)}};
});

const CallHandler release(CairnConfig::API_MYROOM_CHARA_RELEASE, [](Request& request) -> Json::Object {
    const Room::Content& content = Room::ReadContent(request);
    const Room::Person* person =
        content.FindPerson(request.Number("m_get_item_id") - IdRanges::kKeyItemOffset);
    const int keys = Keys(request);
    // A key is spent only if the character exists, their room is still closed and a key is left,
    // so asking twice costs one key. Otherwise the call isn't an error: it answers with result 0
    // and the unchanged count.
    const bool isUsed = person && !Room::IsOpen(request, *person) && keys > 0;
    if (isUsed) {
        Set(request, "keys", keys - 1);
        Open(request, person->id);
    }
    return {{"use_result", isUsed ? 1 : 0}, {"myroom_key_count", Keys(request)}};
});

const WareProvider keys([](Request& request, int item) -> std::optional<Ware> {
    const Room::Content& content = Room::ReadContent(request);
    const Room::Person* person = content.FindPerson(item - IdRanges::kKeyItemOffset);
    // No value means that the item isn't the key of a known character.
    if (!person) return std::nullopt;
    // Buying a key opens the room at once and leaves the count of keys alone. The function copies
    // the id but refers to the request, so it must run while the request still exists.
    return Ware{.name = person->roomName + "の鍵",
                .price = person->keyPrice,
                .isOwned = Room::IsOpen(request, *person),
                .give = [&request, id = person->id] { Open(request, id); }};
});

const CallHandler closet(CairnConfig::API_MYROOM_CLOSET, [](Request& request) -> Json::Object {
    const int person = request.Number("chara_id");
    Json::Object reply;
    // Goes through the items once for each kind, because the reply has a list and two counts per
    // kind.
    for (const Room::ItemKind kind : {Room::kDress, Room::kLines, Room::kBackground, Room::kMusic}) {
        Json::Array records;
        int owned = 0;
        for (const Room::RoomItem& roomItem : Room::RoomItemsOf(request, person)) {
            if (roomItem.kind != kind) continue;
            records.push_back(Room::RecordOf(request, roomItem));
            if (Room::HasItem(request, roomItem)) ++owned;
        }
        // The names of the counts come from that of the list without its last part: "x_list" gives
        // "x_release_count" and "x_all_count".
        const std::string list = Room::ReplyListName(kind), name = list.substr(0, list.rfind('_'));
        reply[name + "_release_count"] = owned;
        // Has to come before the next line, which moves the records away.
        reply[name + "_all_count"] = records.size();
        reply[list] = std::move(records);
    }
    Room::Bond bond = Room::BondWith(request.user, person);
    // Must follow the loop above, so that the records are still built from the bond with its new
    // items.
    bond.newItems.clear();  // the reader sees them now
    Room::SaveBond(request.user, person, bond);
    return reply;
});

// Offers items for the room. `give` holds its own copy of the item, because the local one is gone
// by the time it runs.
const WareProvider roomItems([](Request& request, int item) -> std::optional<Ware> {
    const auto roomItem = Room::FindItem(request, item);
    if (!roomItem) return std::nullopt;
    return Ware{.name = roomItem->name,
                .price = roomItem->price,
                .isOwned = Room::HasItem(request, *roomItem),
                .give = [&request, roomItem = *roomItem] { Room::GiveItem(request, roomItem); }};
});

// The app may send a single value or an array: 5 gives {5}, [5, 6] gives both, and a missing field
// gives an empty list.
std::vector<int> NumbersIn(const Request& request, std::string_view name) {
    const Json::Value* value = request.fields.if_contains(name);
    if (!value) return {};
    return value->is_array() ? Json::To<std::vector<int>>(*value) : std::vector{Json::To<int>(*value)};
}

// Changes the items in use, but only if the reader has all of them. Kinds that aren't listed stay as they
// are. Id 0 removes the item of its kind.
bool Furnish(Request& request, int person, const std::vector<int>& kinds, const std::vector<int>& ids) {
    // The lists are read in pairs: kinds[i] says what ids[i] is. Different lengths can't be
    // matched.
    if (kinds.size() != ids.size()) return false;
    const auto all = Room::RoomItemsOf(request, person);
    // Starts with the items in use whose kinds aren't listed, then adds the new ones. With kinds
    // {dress, music} and ids {0, 7}, the lines and background stay, the dress goes and music 7
    // comes in.
    std::vector<int> inUse;
    for (const Room::RoomItem& roomItem : Room::ItemsInUse(request, person))
        if (std::ranges::count(kinds, roomItem.kind) == 0) inUse.push_back(roomItem.id);
    for (std::size_t i = 0; i < ids.size(); ++i) {
        if (ids[i] == 0) continue;
        const auto roomItem = std::ranges::find(all, ids[i], &Room::RoomItem::id);
        // The kind must match too, or an item could be put in the place of another kind and two of
        // its own kind would be in use. Nothing has been saved yet, so one bad item leaves the
        // room as it was.
        if (roomItem == all.end() || roomItem->kind != kinds[i] || !Room::HasItem(request, *roomItem))
            return false;
        inUse.push_back(roomItem->id);
    }
    Room::Bond bond = Room::BondWith(request.user, person);
    // Tells a choice of no items at all from a reader who hasn't chosen yet; the list alone would
    // be empty in both cases.
    bond.hasChosenItems = true;
    bond.chosenItems = std::move(inUse);
    Room::SaveBond(request.user, person, bond);
    return true;
}

const CallHandler setting(CairnConfig::API_MYROOM_SETTING, [](Request& request) -> Json::Object {
    const Room::Content& content = Room::ReadContent(request);
    const Room::Person* person = content.FindPerson(request.Number("chara_id"));
    bool isSet = person && Room::IsOpen(request, *person);
    // One call does two jobs. With "setting_type" it changes the items, without it the character
    // moves in. Both need an open room.
    if (isSet && request.fields.contains("setting_type"))
        isSet = Furnish(request, person->id, NumbersIn(request, "setting_type"),
                        NumbersIn(request, "setting_id"));
    else if (isSet)
        Room::SetCurrentPerson(request, person->id);
    Json::Object reply = Room::Reply(request);
    reply["setting_result"] = isSet ? 1 : 0;
    return reply;
});

// The hours aren't cut at a day: 3725 seconds give "01:02:05", and 90000 give "25:00:00".
std::string TimeOf(std::chrono::seconds time) {
    const auto left = time.count();
    return fmt::format("{:02}:{:02}:{:02}", left / 3600, left / 60 % 60, left % 60);
}

const CallHandler candies(CairnConfig::API_MYROOM_COOFEE_CHECK, [](Request& request) -> Json::Object {
    const int person = request.Number("chara_id");
    const auto left = Room::BreakTimeLeft(request, person);
    const Room::Level level =
        Room::LevelOf(Room::ReadContent(request), Room::BondWith(request.user, person).score);
    // Candies aren't offered for sale at the highest level, as there are no breaks to end.
    const bool takesBreaks = level.number < level.highest;  // touches don't count at the highest level
    return {{"m_get_item_id", IdRanges::kCandyItemId}, {"m_exchange_get_item_id", IdRanges::kCandyItemId},
            {"exchange_flag", takesBreaks ? 1 : 0},    {"point", kCandyPrice},
            {"coffee_count", Candies(request)},        {"limit_time", TimeOf(left)},
            {"usable_flag", left.count() > 0 ? 1 : 0}};
});

const CallHandler useCandy(CairnConfig::API_MYROOM_COOFEE_USE, [](Request& request) -> Json::Object {
    enum { kCandy = 1, kVideo };
    const int person = request.Number("chara_id"), way = request.Number("use_type");
    const bool isCandy = way == kCandy;
    // Every way other than a candy has to claim a watched video first. Without a claim the reply
    // is empty and nothing changes.
    if (!isCandy && !ClaimVideoReward(request, VideoReward::ForBreak)) return {};
    const int count = Candies(request);
    const bool isEnough = isCandy ? count > 0 : way == kVideo && Room::VideosLeft(request, person) > 0;
    // Without a running break nothing is used, so no candy is lost and no video is counted.
    const bool isUsed = isEnough && Room::BreakTimeLeft(request, person).count() > 0;
    if (isUsed) {
        // A candy takes away all the time that is left, a video 15 minutes: of a break of 40
        // minutes, 25 remain.
        Room::ShortenBreak(request, person, isCandy ? Room::BreakTimeLeft(request, person) : kVideoShortens);
        isCandy ? Set(request, "candies", count - 1) : Room::AddWatchedVideo(request, person);
    }
    Json::Object reply = Room::Reply(request);
    reply[isCandy ? "use_result" : "reward_result"] = isUsed ? 1 : 0;
    reply["coffee_count"] = Candies(request);
    return reply;
});

const WareProvider candyWares([](Request& request, int item) -> std::optional<Ware> {
    if (item != IdRanges::kCandyItemId) return std::nullopt;
    const int wanted = Json::NumberIn(request.fields, "exchange_count", 1);
    // The limits also keep the price within 30 to 29970, so it can't be negative or overflow.
    if (wanted < 1 || wanted > kMostCandies) return std::nullopt;
    return Ware{.name = fmt::format("キャンディー {}個", wanted),
                .price = kCandyPrice * wanted,
                .give = [&request, wanted] { Set(request, "candies", Candies(request) + wanted); }};
});

// The reader has played a character's message, or has skipped it for now.
const CallHandler message(CairnConfig::API_POST_COMPEL_MESSAGE, [](Request& request) -> Json::Object {
    constexpr int kSkipped = 1;
    const int story = request.Number("m_gstory_id");
    const bool isSkipped = request.Number("play_message_type") == kSkipped;
    // Checks that the story is a message before its state is saved, so no states pile up for other
    // ids.
    if (std::ranges::count(Room::ReadContent(request).messages, story, &Room::Message::storyId) == 0)
        return request.Refuse("there is no such message");
    // A skipped message stays in the character's memories as unplayed, so the reader can still
    // find it there.
    Room::SetMessageState(request, story,
                          isSkipped ? Room::MessageState::Skipped : Room::MessageState::Played);
    return Room::Reply(request);
});

}  // namespace
