// The bookshelf's lists: stories that the reader has read, bought or marked, with the dates.
#include "sample/records/releases.h"
#include "sample/records/search.h"
#include "sample/server/stories/coupons.h"
#include "sample/server/stories/prizes.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/reviews.h"

namespace {

using namespace Sample;

// The number of bought stories in one reply. It is high, because the app waits some seconds before it
// requests the next page.
constexpr std::size_t kPage = 300;
// Keys in the user's state. These parts have ids as keys and a flag for each; a flag of 0 counts
// as absent, see Keys.
constexpr char kStories[] = "stories", kTitles[] = "favourite_titles", kCharacters[] = "favourite_characters";
// Keys in the user's state: when each story was last read, bought, or marked.
constexpr char kReadAt[] = "read_at", kBoughtAt[] = "bought_at", kMarkedAt[] = "marked_at";
// kNewSeen is both the name of the field that the app sends and the key inside kShelfSeen under
// which its value is saved.
constexpr char kShelfSeen[] = "shelf_seen", kNewSeen[] = "bookshelf_new_latest_date";
// Stands for a missing date. Dates are compared as text here, so this one sorts before all real
// dates.
constexpr char kNever[] = "0000-00-00 00:00:00";

// The numbers go to the app as "read_status", so their values must stay as they are.
enum ReadStatus { kUnread = 1, kBegun, kFinished };

// Saves when each entry of `entries` was added.
void Note(Request& request, const char* entries, const char* times) {
    // The times are derived from the flags, so code that sets a flag needn't save a time. A new
    // entry gets the time of the request in which it is first noticed, and later calls leave that
    // time alone.
    Json::Object& noted = StatePart(request.user, times);
    for (const auto& [story, flag] : StatePart(request.user, entries)) {
        // Forgets the time of a removed entry, so that it gets a new one if it is added again.
        if (Json::To<int>(flag) == 0)
            noted.erase(story);
        else if (!noted.contains(story))
            noted[story] = Dates::Text(request.now);
    }
}

// Must run after a purchase or a mark for it to have a date. Until then, TimeOf returns kNever for
// it.
const ReplyAddition times([](Request& request) -> Json::Object {
    Note(request, kStories, kBoughtAt);
    Note(request, kFavourites, kMarkedAt);
    return {};
});

const ReplyAddition reading(CairnConfig::API_STORY_START, [](Request& request) -> Json::Object {
    // Unlike the times in Note, this one is replaced at each start of a chapter, so it is the
    // latest time of reading.
    if (const auto place = request.catalogue.FindScenario(request.Number("scenario_id")))
        StatePart(request.user, kReadAt)[std::to_string(place->story->id)] = Dates::Text(request.now);
    return {};
});

std::string TimeOf(Request& request, const char* times, int story) {
    const Json::Value* time = StatePart(request.user, times).if_contains(std::to_string(story));
    return time ? Json::TextOf(*time) : kNever;
}

// A chapter that requires love counts as read, so that it can't keep a story from being finished.
// With three chapters of which the last requires love, reading the first two is enough. The check
// for kFinished comes first, so a bookmark in a finished story doesn't matter. A story without
// chapters is finished too.
int StatusOf(Request& request, const Story& story) {
    const auto isRead = [&](const Chapter& chapter) {
        return chapter.requiredLove > 0 || IsMarked(request.user, kRead, chapter.scenarioId);
    };
    if (std::ranges::all_of(story.chapters, isRead)) return kFinished;
    return IsMarked(request.user, kBookmarks, story.id) ? kBegun : kUnread;
}

// Each story first gets the date of its title. The release lists then replace it where they name
// the story, so they must be read after the titles. If a story is in both lists, the date from the
// earlier months wins, because it is taken last.
std::map<int, std::string> ReleaseDates(const Catalogue& catalogue) {
    std::map<int, std::string> dates;
    for (const Title& title : catalogue.Titles())
        for (const Story& story : title.stories) dates[story.id] = title.releaseDate;
    const auto& releases = catalogue.Read<Releases>("releases");
    const auto take = [&dates](const std::vector<Releases::Story>& stories) {
        for (const Releases::Story& story : stories) dates[story.id] = story.date;
    };
    take(releases.latestStories);
    for (const Releases::Month& month : releases.earlierMonths) take(month.stories);
    return dates;
}

// A story without a character of its own belongs to the title's main character. The name is empty
// if the title doesn't have the character.
std::string CharacterOf(const StoryPosition& place) {
    const int id = place.story->characterId.value_or(place.title->mainCharacter.id);
    if (id == place.title->mainCharacter.id) return place.title->mainCharacter.name;
    const auto other = std::ranges::find(place.title->otherCharacters, id, &Character::id);
    return other == place.title->otherCharacters.end() ? "" : other->name;
}

// Builds the app's records of stories. It works out the release dates once, in the constructor, so
// use one shelf for a whole request. It keeps a reference to the request and must not outlive it.
class Shelf {
public:
    explicit Shelf(Request& request) : request_(request), releases_(ReleaseDates(request.catalogue)) {}

