// For what a lost connection has taken without asking the reader, such as a picture.
#pragma once

#include "core/net/tc_http_web_request.h"
#include "platform/scene/event.h"

namespace CommonWebRequest {

// Heard once, when the reader next wants a lost connection to be tried again, or the server answers again.
void WhenTriedAgain(const Entity* owner, std::function<void()> handler);

bool IsLost(const Tacet::ApiErrorInfo& error);  // the connection, whatever became of the call
void NoteServer(bool isThere);                  // by what became of a call or a picture
void TryAgain();

}  // namespace CommonWebRequest
