/*
 * Works out where a reader stands in a story and turns their marks on and off, all from maps in
 * the user's state whose keys are ids written as text. Bookmark picks the chapter to open.
 * IsFinished walks the chapters and then asks Bookmark, and IsGoingOn and NextVisit build on that.
 * Only TurnMark changes the state.
 */
#include "sample/server/readers/reading.h"

#include "core/json/number.h"
#include "sample/server/stories/offers.h"

namespace Sample {

bool IsMarked(const Request& request, const char* part, int id) {
    const Json::Value* mark = PartOf(request.user, part).if_contains(std::to_string(id));
    return mark && *mark == 1;
}

// The app sends the flag as it is now and the opposite is stored: "1" gives 0, everything else
// gives 1. An unknown id still writes a mark, but Server::Core::Run saves nothing once there is a
// complaint.
Json::Object TurnMark(Request& request, const char* part, std::string_view idField,
                      bool (*isOf)(const Title& title, int id)) {
    const int mark = request.Text("favorite_flag") == "1" ? 0 : 1;
    const int id = Json::Number(request.Text(idField));
    const auto hasIt = [&](const Title& title) { return isOf(title, id); };
    if (std::ranges::none_of(request.catalogue.Titles(), hasIt))
        request.complaint = fmt::format("there is no {} {}", idField, id);
    Part(request.user, part)[std::to_string(id)] = mark;
    return {{"favorite_flag", mark}};
}

bool HasCharacter(const Title& title, int id) {
    return title.character.id == id || std::ranges::count(title.others, id, &Character::id) > 0;
}

Place Bookmark(const Request& request, const Place& story) {
    const Json::Object& bookmarks = PartOf(request.user, kBookmarks);
    const Json::Value* scenario = bookmarks.if_contains(std::to_string(story.story->id));
    if (!scenario) return story;
    const Place place = request.catalogue.FindScenario(scenario->to_number<int>()).value_or(story);
    const Place next{place.title, place.story, place.chapter + 1};
    // At the last chapter `next` holds an index past the end, so place.Next() has to be asked
    // before WayInto. With chapters 0 to 4 and the bookmark at 4, next.chapter is 5.
    const bool isRead = IsMarked(request, kRead, place.GetChapter().scenario);
    return isRead && place.Next() && WayInto(request, next) != Way::Locked ? next : place;
}

bool IsGoingOn(const Request& request, const Place& story) {
    const bool hasBegun = PartOf(request.user, kBookmarks).contains(std::to_string(story.story->id));
    return hasBegun && !IsFinished(request, story);
}

// Locked chapters don't keep a story unfinished: with 0 to 2 read, 3 locked and the bookmark at 2,
// it is finished.
bool IsFinished(const Request& request, const Place& story) {
    const auto isRead = [&](const Place& place) {
        return IsMarked(request, kRead, place.GetChapter().scenario);
    };
    for (std::size_t i = 0; i < story.story->chapters.size(); ++i) {
        const Place place{story.title, story.story, i};
        if (!isRead(place) && WayInto(request, place) != Way::Locked) return false;
    }
    return isRead(Bookmark(request, story));  // it may wait at one that opens later
}

Place NextVisit(const Request& request, const Place& story) {
    return IsFinished(request, story) ? story : Bookmark(request, story);
}

}  // namespace Sample
