#include "sample/server/reading.h"

namespace Sample {

// The chapter at the reader's bookmark, or the first one.
Place Bookmark(Request& request, const Place& story) {
    const Json::Object& bookmarks = Part(request.user, kBookmarks);
    const Json::Value* scenario = bookmarks.if_contains(std::to_string(story.story->id));
    if (!scenario) return story;
    return request.catalogue.FindScenario(scenario->to_number<int>()).value_or(story);
}

}  // namespace Sample
