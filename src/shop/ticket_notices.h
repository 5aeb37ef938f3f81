// What readers are told of tickets that run, wait to be used, or have ended.
#pragma once

#include "platform/scene/task.h"

namespace TicketNotices {

// Before another ticket is bought. False: it had better wait.
Task<bool> AskBeforePurchase();

bool HasNews();  // a ticket has ended, and the reader hasn't been told

// Of each ticket that has ended: once, or whenever a screen opens while the server says so. True: the reader
// wants another one.
enum class Telling { Once, Always };
Task<bool> TellOfEnded(Telling when = Telling::Once);

}  // namespace TicketNotices
