// Stories of the older kind that the tests read.
#pragma once

#include "story/model/legacy/qstory_loader.h"

namespace ScriptEngine::Legacy {

// Uses every field. What only version 3.0 can say is in it when `isNew`.
QStory Festival(bool isNew = true);

}  // namespace ScriptEngine::Legacy
