// Completes the titles in the content files with values that can be derived from others, so that authors
// needn't write them.
#pragma once

#include "core/json/json.h"

namespace StoryPacker {

// Adds missing ids of characters and scripts, types of stories, entries of the title's page, pictures and
// text colours.
void CompleteTitles(Json::Object& content);

}  // namespace StoryPacker
