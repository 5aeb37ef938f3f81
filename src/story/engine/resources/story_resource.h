// Finds and reads the packages of stories: one for each script, among the app's own files or in the running
// story's folder.
#pragma once

#include "platform/scene/task.h"
#include "story/engine/site/config.h"
#include "story/model/package/loader.h"

namespace ScriptEngine::StoryResource {

// The file name of a script's package in the story's folder.
inline std::string GetCurrentCacheName(std::string_view id) { return fmt::format("{}.bytes", id); }

bool IsCurrentReady(std::string_view id);  // whether there is a package for this script

// Reads the package of the script with this id in the background. None if there is no package.
Task<std::optional<StoryResult>> LoadCurrentStory(std::string id, Config::Language language);

void Delete(std::string_view id);  // deletes the script's downloaded package
void DeleteCaches();               // deletes all scripts in the running story's folder

// Saves a package from a developer. False if it isn't a story package or can't be written.
bool ImportStory(std::string_view id, std::string_view package);

}  // namespace ScriptEngine::StoryResource
