// Completes the titles in the content files with values that can be derived from others, so that authors
// needn't write them.
#pragma once

#include "core/json/json.h"

namespace StoryPacker {

// Adds missing ids of characters and scripts, entries of the title's page, portraits, and text colours.
void CompleteTitles(Json::Object& content);

}  // namespace StoryPacker
