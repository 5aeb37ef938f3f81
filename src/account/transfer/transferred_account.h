// Tells the reader that the transfer is complete, and opens the title screen.
#pragma once

#include "platform/scene/task.h"

namespace TransferredAccount {
Task<> TellAndRestart();
}
