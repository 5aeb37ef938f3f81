// What follows from a title by itself, so that its file needn't say it.
#pragma once

#include "core/json/json.h"

namespace StoryPacker {

// Adds it to the content where it isn't there: the numbers of people, and those by which chapters are
// fetched, what the title's page shows, the portraits, and the colours of texts.
void CompleteTitles(Json::Object& content);

}  // namespace StoryPacker
