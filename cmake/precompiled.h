// What nearly every source of the shell and the features includes anyway. A file still includes what it uses.
#pragma once

#include "cmake/precompiled_libraries.h"
#include "platform/log.h"
#include "platform/run_state.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
