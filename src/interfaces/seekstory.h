// The game that some stories play before or after a chapter: the reader searches a made-up social network for
// evidence.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

namespace SeekStorySceneHandler {

enum class SeekPlayTiming { Before, After };  // before or after the chapter

// Stores which games a chapter has, from the reply with the address of its script. Call it before the
// functions below.
void InitWithGetScriptApiResponse(const Json::Object& reply, int gStoryId);

// True if an archive of the chapter's games isn't on the device yet.
bool NeedsDownloadAndUnzip();
Task<> DeleteDamagedArchives();  // so that they are downloaded again
// Loads the archives of the chapter's games. Returns false if one can't be loaded. The story then continues,
// and the game itself offers to try again.
Task<bool> DownloadAndUnzipArchivesTask(std::function<void(float)> onProgress);

// True if the chapter has a game at this point.
bool NeedsPlaySeek(const std::string& scriptId, SeekPlayTiming timing);
// Plays the game. Ends when the story may continue.
Task<> PlaySeekTask(std::string scriptId, SeekPlayTiming timing);

// True if the chapter's game has evidence, which the reader can look at from the story's menu.
bool ExistsEvidenceList();
Task<> ShowEvidenceListTask();  // ends when the list is closed

}  // namespace SeekStorySceneHandler
