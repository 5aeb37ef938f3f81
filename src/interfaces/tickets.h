// Tickets with which the reader reads what they cover for some hours, without paying.
#pragma once

#include "platform/scene/task.h"

namespace Tickets {

// Asks about the title of a story, for Has.
Task<> Using(int gstoryId);
// Whether a ticket that is in use opens all of the story.
bool Has(int gstoryId);

}  // namespace Tickets
