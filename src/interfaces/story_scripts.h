// The scripts of stories: where the server has one, and where the app keeps it.
#pragma once

#include "platform/scene/task.h"

namespace StoryScripts {

// Empty where the title isn't in the catalogue, or where the id isn't the name of a file.
std::string Url(int titleId, int gstoryId, std::string_view scriptId);
std::filesystem::path Folder(int titleId, int gstoryId);
std::filesystem::path File(int titleId, int gstoryId, std::string_view scriptId);

// Fetches a script that isn't there yet, in the reader's language. False when the reader has given up;
// otherwise look for the file.
Task<bool> Fetch(int titleId, int gstoryId, std::string scriptId, std::filesystem::path file);

// Begins to fetch those that may be read next, in place of the last ones. They come quietly, one after the
// other, also where the line breaks, and behind what is offered after a chapter, until the reader wants one
// or leaves the story.
void FetchInAdvance(int titleId, int gstoryId, std::vector<std::string> scriptIds);

// Fetches all of a story, so that it can be read where the connection is poor. A panel shows how far it is.
void FetchAll(int titleId, int gstoryId, std::function<void()> closed);

}  // namespace StoryScripts
