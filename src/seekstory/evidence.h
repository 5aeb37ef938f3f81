// The evidence of a chapter's game, as the reader can look at it in the story's menu.
#pragma once

#include "platform/scene/task.h"

namespace SeekStorySceneHandler {

bool ExistsEvidenceList();
Task<> ShowEvidenceListTask();  // ends when the list is closed

}  // namespace SeekStorySceneHandler
