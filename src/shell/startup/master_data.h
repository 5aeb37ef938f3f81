// Loads the catalogue, unless it is loaded. Returns false if that failed.
#pragma once

#include "platform/scene/task.h"

Task<bool> LoadMasterData();
