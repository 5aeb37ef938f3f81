// Which story follows another one.
#pragma once

#include "core/json/record.h"
#include "sample/server/stories/reading.h"

namespace Sample {

struct Sequel : Json::Record {
    int storyId = Needed("story");                            // the story that has been read
    int nextStoryId = Optional("next");                       // 0: none
    bool asksForRating = Optional("asks_for_stars", AsFlag);  // when the story ends, even without a next one
    bool isSerial = Optional("serial", AsFlag);               // the next story is sold as the next part
};

std::optional<Sequel> SequelOf(const Request& request, int story);
// The next story, at the chapter where the reader would continue. Nothing if they have finished it, or if
// they have started it and that chapter is locked.
std::optional<StoryPosition> FollowingStory(const Request& request, const Sequel& sequel);
// The next chapter or, after the last one, the next story.
std::optional<StoryPosition> NextToRead(const Request& request, const StoryPosition& read);

}  // namespace Sample
