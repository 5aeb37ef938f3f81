// The pages of titles, and the reader's favourites.
#include "sample/server/readers/newcomers.h"
#include "sample/server/stories/reading.h"

namespace {

using namespace Sample;

constexpr char kTitles[] = "favourite_titles";
// Key in the user's state: day of the latest reminder, counted from the reader's first day.
constexpr char kReminded[] = "favourite_titles_told";
constexpr char kLastStories[] = "last_stories";  // title -> story that was started last

// The chapter to continue with, for each title and story.
Json::Object Bookmarks(Request& request) {
    // All five use the title's id as key and are filled together, so a title is in all of them or
    // in none.
    Json::Object scenarios, stories, names, types, chapterTypes;
    for (const auto& [title, story] : StatePart(request.user, kLastStories)) {
        const auto begun = request.catalogue.FindStory(story.to_number<int>());
        // A story that isn't in the catalogue is passed over, but its entry stays in the state.
        if (!begun) continue;
        const StoryPosition place = NextVisitStart(request, *begun);
        scenarios[title] = place.GetChapter().scenarioId;
        stories[title] = story;
        names[title] = fmt::format("{} {}", place.story->name, place.GetChapter().name);
        types[title] = place.story->type;
        chapterTypes[title] = 0;
    }
    Json::Object positions;
    // Only the key is used here: the saved scenario isn't sent as it is, since NextVisitStart
    // chooses the chapter. SetBookmark in story.cpp writes the keys with std::to_string, so
    // std::stoi can read them.
    for (const auto& [story, scenario] : StatePart(request.user, kBookmarks))
        if (const auto begun = request.catalogue.FindStory(std::stoi(story)))
            positions[story] = NextVisitStart(request, *begun).GetChapter().scenarioId;
    return {{"common_user_data",
             {{"title_favorite_list", StatePart(request.user, kTitles)},
              {"gstory_continue", positions},
              {"title_continue", scenarios},
              {"title_continue_gstory", stories},
              {"title_continue_name", names},
              {"title_continue_story_type", types},
              {"title_continue_chapter_story_type", chapterTypes}}}};
}

// API_STORY_START isn't in this list because `begun` below sends the same data after saving the
// started story.
const ReplyAddition bookmarks[] = {{CairnConfig::API_GET_COMMON_USER, Bookmarks},
                                   {CairnConfig::API_STORY_END, Bookmarks},
                                   {CairnConfig::API_POST_EXCHANGE_ITEM, Bookmarks},
                                   {CairnConfig::API_TITLE_FAVORITE, Bookmarks}};

const ReplyAddition begun(CairnConfig::API_STORY_START, [](Request& request) -> Json::Object {
    // This must be saved before Bookmarks runs, or the reply would still name the story started
    // earlier. Each title keeps one story: starting another one replaces it.
    if (const auto place = request.catalogue.FindScenario(request.Number("scenario_id")))
        StatePart(request.user, kLastStories)[std::to_string(place->title->id)] = place->story->id;
    return Bookmarks(request);
});

const CallHandler title(CairnConfig::API_TITLE_FAVORITE, [](Request& request) {
    return ToggleMark(request, kTitles, "title_id",
                      [](const Title& title, int id) { return title.id == id; });
});

// Once a week, the home screen shows the reader's favourite titles.
const HomeReplyAddition reminder([](Request& request) -> Json::Object {
    constexpr std::int64_t kWeek = 7;
    // Rounding down counts full days: 7 days and 5 hours give 7.
    const std::int64_t day = std::chrono::floor<std::chrono::days>(request.now - FirstDay(request)).count();
    // emplace keeps a value that is already there, so 0 is stored only the first time. The first
    // reminder therefore comes on day 7 at the earliest.
    std::int64_t& lastDay = request.user.state.emplace(kReminded, 0).first->second.as_int64();
    const auto isLiked = [](const auto& title) { return title.value() == 1; };
    // Without a liked title, lastDay stays as it is, and the reminder comes as soon as there is
    // one. If that happens on day 10, the next is due on day 17, not 14.
    const bool isDue =
        day - lastDay >= kWeek && std::ranges::any_of(StatePart(request.user, kTitles), isLiked);
    if (isDue) lastDay = day;
    // The flag stays true for the rest of the reminder's day, not just for one request. `day > 0`
    // is needed because lastDay starts at 0, which would match the first day.
    return {{"home", {{"favorite_title_popup_flag", day > 0 && day == lastDay}}}};
});

const CallHandler character(CairnConfig::API_CHARA_FAVORITE, [](Request& request) {
    return ToggleMark(request, kFavouriteCharacters, "chara_id", HasCharacter);
});

const CallHandler top(CairnConfig::API_TITLE_TOP, [](Request& request) -> Json::Object {
    const int id = request.Number("title_id");
    Json::Object characters;
    for (const Title& title : request.catalogue.Titles()) {
        // An id that isn't in the catalogue gives an empty chara_favorite_info. Otherwise each
        // character of the title has an entry, also those that aren't favourites.
        if (title.id != id) continue;
        const auto add = [&](const Character& character) {
            characters[std::to_string(character.id)] =
                IsMarked(request.user, kFavouriteCharacters, character.id) ? 1 : 0;
        };
        add(title.mainCharacter);
        for (const Character& other : title.otherCharacters) add(other);
    }
    return {{"chara_favorite_info", characters}};
});

// Questions that help new readers to find a title. The first one has the number 0.
const CallHandler recommendation(CairnConfig::API_GET_TITLE_RECOMMEND, [](Request& request) -> Json::Object {
    const auto& questions = request.catalogue.Read<Json::Object>("title_questions");
    const int asked = request.Number("m_title_recommend_question_id");
    const Json::Value* question = questions.if_contains(std::to_string(asked));
    // A number without a question gives an empty reply, not an error.
    if (!question) return {};
    return {{"title_recommend_info", *question}};
});

const CallHandler rankings(CairnConfig::API_GET_RANKING_TAB, [](Request& request) -> Json::Object {
    return {{"ranking", request.catalogue.Read<Json::Object>("ranking")}};
});

}  // namespace
