// Loads the catalogue, unless that is done. False: there is still none.
#pragma once

#include "platform/scene/task.h"

Task<bool> LoadMasterData();
