// The thread that runs all HTTP transfers, with libcurl.
#pragma once

#include <atomic>
#include <mutex>
#include <thread>

#include "core/net/http_exchange.h"
#include "core/net/parsed_url.h"
#include "platform/scene/pending_work.h"

// The data of a transfer, shared by the main thread and the network thread.
struct HttpExchange::State {
    Request request;
    std::atomic<bool> isCancelled = false;
    std::atomic<float> progress = 0;
    std::optional<PendingWork> pendingWork{std::in_place};  // tests wait until it is reset
    // The network thread writes these values. They are constant once the main thread has set isDone.
    int status = 0;
    std::string body;
    bool isDone = false;
};

class NetworkThread {
public:
    static std::shared_ptr<NetworkThread> Get();
    // Whether the app may call this address: it must have HTTPS, or be on this machine.
    static bool IsSafe(const ParsedUrl& address);

    NetworkThread();
    ~NetworkThread();  // cancels all transfers
    NetworkThread(const NetworkThread&) = delete;

    void Add(std::shared_ptr<HttpExchange::State> exchange);  // starts or queues the request
    void Wake();  // wakes the thread, so that it notices isCancelled
    void Prioritize(const std::string& url);

private:
    class Transfer;

    void Run();
    void StartTransfers();
    void EndFinishedTransfers();
    std::chrono::milliseconds EndTimedOutTransfers();  // returns the time until the next timeout

    void* curlMulti_;
    std::mutex mutex_;  // guards newRequests_ and queuedRequests_
    // Requests that haven't started. The queued ones wait until others have ended.
    std::vector<std::shared_ptr<HttpExchange::State>> newRequests_, queuedRequests_;
    std::atomic<bool> isEnding_ = false;
    // Only used on the network thread, except for thread_:
    std::vector<std::unique_ptr<Transfer>> transfers_;
    std::chrono::steady_clock::time_point lastActivity_;
    std::thread thread_;
};
