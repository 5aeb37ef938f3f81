/*
 * Keeps handlers for things that a lost connection has held up, and runs them once, either when
 * TryAgain is called or when NoteServer sees the server come back.
 */
#include "shell/calls/tried_again.h"

#include "core/net/http_exchange.h"
#include "platform/run_state.h"

namespace {
RunState<Event<>> triedAgain;
RunState<bool> isAway;  // the server, as far as is known
}  // namespace

void CommonWebRequest::WhenTriedAgain(const Entity* owner, std::function<void()> handler) {
    triedAgain->Add(owner, std::move(handler));
}

bool CommonWebRequest::IsLost(const Tacet::ApiErrorInfo& error) {
    return error.errorStatus == Tacet::TcHttpWebRequest::ErrorStatus::Timeout ||
           HttpExchange::IsLost(error.code);
}

void CommonWebRequest::NoteServer(bool isThere) {
    // Only the change from away to there fires the handlers; further successes in a row do
    // nothing.
    const bool wasAway = std::exchange(*isAway, !isThere);
    if (wasAway && isThere) TryAgain();
}

// Empties the list before the handlers run, so one that fails and registers again waits for the
// next time instead of being lost.
void CommonWebRequest::TryAgain() { std::exchange(*triedAgain, {}).Fire(); }
