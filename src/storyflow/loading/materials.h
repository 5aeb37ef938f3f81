// The files that a script needs besides its text: sounds, voices, movies, and pictures that it doesn't hold
// itself. They belong to the title, and lie in its folder.
#pragma once

#include "platform/scene/task.h"
#include "story/model/failure.h"

namespace StoryMaterials {

// What the server says of the story's score: 0 none, or how the reader is shown it.
inline constexpr int SCORE_DISPLAY_FLAG_CIRCLE = 1;
inline constexpr int SCORE_DISPLAY_FLAG_ROD = 2;

struct Story {
    int gstoryId = 0;
    bool isChat = false;
    bool isNovel = false;  // read upright: novels, chats and comics
    int scoreDisplayType = 0;
};

using Names = std::vector<std::string>;  // each once

// Those that a script names.
ScriptEngine::Result<Names> InPackage(std::string_view package, bool isChat);
// Whether it holds a script, and all the pictures that came with it can be shown.
bool IsWhole(const std::filesystem::path& package);
// Those that every story of its kind has.
Names OfKind(const Story& story);

// Fetches what isn't there yet, or can't be read. A file that can't be had stays missing, and the story goes
// without it.
Task<> Fetch(int titleId, Names names);

}  // namespace StoryMaterials
