/*
 * Connects PageCommands::Run to the shell's feature hooks at start.
 */
#include "platform/at_start.h"
#include "shell/resident/feature_hooks.h"
#include "webpages/page_commands.h"

static const AtStart bindings([] { featureHooks->RunPageCommand = PageCommands::Run; });
