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
    std::optional<PendingWork> pendingWork{std::in_place};  // until the reply is complete, tests wait for it
    // The network thread writes these values. They are constant once the main thread has set isDone.
    int status = 0;
    std::string body;
    bool isDone = false;
};

class NetworkThread {
public:
    static std::shared_ptr<NetworkThread> Get();  // the app's only network thread
    // Whether the app may call this address: it must have HTTPS, or be on this machine.
    static bool IsSafe(const ParsedUrl& address);

    NetworkThread();
    ~NetworkThread();  // cancels all transfers
    NetworkThread(const NetworkThread&) = delete;

    void Add(std::shared_ptr<HttpExchange::State> exchange);  // starts or queues the request
    void Wake();                              // wakes the thread, so that it notices isCancelled
    void Prioritize(const std::string& url);  // moves a queued request for this URL to the front

private:
    class Transfer;  // a request that is running

    void Run();             // the thread's main loop
    void StartTransfers();  // starts new and queued requests
    void EndFinishedTransfers();
    std::chrono::milliseconds EndTimedOutTransfers();  // returns the time until the next timeout

    void* multi_;  // libcurl's handle for all transfers
    std::mutex mutex_;
    // Requests that haven't started: new ones, and those that wait until others have ended.
    std::vector<std::shared_ptr<HttpExchange::State>> newRequests_, queuedRequests_;
    std::atomic<bool> isEnding_ = false;
    // Only used on the network thread, except for thread_:
    std::vector<std::unique_ptr<Transfer>> transfers_;
    std::chrono::steady_clock::time_point lastActivity_;  // when any transfer was last active
    std::thread thread_;
};
