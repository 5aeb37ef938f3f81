// Finds and downloads the scripts of stories.
#pragma once

#include "platform/scene/task.h"

namespace StoryScripts {

// The script's address on the server. Empty if the title isn't in the catalogue, or if the script's id isn't
// a valid file name.
std::string Url(int titleId, int gstoryId, std::string_view scriptId);
std::filesystem::path Folder(int titleId, int gstoryId);
// The script's path on this device. Empty if the script's id isn't a valid file name.
std::filesystem::path File(int titleId, int gstoryId, std::string_view scriptId);

// Downloads a script in the reader's language, unless the file exists. Returns false if the reader has given
// up. True doesn't guarantee that the file exists: check it.
Task<bool> Fetch(int titleId, int gstoryId, std::string scriptId, std::filesystem::path file);

// Downloads the scripts that may be read next, one by one in the background, and cancels the previous list.
// Retries after connection failures. Stops when the reader opens a chapter, or leaves the story.
void FetchInAdvance(int titleId, int gstoryId, std::vector<std::string> scriptIds);

// Downloads the whole story, for reading with a poor connection. A panel shows the progress.
void FetchAll(int titleId, int gstoryId, std::function<void()> closed);

}  // namespace StoryScripts