    // The latest story comes first, because the app takes the list's newest date from it.
    Json::Object List(std::vector<int> stories, const std::function<std::string(int)>& time) const {
        // Stories with the same time keep the order in which they were given.
        std::ranges::stable_sort(stories, std::greater(), time);
        Json::Array records, titles;
        for (const int story : stories) {
            const auto place = request_.catalogue.FindStory(story);
            // A saved id may no longer be in the catalogue. Such a story is left out.
            if (!place) continue;
            records.push_back(Record(*place));
            const Json::Value title = place->title->id;
            // Adds each title once, in the order of its latest story in this list.
            if (std::ranges::count(titles, title) == 0) titles.push_back(title);
        }
        return {{"story", records}, {"title_list", titles}, {"tag", Tags(stories)}};
    }

    Json::Object Record(const StoryPosition& place) const {
        const Story& story = *place.story;
        const auto offer = OfferOf(request_, story.id);
        const bool isOwned = Owns(request_.user, Goods::Story, story.id);
        return {{"m_gstory_id", story.id},
                {"m_title_id", place.title->id},
                {"caption", story.message},
                {"chara_name", CharacterOf(place)},
                {"get_date", TimeOf(request_, kBoughtAt, story.id)},
                {"play_date", TimeOf(request_, kReadAt, story.id)},
                {"reading_date", TimeOf(request_, kReadAt, story.id)},
                {"bookmark_date", TimeOf(request_, kMarkedAt, story.id)},
                {"release_date", ReleaseOf(story.id)},
                {"read_status", StatusOf(request_, story)},
                {"total_rating_count", RatingOf(request_, story).count},
                {"sale_flag", offer && offer->regularPrice > offer->price && !isOwned ? 1 : 0},
                {"coupon_flag", StoryCoupons(request_, story.id).empty() ? 0 : 1}};
    }

    // Brings the date into the same form as the saved times, because callers sort and compare it
    // as text. An unknown story or an unreadable date gives kNever.
    std::string ReleaseOf(int story) const {
        const auto date = releases_.find(story);
        const auto day = date == releases_.end() ? std::nullopt : Dates::Parse(date->second);
        return day ? Dates::Text(*day) : kNever;
    }

