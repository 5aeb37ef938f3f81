// Where the engine finds its stories: a package for each script, among the app's own or in the folder of the
// running story.
#pragma once

#include "platform/scene/task.h"
#include "story/engine/site/config.h"
#include "story/model/package/loader.h"

namespace ScriptEngine::StoryResource {

// The name of a script's package in the story's folder, where it is put by whoever downloads it.
inline std::string GetCurrentCacheName(std::string_view id) { return fmt::format("{}.bytes", id); }

bool IsCurrentReady(std::string_view id);  // there is a package of this script

// Reads the package, which takes a few frames. Nothing when there is none.
Task<std::optional<StoryResult>> LoadCurrentStory(std::string id, Config::Language language);

void Delete(std::string_view id);
void DeleteCaches();  // of all scripts

// Keeps a package that a developer brings. False when it is none.
bool ImportStory(std::string_view id, std::string_view package);

}  // namespace ScriptEngine::StoryResource
