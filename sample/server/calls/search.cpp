// Finds titles, stories and characters by words and tags, and lists reviews.
#include "sample/records/search.h"
#include "sample/server/stories/prizes.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/reviews.h"

namespace {

using namespace Sample;

// The popup that opens from the home screen uses kLatest too, although its reviews aren't sorted
// by date.
constexpr std::size_t kLatest = 12, kRecommendedAtHome = 3;  // numbers of reviews in a reply
constexpr std::size_t kRecommended = 3;                      // number of recommended stories in a reply

// The app defines these numbers.
enum Category { kTitles = 1, kStories, kCharacters };
// Sort treats kHits like kMostRated, as it does any number that isn't listed here: by the number
// of ratings.
enum Order { kHits, kMostRated, kBestRated, kByDate };

// A result with what the filter and Sort need, so that they don't have to read the JSON record.
// `title` points to the title passed to Describe, which must outlive the hit.
struct Hit {
    Json::Object record;
    std::string text;  // the text in which words are searched
    const Title* title;
    int ratings;
    double average;
};

// Describes a result of the search. For a character, `story` is the story that a tap opens.
Hit Describe(const Request& request, const Title& title, const Story& story, const std::string& name,
             const std::string& caption) {
    // The rating belongs to the story, also when the hit is a title or a character. Such a hit
    // shows and sorts by the rating of the one story it was described with.
    const Rating rating = RatingOf(request, story);
    Json::Object record{{"total_rating_avg", rating.average},
                        {"total_rating_count", rating.count},
                        {"target_release_date", title.releaseDate},
                        {"target_name", name},
                        {"caption", caption},
                        {"m_title_id", title.id},
                        {"m_gstory_id", story.id}};
    // The title's texts are part of every hit, so a search for a title's name also finds its
    // stories and characters. The line breaks keep a word from matching across the end of one text
    // and the start of the next.
    std::string text =
        fmt::format("{}\n{}\n{}\n{}\n{}", title.name, title.kana, title.caption, name, caption);
    return {std::move(record), std::move(text), &title, rating.count, rating.average};
}

// Adds at most one hit for the character, with the first suitable story in the title's order.
void AddCharacter(const Request& request, const Title& title, const Character& character,
                  std::vector<Hit>& hits) {
    // A story without a character of its own counts as the main character's. Stories that aren't
    // for everybody are passed over, so a character who only has such stories isn't found.
    const auto story = std::ranges::find_if(title.stories, [&](const Story& each) {
        return each.characterId.value_or(title.mainCharacter.id) == character.id &&
               IsForEverybody(request, each.id);
    });
    if (story == title.stories.end()) return;  // the character only has prizes, or no story
    hits.push_back(Describe(request, title, *story, character.name, title.caption));
    hits.back().record["m_chara_id"] = character.id;
}

// Collects the unfiltered hits of one category in the catalogue's order, which Sort keeps for
// equal hits. A number outside Category gives an empty list.
std::vector<Hit> All(const Request& request, int category) {
    std::vector<Hit> hits;
    for (const Title& title : request.catalogue.Titles()) {
        // A title is represented by its first story, which supplies the rating and the story's id.
        // This relies on each title having a story.
        if (category == kTitles)
            hits.push_back(Describe(request, title, title.stories.front(), title.name, title.caption));
        if (category == kStories) {
            for (const Story& story : title.stories)
                if (IsForEverybody(request, story.id))
                    hits.push_back(Describe(request, title, story, story.name, story.message));
        }
        if (category != kCharacters) continue;
        AddCharacter(request, title, title.mainCharacter, hits);
        for (const Character& other : title.otherCharacters) AddCharacter(request, title, other, hits);
    }
    return hits;
}

// A missing field gives an empty list, which filters nothing out.
std::vector<std::string> Words(const Request& request, std::string_view name) {
    const Json::Value* field = request.fields.if_contains(name);
    return field ? Json::To<std::vector<std::string>>(*field) : std::vector<std::string>();
}

// A tag that the content doesn't know is carried by no title, so a search with such a tag finds
// nothing.
bool Carries(const Title& title, const std::string& tag, const Search& content) {
    const auto found = std::ranges::find(content.tags, tag, &Search::Tag::name);
    return found != content.tags.end() && std::ranges::count(found->titleIds, title.id) > 0;
}

// Descending order is the basic one: the latest date, the best average or the most ratings come
// first.
void Sort(std::vector<Hit>& hits, int order, bool isAscending) {
    const auto isBefore = [order](const Hit& a, const Hit& b) {
        if (order == kByDate) return a.title->releaseDate > b.title->releaseDate;
        return order == kBestRated ? a.average > b.average : a.ratings > b.ratings;
    };
    // Ascending order swaps the arguments instead of negating the result. A negated comparison
    // would call equal hits smaller than each other, which a sort doesn't allow. Equal hits keep
    // their order in both directions.
    std::ranges::stable_sort(
        hits, [&](const Hit& a, const Hit& b) { return isAscending ? isBefore(b, a) : isBefore(a, b); });
}

const CallHandler result(CairnConfig::API_SEARCH_RESULT, [](Request& request) -> Json::Object {
    const int category = request.Number("category"), order = request.Number("sort_type");
    const int direction = request.Number("order_type");
    // Despite its name, "limit_max" is the length of the page and not its last index.
    const int start = request.Number("limit_min"), count = request.Number("limit_max");
    const auto words = Words(request, "free_words"), tags = Words(request, "tags");
    const auto& content = request.catalogue.Read<Search>("search");
    std::vector<Hit> hits = All(request, category);
    // A hit stays only if its text contains all the words and its title carries all the tags.
    // Words are compared exactly, so upper and lower case differ.
    std::erase_if(hits, [&](const Hit& hit) {
        const auto isMissing = [&](const std::string& word) { return hit.text.find(word) == hit.text.npos; };
        const auto isOther = [&](const std::string& tag) { return !Carries(*hit.title, tag, content); };
        return std::ranges::any_of(words, isMissing) || std::ranges::any_of(tags, isOther);
    });
    Sort(hits, order, direction == 1);
    Json::Array page;
    // With start 20 and count 10, the page has the hits 20 to 29, or fewer at the end of the list.
    // A negative start shortens the page: -5 and 10 give the hits 0 to 4.
    for (int i = std::max(0, start); i < start + count && i < static_cast<int>(hits.size()); ++i)
        page.push_back(hits[static_cast<std::size_t>(i)].record);
    // The app looks for the list under a name that depends on the category. The paging and sorting
    // numbers go back as they came.
    const char* list = category == kTitles    ? "title_list"
                       : category == kStories ? "gstory_list"
                                              : "chara_list";
    return {{list,
             {{"limit_min", start},
              {"limit_max", count},
              {"sort_type", order},
              {"order_type", direction},
              {"list", page}}}};
});

// Unread stories. Those that share most tags with the story that the reader started last come first.
std::vector<int> Recommended(const Request& request, const Search& content) {
    const std::vector<int> begun = StartedStories(request.user);
    // back() must not be called on an empty list. Without a last story, or if the catalogue no
    // longer has it, `last` stays empty.
    const auto last = begun.empty() ? std::nullopt : request.catalogue.FindStory(begun.back());
    // Counts the tags that both titles carry. Without a last story the result is 0 for each story,
    // and the stable sort below then leaves the content's order as it is. The catalogue must know
    // the story, since the place is used unchecked.
    const auto tagsInCommon = [&](int story) {
        const Title& title = *request.catalogue.FindStory(story)->title;
        return std::ranges::count_if(content.tags, [&](const Search::Tag& tag) {
            return last && Carries(title, tag.name, content) && Carries(*last->title, tag.name, content);
        });
    };
    std::vector<int> stories = content.recommendedStoryIds;
    // Must come before the sort, because tagsInCommon relies on the unknown stories being gone.
    std::erase_if(stories, [&](int story) {
        const auto place = request.catalogue.FindStory(story);
        return !place || HasRead(request, *place->story);
    });
    std::ranges::stable_sort(stories, std::greater(), tagsInCommon);
    // The minimum keeps resize from filling a short list up with zeros: 2 remaining stories stay
    // 2.
    stories.resize(std::min(stories.size(), kRecommended));
    return stories;
}

// Besides the tags, sends the reverse table from each title to its tags. If tag 4 has the titles 1
// and 2 and tag 7 has title 2, the table is "1": [4], "2": [4, 7].
const CallHandler tags(CairnConfig::API_SEARCH_TAGS, [](Request& request) -> Json::Object {
    const auto& content = request.catalogue.Read<Search>("search");
    Json::Array tags;
    Json::Object titles;
    for (const Search::Tag& tag : content.tags) {
        tags.push_back({{"m_search_tag_id", tag.id}, {"name", tag.name}});
        for (const int title : tag.titleIds) {
            Json::Value& list = titles[std::to_string(title)];
            // A title's first tag creates the entry as null, and get_array needs an array.
            if (list.is_null()) list = Json::Array();
            list.get_array().push_back(tag.id);
        }
    }
    return {{"tags", tags},
            {"recommend_gstory_list", boost::json::value_from(Recommended(request, content))},
            {"title_and_tag_list", titles}};
});

// The caller must have found the story's place first, since the title, the story's name and the
// picture's address come from there.
Json::Object ReviewRecord(const Review& review, const StoryPosition& place, const Request& request) {
    const std::string picture = fmt::format("{}/contents/{}/gstory/{}/cover.png", request.address,
                                            place.title->folder, place.story->id);
    return {{"u_story_review_id", review.id},
            {"m_gstory_id", review.storyId},
            {"m_title_id", place.title->id},
            {"review_title", review.title},
            {"review_comment", review.comment},
            {"edit_date", review.date},
            {"like_count", LikesOf(request, review)},
            {"rating_number", review.rating},
            {"story_title", place.story->name},
            {"story_icon_url", picture},
            {"review_get_type", 2}};
}

const CallHandler reviews(CairnConfig::API_REVIEW_SEARCH, [](Request& request) -> Json::Object {
    // A copy, because the sort must not change the catalogue's own list.
    auto reviews = request.catalogue.Read<std::vector<Review>>("reviews");
    std::ranges::stable_sort(reviews, std::greater(), &Review::date);
    Json::Array latest, recommended;
    for (const Review& review : reviews) {
        const auto place = request.catalogue.FindStory(review.storyId);
        // Leaves out reviews of stories that the catalogue doesn't have, as well as hidden ones
        // and spoilers, from both lists.
        if (!place || review.isHidden || review.isSpoiler) continue;
        const Json::Object record = ReviewRecord(review, *place, request);
        // Only the latest reviews are limited in number. A review can be in both lists, and the
        // recommended ones are also sorted by date.
        if (latest.size() < kLatest) latest.push_back(record);
        if (review.isRecommended) recommended.push_back(record);
    }
    return {{"latest_review_list", latest}, {"recommend_review_list", recommended}};
});

// A few reviews for the home screen, or more for the popup that opens from there.
const CallHandler recommended(CairnConfig::API_GET_HOME_RECOMMEND, [](Request& request) -> Json::Object {
    const std::size_t most = request.Number("home_recommend_type") == 1 ? kRecommendedAtHome : kLatest;
    Json::Array list;
    for (const Review& review : request.catalogue.Read<std::vector<Review>>("reviews")) {
        const auto place = request.catalogue.FindStory(review.storyId);
        // Once the list is full, the remaining reviews are passed over. They come in the content's
        // order, so the first ones there win.
        if (!place || !review.isRecommended || list.size() == most) continue;
        Json::Object record = ReviewRecord(review, *place, request);
        record["favorite_flag"] = IsMarked(request.user, kFavourites, review.storyId) ? 1 : 0;
        list.push_back(std::move(record));
    }
    return {{"recommend_review_list", list}};
});

}  // namespace
