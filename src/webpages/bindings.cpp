#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"
#include "webpages/page_commands.h"

static const AtStart bindings([] { upperFloors->RunPageCommand = PageCommands::Run; });
