// The evidence that the reader collects in a chapter's game. No chapter has one yet.
#pragma once

#include "platform/scene/task.h"

namespace SeekStorySceneHandler {

inline bool ExistsEvidenceList() { return false; }
inline Task<> ShowEvidenceListTask() { co_return; }  // ends when the list is closed

}  // namespace SeekStorySceneHandler
