// Tickets with which the reader reads whole stories for some hours.
#pragma once

#include "platform/scene/task.h"

namespace TicketStories {

// Asks which stories of the title the reader's ticket is good for, where they have one.
Task<> Using(int gstoryId);
// Whether a ticket that is in use opens all of the story.
bool Has(int gstoryId);

}  // namespace TicketStories
