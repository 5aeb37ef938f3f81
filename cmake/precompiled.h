// Headers that nearly every source with widgets needs. Sources still include what they use.
#pragma once

#include "cmake/precompiled_libraries.h"
#include "platform/log.h"
#include "platform/run_state.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
