// Which story follows another one, and so what a reader could go on with.
#pragma once

#include "core/json/record.h"
#include "sample/server/stories/reading.h"

namespace Sample {

struct Sequel : Json::Record {
    int story = Needed("story");
    int next = Optional("next");  // 0: none, but the reader may be asked for stars
    bool asksForStars = Optional("asks_for_stars", AsFlag);
    bool isSerial = Optional("serial", AsFlag);  // the next one is sold as its next part
};

std::optional<Sequel> SequelOf(const Request& request, int story);
// Nobody is led on to what they know already: a story that has been begun goes on where it was left, and
// doesn't follow while the chapter there is locked.
std::optional<StoryPosition> FollowingStory(const Request& request, const Sequel& sequel);
// The next chapter, or behind the last one the story that follows.
std::optional<StoryPosition> WhatFollows(const Request& request, const StoryPosition& read);

}  // namespace Sample
