/*
 * Hands a request to the network thread and reads the outcome from the State object that it shares
 * with this thread.
 */
#include "core/net/http_exchange.h"

#include "core/net/network_thread.h"

HttpExchange::HttpExchange(Request request)
    : thread_(NetworkThread::Get()), state_(std::make_shared<State>()) {
    state_->request = std::move(request);
    thread_->Add(state_);
}

HttpExchange::~HttpExchange() {
    // Set before waking the thread, so that it finds the flag.
    state_->isCancelled = true;
    if (!state_->isDone) thread_->Wake();
}

void HttpExchange::Prioritize(const std::string& url) { NetworkThread::Get()->Prioritize(url); }

bool HttpExchange::IsDone() const { return state_->isDone; }
int HttpExchange::Status() const { return state_->isDone ? state_->status : 0; }
float HttpExchange::Progress() const { return state_->progress; }

std::shared_ptr<const std::string> HttpExchange::Body() const {
    if (!state_->isDone) return nullptr;
    // Points to the body but shares ownership of the whole State, so the reply outlives this
    // object.
    return {state_, &state_->body};
}
