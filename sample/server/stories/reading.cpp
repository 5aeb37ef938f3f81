#include "sample/server/stories/reading.h"

#include "sample/server/stories/endings.h"
#include "sample/server/stories/offers.h"

namespace {

using namespace Sample;

constexpr char kBegun[] = "begun_stories";  // keys: the stories that the reader has started, the latest last

bool IsRead(const Request& request, const StoryPosition& place) {
    return IsMarked(request.user, kRead, place.GetChapter().scenarioId);
}
// Returns the first chapter if none has been read.
StoryPosition LastRead(const Request& request, const StoryPosition& story) {
    StoryPosition last = story;
    for (const StoryPosition& each : story.Chapters())
        if (IsRead(request, each)) last = each;
    return last;
}
bool IsLeft(const Request& request, const StoryPosition& place) {
    return !IsRead(request, place) && AccessTo(request, place) != Access::Locked;
}

}  // namespace

namespace Sample {

void SaveFirstTime(Request& request, const char* part, int id) {
    StatePart(request.user, part).emplace(std::to_string(id), request.now.time_since_epoch().count());
}

std::vector<DateTime> FirstTimes(const Request& request, const char* part, int title) {
    std::vector<DateTime> times;
    for (const auto& [id, time] : StatePart(request.user, part)) {
        const auto place = title == 0 ? std::nullopt : request.catalogue.FindScenario(std::stoi(id));
        if (title == 0 || (place && place->title->id == title))
            times.emplace_back(std::chrono::seconds(time.to_number<std::int64_t>()));
    }
    std::ranges::sort(times);
    return times;
}

bool HasRead(const Request& request, const Story& story) {
    return std::ranges::any_of(story.chapters, [&](const Chapter& chapter) {
        return IsMarked(request.user, kRead, chapter.scenarioId);
    });
}

std::vector<int> StartedStories(const User& user) {
    std::vector<int> stories;
    for (const auto& [story, mark] : StatePart(user, kBegun)) stories.push_back(std::stoi(story));
    return stories;
}

void SaveStartedStory(User& user, int story) {
    Json::Object& begun = StatePart(user, kBegun);
    const std::string id = std::to_string(story);
    begun.stable_erase(id);  // so that the story moves to the end
    begun[id] = 1;
}

Json::Object ToggleMark(Request& request, const char* part, std::string_view idField,
                        bool (*isOf)(const Title& title, int id)) {
    const int mark = request.Number("favorite_flag") == 1 ? 0 : 1, id = request.Number(idField);
    const auto hasIt = [&](const Title& title) { return isOf(title, id); };
    if (std::ranges::none_of(request.catalogue.Titles(), hasIt))
        return request.Refuse(fmt::format("there is no {} {}", idField, id));
    StatePart(request.user, part)[std::to_string(id)] = mark;
    return {{"favorite_flag", mark}};
}

bool HasCharacter(const Title& title, int id) {
    return title.mainCharacter.id == id || std::ranges::count(title.otherCharacters, id, &Character::id) > 0;
}

StoryPosition Bookmark(const Request& request, const StoryPosition& story) {
    const Json::Object& bookmarks = StatePart(request.user, kBookmarks);
    const Json::Value* scenario = bookmarks.if_contains(std::to_string(story.story->id));
    if (!scenario) return story;
    // If the author has removed the chapter, continue after the last one that the reader has read.
    const StoryPosition place =
        request.catalogue.FindScenario(scenario->to_number<int>()).value_or(LastRead(request, story));
    if (!IsRead(request, place)) return place;
    if (const auto next = NextReachableChapter(request, place)) return *next;
    // The author may have added chapters before a special ending that the reader has already read. Continue
    // with those.
    for (const StoryPosition& each : place.Chapters())
        if (IsLeft(request, each)) return each;
    return place;
}

bool IsInProgress(const Request& request, const StoryPosition& story) {
    const bool hasBegun = IsMarked(request.user, kBookmarks, story.story->id);
    return hasBegun && !IsFinished(request, story);
}

bool IsFinished(const Request& request, const StoryPosition& story) {
    const auto isLeft = [&](const StoryPosition& place) { return IsLeft(request, place); };
    return std::ranges::none_of(story.Chapters(), isLeft) &&
           IsRead(request, Bookmark(request, story));  // the bookmark may be at a chapter that opens later
}

StoryPosition NextVisitStart(const Request& request, const StoryPosition& story) {
    const StoryPosition next = Bookmark(request, story);
    const auto offer = OfferOf(request, story.story->id);
    // If the next chapter can only be bought with the whole story, start with the chapters that are free to
    // try.
    const bool isTrial = offer && offer->IsSoldWhole() && AccessTo(request, next) == Access::Locked;
    return isTrial || IsFinished(request, story) ? story : next;
}

}  // namespace Sample
