// A new reader's way from the home to a first story: pages that introduce the app, then a choice.
#pragma once

#include "platform/scene/task.h"

namespace FirstSteps {

Task<> Lead();  // until the reader has closed both, or is on their way into a story

// The reader has found something to read: from now on they aren't led any more.
Task<> End();

// The same, with a title's first story, which costs nothing.
Task<> BeginPrologue(int titleId);

}  // namespace FirstSteps
