// For what a lost connection has taken without asking the reader, such as a picture.
#pragma once

#include "platform/scene/event.h"

namespace CommonWebRequest {

// Heard once, when the reader next wants a lost connection to be tried again.
void WhenTriedAgain(const Entity* owner, std::function<void()> handler);

}  // namespace CommonWebRequest
