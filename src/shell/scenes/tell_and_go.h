// Tells the reader why there is nothing more to do here, and then leads them on.
#pragma once

#include "shell/names/scene_name.h"

void TellAndGo(const std::string& message, SceneName scene, const char* button = "OK");
