/*
 * Lets the upper floors open the tickets through a function pointer.
 */
#include "platform/at_start.h"
#include "rewards/tickets.h"
#include "shell/resident/upper_floors.h"

static const AtStart bindings([] { upperFloors->ShowTicket = Tickets::ShowTitles; });
