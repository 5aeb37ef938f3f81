// Tells the reader that an account has come to this device, and begins with it.
#pragma once

#include "platform/scene/task.h"

namespace TransferredAccount {
Task<> Begin();
}
