// Describes the room in the app's format.
#include "sample/records/id_ranges.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/room.h"

namespace Sample::Room {

namespace {

// Each person or item numbers its lines from its own id times this, so a source can hold at most
// 1000 lines before it runs into the next id's block.
constexpr int kLineIds = 1000;

struct KindNames {
    const char *shown, *list;
    int category;
};
// CategoryOf, ReplyListName and Released index this directly with an ItemKind, so the rows must
// stay in the order of that enum's values, and a new kind needs a row here. Row 0 is blank.
constexpr KindNames kKinds[] = {{"", "", 0},
                                {"衣装", "dress_list", 16},
                                {"会話", "comment_pack_list", 17},
                                {"背景", "bg_image_list", 18},
                                {"BGM", "bgm_list", 8}};

// The records follow the order of the items in use. If two of them have a face of the same type,
// both are sent.
Json::Array FaceRecords(const std::vector<RoomItem>& inUse) {
    Json::Array records;
    for (const RoomItem& roomItem : inUse)
        for (const Face& face : roomItem.faces)
            records.push_back({{"face_type", face.type}, {"img", CachedUrl(face.picture)}});
    return records;
}

// LinesOf returns a map, so the records are sorted by id. The lines' times lack seconds, which are
// added here: 08:30 becomes 08:30:00.
Json::Array LineRecords(const Request& request, int person) {
    Json::Array records;
    for (const auto& [id, line] : LinesOf(request, person))
        records.push_back({{"comment_id", id},
                           {"face_type", line.face},
                           {"comment", line.text},
                           {"voice_file", line.voice},
                           {"start_time", line.startTime + ":00"},
                           {"end_time", line.endTime + ":00"}});
    return records;
}

Json::Array BannerRecords(const Content& content) {
    Json::Array records;
    for (const Banner& banner : content.banners)
        records.push_back({{"banner_id", banner.id},
                           {"img", CachedUrl(banner.picture)},
                           {"type", banner.type},
                           {"data", banner.data}});
    return records;
}

// Uses the first item of this kind that is in use, and returns an empty text if there is none. A
// timed background whose span contains the current time takes precedence over the item's own file.
std::string FileOf(const Request& request, const std::vector<RoomItem>& inUse, ItemKind kind) {
    const auto roomItem = std::ranges::find(inUse, kind, &RoomItem::kind);
    if (roomItem == inUse.end()) return "";
    const std::string now = Dates::Format("{2:02}:{3:02}", request.now);
    // The times are compared as text, which works only because hours and minutes are padded to two
    // digits: "09:05" sorts before "10:00". Both ends are included, and the first match wins. A
    // span from 22:00 to 05:00 would match no time, so a night needs two entries.
    const auto view = std::ranges::find_if(roomItem->timedBackgrounds, [&](const TimedBackground& view) {
        return view.startTime <= now && now <= view.endTime;
    });
    return view == roomItem->timedBackgrounds.end() ? roomItem->file : view->file;
}

// Tells the app what the reader has unlocked since level `told`, the last one that was announced: the kinds
// of items, and a story.
Json::Object Released(const Request& request, const Person& person, int told, int level) {
    // Excludes `told` and includes `level`: after a rise from 3 to 5, levels 4 and 5 are new. The
    // lambda is generic because both room items and story rewards have a level.
    const auto isNew = [&](const auto& roomItem) { return roomItem.level > told && roomItem.level <= level; };
    // A set, so that several new items of one kind give its name only once.
    std::set<std::string> names;
    for (const RoomItem& roomItem : RoomItemsOf(request, person.id))
        if (isNew(roomItem)) names.insert(kKinds[roomItem.kind].shown);
    // The reply has room for a single story. If several are new, the last one in the list is sent;
    // 0 means that there is none.
    int story = 0;
    for (const StoryReward& reward : StoriesOf(request, person))
        if (isNew(reward)) story = reward.storyId;
    if (story != 0) names.insert("親密度ストーリー");
    return {{"notice_flag", 1},
            {"release_category_list", boost::json::value_from(names)},
            {"release_gstory_id", story}};
}

// Only the first waiting message is sent. Without one, the record has just the flag, and the other
// fields are left out.
Json::Object MessageRecord(const Request& request, int person) {
    const auto waiting = WaitingMessages(request, person);
    if (waiting.empty()) return {{"compel_message_flag", false}};
    const Message& message = waiting.front();
    return {{"compel_message_flag", true},
            {"compel_message_id", message.storyId},
            {"compel_message_popup_title", message.title},
            {"compel_message_popup_sentence", message.text}};
}

// Skips the current person, whose message is already in MessageRecord, and people who aren't open
// to the reader.
bool OthersHaveMessages(const Request& request, const Content& content, int person) {
    return std::ranges::any_of(content.people, [&](const Person& other) {
        return other.id != person && IsOpen(request, other) && !WaitingMessages(request, other.id).empty();
    });
}

// True if the reader has started the welcome story, or if there is none.
bool IsWelcomed(const Request& request, const Person& person) {
    return person.welcomeStoryId == 0 || IsMarked(request.user, kBookmarks, person.welcomeStoryId);
}

// Whether stories have been added that the app hasn't announced yet. Marks them as announced. Stories that
// were added before the reader started the welcome story are never announced.
bool TellOfAdded(const Request& request, const Person& person, Bond& bond) {
    // The level comes from the score and not from `announcedLevel`, so it doesn't matter whether
    // Reply has already raised that.
    const int level = LevelOf(ReadContent(request), bond.score).number;
    bool isAny = false;
    for (const StoryReward& reward : StoriesOf(request, person)) {
        // Stories with 0 days were there from the start and don't count as added. The others count
        // once, until their id is in `announcedStories`.
        if (reward.daysUntilAdded == 0 || std::ranges::count(bond.announcedStories, reward.storyId) > 0)
            continue;
        bond.announcedStories.push_back(reward.storyId);
        if (!IsWelcomed(request, person)) continue;
        isAny = true;
        // A story above the reader's level still makes the result true, but isn't put among the
        // new stories. At level 4, an added story for level 6 is announced only.
        if (reward.level <= level) bond.newStories.push_back(reward.storyId);
    }
    return isAny;
}

}  // namespace

// An empty name stays empty, so that the app doesn't get an address that consists of the suffix
// alone.
std::string CachedUrl(const std::string& picture) { return picture.empty() ? "" : picture + "?ct=2"; }

// Collects the person's own lines and those of the items in use, under ids that stay the same as
// long as a source's lines keep their order: the second line of item 12 is 12 * 1000 + 1 = 12001.
// New lines should go at the end of a source's list, or the ids after them shift. A line replaces
// an earlier one with the same id, so a person and an item in use must not share an id.
std::map<int, Line> LinesOf(const Request& request, int person) {
    std::map<int, Line> all;
    const auto add = [&](const std::vector<Line>& lines, int source) {
        for (int id = source * kLineIds; const Line& line : lines) all[id++] = line;
    };
    const Content& content = ReadContent(request);
    if (const Person* known = content.FindPerson(person)) add(known->lines, person);
    for (const RoomItem& roomItem : ItemsInUse(request, person)) add(roomItem.lines, roomItem.id);
    return all;
}

// Room items and stories are numbered separately. The two offsets move them into the common range
// of item ids, and FindReward relies on the same calculation to get from an item id back to its
// story.
int ItemIdOf(const RoomItem& roomItem) { return IdRanges::kRoomItemOffset + roomItem.id; }
int ItemIdOf(const StoryReward& reward) { return IdRanges::kRoomStoryItemOffset + reward.storyId; }

// Searches the stories of all people, whether or not the reader has unlocked them, so callers have
// to check that themselves.
std::optional<StoryReward> FindReward(const Request& request, int item) {
    for (const Person& person : ReadContent(request).people)
        for (const StoryReward& reward : person.stories)
            if (ItemIdOf(reward) == item) return reward;
    return std::nullopt;
}

int CategoryOf(ItemKind kind) { return kKinds[kind].category; }
std::string ReplyListName(ItemKind kind) { return kKinds[kind].list; }

// Describes one item for this reader. It can be bought only if it has a price and isn't owned yet,
// and its bundle is named only until the reader owns it.
Json::Object RecordOf(const Request& request, const RoomItem& roomItem) {
    const Bond bond = BondWith(request.user, roomItem.personId);
    const bool isOwned = HasItem(request, roomItem);
    return {{"id", roomItem.id},
            {"type", static_cast<int>(roomItem.kind)},
            {"m_get_item_id", ItemIdOf(roomItem)},
            {"m_exchange_get_item_id", ItemIdOf(roomItem)},
            {"exchange_flag", !isOwned && roomItem.price > 0 ? 1 : 0},
            {"name", roomItem.name},
            {"point", roomItem.price},
            {"score", roomItem.score},
            {"img", CachedUrl(roomItem.picture)},
            {"active_flag",
             std::ranges::count(ItemsInUse(request, roomItem.personId), roomItem.id, &RoomItem::id)},
            {"new_flag", std::ranges::count(bond.newItems, roomItem.id) > 0 ? 1 : 0},
            {"info_flag", roomItem.details.empty() ? 0 : 1},
            {"release_flag", isOwned ? 1 : 0},
            {"release_date", ""},
            {"sort_number", roomItem.id},
            {"voice_pack_flag", 0},
            {"bundle_id", isOwned ? 0 : roomItem.bundleId}};
}

// Builds the whole answer for the person whom the reader has currently chosen, or an empty object
// if the content doesn't have that person. It works on its own copy of the bond, which Released
// and TellOfAdded compare with the content, and stores it once at the end.
Json::Object Reply(Request& request, bool tellsOfLevel) {
    const Content& content = ReadContent(request);
    const Person* person = content.FindPerson(CurrentPerson(request));
    if (!person) return {};
    Bond bond = BondWith(request.user, person->id);
    const Level level = LevelOf(content, bond.score);
    const auto inUse = ItemsInUse(request, person->id);
    const auto dress = std::ranges::find(inUse, kDress, &RoomItem::kind);
    // In seconds. 3725 is shown as 01:02:05: 3725 / 3600 = 1, 3725 / 60 % 60 = 2 and 3725 % 60 =
    // 5.
    const auto left = BreakTimeLeft(request, person->id).count();
    Json::Object info{
        {"m_title_id", person->titleId},
        {"m_chara_id", person->id},
        {"m_myroom_chara_dress_id", dress == inUse.end() ? 0 : dress->id},
        {"level", level.number},
        {"level_max", level.highest},
        {"score_now", level.score},
        {"score_max", level.neededScore},
        {"favorite_flag", IsMarked(request.user, kFavouriteCharacters, person->id) ? 1 : 0},
        {"limit_time", fmt::format("{:02}:{:02}:{:02}", left / 3600, left / 60 % 60, left % 60)},
        {"until_the_break", content.touchesBeforeBreak - bond.touches},
        {"until_the_break_max", content.touchesBeforeBreak},
        {"bg_file_name", CachedUrl(FileOf(request, inUse, kBackground))},
        {"bgm", FileOf(request, inUse, kMusic)},
        {"room_name", person->roomName},
        {"notice_flag", 0},
        {"memory_new_flag", bond.newStories.empty() ? 0 : 1},
        {"closet_new_flag", bond.newItems.empty() ? 0 : 1},
        {"first_flag", IsWelcomed(request, *person) ? 0 : 1},
        {"first_gstory_id", person->welcomeStoryId},
        {"reward_remaining_count", VideosLeft(request, person->id)}};
    Merge(MessageRecord(request, person->id), info);
    // Released needs the old announced level to find what is new, so the level is raised only
    // after that call. If `tellsOfLevel` is false, the level stays unannounced and a later reply
    // can still tell of it.
    if (tellsOfLevel && level.number > bond.announcedLevel) {
        Merge(Released(request, *person, bond.announcedLevel, level.number), info);
        bond.announcedLevel = level.number;
    }
    // The path has to be checked first: TellOfAdded marks stories as announced, and it must not do
    // so in replies to other calls.
    info["story_new_flag"] =
        request.path == CairnConfig::API_MYROOM_TOP && TellOfAdded(request, *person, bond) ? 1 : 0;
    // Has to follow the changes to the announced level and stories above. Otherwise the next reply
    // would announce them again.
    SaveBond(request.user, person->id, bond);
    return {{"myroom_data",
             {{"chara_info", std::move(info)},
              {"chara_image_list", FaceRecords(inUse)},
              {"comment_list", LineRecords(request, person->id)},
              {"banner_list", BannerRecords(content)},
              {"myroom_status", 0},
              {"others_compel_message_flag", OthersHaveMessages(request, content, person->id) ? 1 : 0}}}};
}

}  // namespace Sample::Room
