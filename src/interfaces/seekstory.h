// The game that some stories play before or after a chapter: the reader searches a made-up social network for
// evidence.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

namespace SeekStorySceneHandler {

enum class SeekPlayTiming { Before, After };

// Learns from the reply that names a chapter's script whether the chapter has games.
void InitWithGetScriptApiResponse(const Json::Object& reply, int gStoryId);

// The games' archives. False when one can't be had: the story goes on, and the game asks again.
bool NeedsDownloadAndUnzip();
Task<> ExamineArchives();  // one that is damaged counts as missing from then on
Task<bool> DownloadAndUnzipArchivesTask(std::function<void(float)> onProgress);

bool NeedsPlaySeek(const std::string& scriptId, SeekPlayTiming timing);
Task<> PlaySeekTask(std::string scriptId, SeekPlayTiming timing);  // ends when the story may go on

// The evidence of a chapter's game, as the reader can look at it in the story's menu.
bool ExistsEvidenceList();
Task<> ShowEvidenceListTask();  // ends when the list is closed

}  // namespace SeekStorySceneHandler
