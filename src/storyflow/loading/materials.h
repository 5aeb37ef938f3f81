// The files that a script needs but doesn't contain: sounds, voices, films and some pictures. They are stored
// in the title's folder.
#pragma once

#include "platform/scene/task.h"
#include "story/model/failure.h"

namespace StoryMaterials {

// How the story's score is shown to the reader; 0 if it isn't.
inline constexpr int SCORE_DISPLAY_FLAG_CIRCLE = 1;  // as a dial
inline constexpr int SCORE_DISPLAY_FLAG_ROD = 2;     // as a bar

struct Story {
    int gstoryId = 0;
    bool isChat = false;
    bool isPortrait = false;  // read in portrait format: novels, chats and comics
    int scoreDisplayType = 0;
};

using FileNames = std::vector<std::string>;  // without duplicates

ScriptEngine::Result<FileNames> FilesNamedInPackage(std::string_view package, bool isChat);
// Whether the package has a script, and its pictures, sounds and films can be read.
bool IsValidPackage(const std::filesystem::path& package);
// The files that all stories of this kind need.
FileNames FilesNeededByStory(const Story& story);

// Downloads files that are missing or damaged. If that fails, the story is played without them.
Task<> Fetch(int titleId, FileNames names);

}  // namespace StoryMaterials
