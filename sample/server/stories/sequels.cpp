/*
 * Decides what a reader can read next: a reachable chapter of the same story or, failing that, the
 * story that the catalogue's "sequels" list names for it. The first entry for a story counts, and
 * the sequel is returned at the reader's bookmark.
 */
#include "sample/server/stories/sequels.h"

#include "sample/server/stories/endings.h"
#include "sample/server/stories/offers.h"

namespace Sample {

std::optional<Sequel> SequelOf(const Request& request, int story) {
    const auto& sequels = request.catalogue.Read<std::vector<Sequel>>("sequels");
    const auto sequel = std::ranges::find(sequels, story, &Sequel::storyId);
    return sequel == sequels.end() ? std::nullopt : std::optional(*sequel);
}

std::optional<StoryPosition> FollowingStory(const Request& request, const Sequel& sequel) {
    const auto next = request.catalogue.FindStory(sequel.nextStoryId);
    if (!next || IsFinished(request, *next)) return std::nullopt;
    const StoryPosition bookmark = Bookmark(request, *next);
    // Index 0 is also the position in a story that hasn't been begun, so there the story is
    // returned without asking for access.
    if (bookmark.chapterIndex > 0 && AccessTo(request, bookmark) == Access::Locked) return std::nullopt;
    return bookmark;
}

std::optional<StoryPosition> NextToRead(const Request& request, const StoryPosition& read) {
    if (const auto next = NextReachableChapter(request, read)) return next;
    const auto sequel = SequelOf(request, read.story->id);
    return sequel ? FollowingStory(request, *sequel) : std::nullopt;
}

}  // namespace Sample
