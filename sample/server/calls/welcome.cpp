// What the home screen shows besides login presents: pages for readers who haven't started a story, a film
// about a story, the affection for a finished story, and chapters that have opened.

#include "core/json/number.h"
#include "sample/server/readers/newcomers.h"
#include "sample/server/stories/endings.h"
#include "sample/server/stories/offers.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/room.h"

namespace {

using namespace Sample;

constexpr int kFilms = 21;      // the app's number for the feature "films about stories"
constexpr int kHeroPoints = 5;  // affection for finishing a story

struct OfferedFilm : Json::Record {
    std::string file = Needed("file"), picture = Needed("picture"), message = Needed("message");
    int story = Needed("story");
};
struct Page : Json::Record {
    int id = Needed("id"), hours = Needed("hours");  // hours: until the page may be shown again
    std::string page = Needed("page");
};
struct Welcome : Json::Record {
    OfferedFilm film = Needed("film");
    std::vector<Page> pages = Needed("pages");
};

Welcome Read(const Request& request) {
    if (request.Setting("presents", 1) == 0) return {};
    return request.catalogue.Read<Welcome>("welcome");
}

// A film about a new story, for readers who have already started another one.
const ReplyAddition film(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    const bool isTime = IsTimeFor(NewFeature::Film, request);
    if (!isTime || StatePart(request.user, kBookmarks).empty()) return {};
    const OfferedFilm offer = Read(request).film;
    const auto place = request.catalogue.FindStory(offer.story);
    if (!place || IsMarked(request.user, kBookmarks, offer.story)) return {};
    const Json::Object record{{"m_title_id", place->title->id},
                              {"m_gstory_id", offer.story},
                              {"m_scenario_id", place->story->chapters.front().scenarioId},
                              {"image_file_name", offer.picture},
                              {"movie_file_name", offer.file},
                              {"message", offer.message}};
    return {{"common_master_data",
             {{"appeal_movie", {record}},
              {"m_function_l", {{{"m_function_l_id", kFilms}, {"enable_flag", 1}}}}}}};
});

const ReplyAddition read(CairnConfig::API_STORY_END, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place || NextReachableChapter(request, *place)) return {};
    StatePart(request.user, "hero")["scenario"] = place->GetChapter().scenarioId;
    Room::AddScore(request, place->title->mainCharacter.id, kHeroPoints,
                   fmt::format("「{}」を読了", place->story->name));
    return {};
});

// Returns the affection that the reader got for finishing a story; empty if it was already returned.
Json::Object TakeHeroPoints(Request& request) {
    Json::Object& hero = StatePart(request.user, "hero");
    const auto place = request.catalogue.FindScenario(Json::NumberIn(hero, "scenario"));
    hero.erase("scenario");
    if (!place) return {};
    return {{"m_gstory_id", place->story->id},
            {"m_chara_id", place->title->mainCharacter.id},
            {"score", kHeroPoints}};
}

const HomeReplyAddition home([](Request& request) -> Json::Object {
    const Welcome welcome = Read(request);
    if (welcome.pages.empty()) return {};
    Json::Array pages;  // for readers who know the app, but haven't started a story
    if (KnowsApp(request.user) && StatePart(request.user, kBookmarks).empty())
        for (const Page& each : welcome.pages)
            pages.push_back({{"stpid", each.id}, {"di", each.hours}, {"url", each.page}});
    Json::Object home{{"startup_popup_list", pages}};
    if (const Json::Object points = TakeHeroPoints(request); !points.empty()) home["notice_data"] = points;
    return {{"home", std::move(home)}};
});

// The chapters that have opened. Sent even if there are none, because the list replaces the previous one.
const HomeReplyAddition opened([](Request& request) -> Json::Object {
    Json::Array chapters;
    for (const StoryPosition& place : TakeNewlyOpenedChapters(request))
        chapters.push_back({{"title_id", place.title->id},
                            {"gstory_id", place.story->id},
                            {"chapter_id", place.GetChapter().id}});
    return {{"common_user_data", {{"time_released_notifications", std::move(chapters)}}}};
});

}  // namespace
