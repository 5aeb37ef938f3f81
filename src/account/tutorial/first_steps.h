// A new reader's way from the home to a first story: pages that introduce the app, then a choice.
#pragma once

#include "platform/scene/task.h"

class Component;

namespace FirstSteps {

Task<> Lead();  // until the reader has closed both, or is on their way into a story

// To a title's first story, which costs nothing. From then on a reader isn't led any more.
Task<> BeginPrologue(Component& panel, int titleId);

}  // namespace FirstSteps
