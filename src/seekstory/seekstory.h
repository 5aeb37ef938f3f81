// The game that some stories play before or after a chapter. It isn't there yet: no chapter has one.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

namespace SeekStorySceneHandler {

enum class SeekPlayTiming { Before, After };

// Learns from the reply that names a chapter's script whether the chapter has games.
inline void InitWithGetScriptApiResponse(const Json::Object& /*reply*/, int /*gstoryId*/) {}

inline bool NeedsDownloadAndUnzip() { return false; }
inline Task<> DownloadAndUnzipArchivesTask(std::function<void(float)> /*onProgress*/) { co_return; }

inline bool NeedsPlaySeek(const std::string& /*scriptId*/, SeekPlayTiming /*timing*/) { return false; }
inline Task<> PlaySeekTask(std::string /*scriptId*/, SeekPlayTiming /*timing*/) { co_return; }

}  // namespace SeekStorySceneHandler
