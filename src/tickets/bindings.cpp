#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"
#include "tickets/tickets.h"

static const AtStart bindings([] { upperFloors->ShowTicket = Tickets::ShowTitles; });
