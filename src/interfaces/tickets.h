// Tickets that open certain stories for some hours, free of charge.
#pragma once

#include "platform/scene/task.h"

namespace Tickets {

// Loads what Has() needs, for all stories of this story's title.
Task<> Using(int gstoryId);
// True if a ticket that is in use opens the whole story.
bool Has(int gstoryId);

}  // namespace Tickets
