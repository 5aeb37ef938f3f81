// Guides new readers from the home screen to their first story: pages that introduce the app, then a choice
// of stories.
#pragma once

#include "platform/scene/task.h"

namespace FirstSteps {

Task<> GuideNewReader();  // ends when the guide is closed or a story starts

// Ends the guide for good. Call it when the reader has chosen something to read.
Task<> EndGuide();

// Ends the guide, and then starts the title's first story, which is free.
Task<> BeginPrologue(int titleId);

}  // namespace FirstSteps