    // Returns the given stories by tag. The tags are those of the search, without "#".
    Json::Object Tags(const std::vector<int>& stories) const {
        // Tags belong to titles, so all given stories of a title get the same tags, and a story
        // can be under several. Tags without stories are left out.
        Json::Object tags;
        for (const Search::Tag& tag : request_.catalogue.Read<Search>("search").tags) {
            Json::Array tagged;
            for (const int story : stories)
                if (const auto place = request_.catalogue.FindStory(story);
                    place && std::ranges::count(tag.titleIds, place->title->id) > 0)
                    tagged.push_back(story);
            // Drops the "#". The name must not be empty, or substr throws.
            if (!tagged.empty()) tags[tag.name.substr(1)] = tagged;
        }
        return tags;
    }

private:
    Request& request_;
    std::map<int, std::string> releases_;
};

// Reads the ids from a part of the user's state. It takes both kinds of part: flags, where 0 means
// removed, and times, which are text and always count. From {"12": 1, "13": 0} it returns only 12.
// Each key must be a number, or stoi throws.
std::vector<int> Keys(const Json::Object& part) {
    std::vector<int> ids;
    for (const auto& [id, flag] : part)
        if (!flag.is_number() || Json::To<int>(flag) != 0) ids.push_back(std::stoi(id));
    return ids;
}

// Returns the stories in the order of the catalogue, not by date. List sorts them where that
// matters.
std::vector<int> StoriesOfFavouriteCharacters(Request& request) {
    const std::vector<int> characters = Keys(StatePart(request.user, kCharacters));
    std::vector<int> stories;
    for (const Title& title : request.catalogue.Titles())
        for (const Story& story : title.stories)
            if (std::ranges::count(characters, story.characterId.value_or(title.mainCharacter.id)) > 0 &&
                IsForEverybody(request, story.id))
                stories.push_back(story.id);
    return stories;
}

// The bought stories that were bought or read since the app last asked. The oldest purchases come first, so
// that new ones don't move others to another page.
Json::Array Purchases(Request& request, const Shelf& shelf) {
    const std::string last = request.Text("last_get_date");
    std::vector<int> bought = Keys(StatePart(request.user, kStories));
    std::erase_if(bought, [&](int story) {
        // Takes the later of the two times. A story with exactly the time `last` is sent again, as
        // it may have changed within that second after the last reply. If `last` is empty, all
        // bought stories stay.
        return std::max(TimeOf(request, kBoughtAt, story), TimeOf(request, kReadAt, story)) < last;
    });
    std::ranges::stable_sort(bought, std::less(),
                             [&](int story) { return TimeOf(request, kBoughtAt, story); });
    Json::Array records;
    for (const int story : bought)
        if (const auto place = request.catalogue.FindStory(story)) records.push_back(shelf.Record(*place));
    return records;
}

// Characters are looked up in the catalogue because the app needs the title of each. A character
// in several titles is listed once for each of them.
Json::Object Favourites(Request& request) {
    Json::Array titles, characters;
    for (const int title : Keys(StatePart(request.user, kTitles))) titles.push_back(title);
    const std::vector<int> liked = Keys(StatePart(request.user, kCharacters));
    for (const Title& title : request.catalogue.Titles()) {
        const auto add = [&](int id) {
            if (std::ranges::count(liked, id) > 0)
                characters.push_back({{"chara_id", id}, {"title_id", title.id}});
        };
        add(title.mainCharacter.id);
        for (const Character& other : title.otherCharacters) add(other.id);
    }
    return {{"title_list", titles}, {"chara_list", characters}};
}

// Adds the lists that only the first page has. Further pages only have purchases.
void AddLists(Request& request, const Shelf& shelf, Json::Object& reply) {
    const auto time = [&request](const char* times) {
        // `times` is captured by value, because the outer function's parameter is gone when List
        // calls the inner one.
        return [&request, times](int story) { return TimeOf(request, times, story); };
    };
    reply["reading"] = shelf.List(Keys(StatePart(request.user, kReadAt)), time(kReadAt));
    // The app's "bookmark" list has the stories marked as favourites. It has nothing to do with
    // kBookmarks, which StatusOf uses to see whether a story is begun.
    reply["bookmark"] = shelf.List(Keys(StatePart(request.user, kFavourites)), time(kMarkedAt));
    reply["new"] = shelf.List(StoriesOfFavouriteCharacters(request),
                              [&shelf](int story) { return shelf.ReleaseOf(story); });
    reply["favorite"] = Favourites(request);
    reply["bookshelf_help_url"] = "/webview/bookshelf_help.php";
}

const CallHandler shelf(CairnConfig::API_GET_BOOKSHELF, [](Request& request) -> Json::Object {
    // "offset" counts pages, not stories. With 650 purchases, offset 2 gives the stories from 600
    // to 649 and a "more_flag" of false. The limits below turn an offset past the end into an
    // empty page.
    const auto page = static_cast<std::size_t>(std::max(0, request.Number("offset")));
    const Shelf shelf(request);
    const Json::Array purchases = Purchases(request, shelf);
    const std::size_t first = std::min(page * kPage, purchases.size());
    const std::size_t last = std::min(first + kPage, purchases.size());
    Json::Object purchased{{"story", Json::Array(purchases.begin() + static_cast<std::ptrdiff_t>(first),
                                                 purchases.begin() + static_cast<std::ptrdiff_t>(last))}};
    // Covers all bought stories, not just those of this page or those changed since the last
    // request.
    if (page == 0) purchased["tag"] = shelf.Tags(Keys(StatePart(request.user, kStories)));
    Json::Object reply{{"last_get_date", Dates::Text(request.now)},
                       {"purchased", purchased},
                       {"more_flag", last < purchases.size()}};
    if (page == 0) AddLists(request, shelf, reply);
    return reply;
});

// Returns the date that the app has sent for a list: the newest one that the reader has seen there.
std::string Seen(const Json::Object& dates, const char* field) {
    const Json::Value* date = dates.if_contains(field);
    return date ? Json::TextOf(*date) : "";
}

// Compares the newest date of each list with the one that the app has sent for it. One later date
// is enough; an equal one is no news. Removing an entry can only make a list's newest date
// earlier, so it never counts as news.
bool HasNews(Request& request) {
    const auto latest = [&request](const char* times) {
        std::string date;
        for (const auto& [story, time] : StatePart(request.user, times))
            date = std::max(date, Json::TextOf(time));
        return date;
    };
    const Shelf shelf(request);
    std::string released;
    for (const int story : StoriesOfFavouriteCharacters(request))
        released = std::max(released, shelf.ReleaseOf(story));
    const std::pair<const char*, std::string> dates[] = {
        {"bookshelf_reading_latest_date", latest(kReadAt)},
        {"bookshelf_purchased_latest_date", latest(kBoughtAt)},
        {"bookshelf_bookmark_latest_date", latest(kMarkedAt)},
        {kNewSeen, released}};
    return std::ranges::any_of(
        dates, [&request](const auto& list) { return list.second > Seen(request.fields, list.first); });
}

const HomeReplyAddition home([](Request& request) -> Json::Object {
    // Saves the app's date for `notice`, which reads it from the user's state instead of its own
    // request.
    StatePart(request.user, kShelfSeen)[kNewSeen] = Seen(request.fields, kNewSeen);
    return {{"bookshelf_new_flag", HasNews(request)}};
});

// Announces new stories of the reader's favourite characters, unless the reader has started them or seen them
// on the bookshelf. The device announces the first one after a day, and the home screen after a week.
const ReplyAddition notice(CairnConfig::API_GET_HOME_USER_CHECK, [](Request& request) -> Json::Object {
    constexpr int kDay = 24 * 60 * 60;
    const Shelf shelf(request);
    const std::string seen = Seen(StatePart(request.user, kShelfSeen), kNewSeen);
    Json::Array list;
    Json::Object reply;
    for (const int story : StoriesOfFavouriteCharacters(request)) {
        const bool isBegun = IsMarked(request.user, kReadAt, story);
        // A story released at the very time of the newest seen one counts as seen.
        if (isBegun || shelf.ReleaseOf(story) <= seen) continue;
        const auto place = request.catalogue.FindStory(story);
        // Must come before the push_back below: the empty list is what marks the first story. That
        // is the first in the catalogue's order, not the latest. Without new stories, this field
        // is missing and the list is empty.
        if (list.empty())
            reply["favorite_new_push_info"] = {
                {"push_time", kDay}, {"chara_name", CharacterOf(*place)}, {"m_gstory_id", story}};
        list.push_back({{"m_gstory_id", story},
                        {"caption", place->story->message},
                        {"release_date", shelf.ReleaseOf(story)}});
    }
    reply["bookshelf_new_list"] = std::move(list);
    return reply;
});

}  // namespace
