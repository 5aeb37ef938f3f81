// Shows a message, and opens another scene when the reader closes it.
#pragma once

#include "shell/names/scene_name.h"

void TellAndGo(const std::string& message, SceneName scene, const char* button = "OK");
