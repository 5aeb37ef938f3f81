// Tests don't cover bad connections: after a change here, run `bench/network`.
#include "core/net/network_thread.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include "platform/log.h"
#include "platform/scene/main_thread.h"

namespace {

using Clock = std::chrono::steady_clock;

constexpr long kRedirects = 5;
constexpr std::chrono::milliseconds kNothingToDo{60'000};
constexpr int kMaxQueuedRunning = 6;  // more would slow each other down
constexpr long kMaxIdleSeconds = 3;   // many servers close idle connections after 5

bool IsThisMachine(const std::string& host) {
    in_addr number{};
    if (inet_pton(AF_INET, host.c_str(), &number) == 1) return ntohl(number.s_addr) >> 24 == 127;
    return host == "localhost" || host == "[::1]";
}

// Escapes names and values before joining them, so that a `&` or `=` inside a value isn't taken
// for a separator: a = "1&2" and b = "x y" give "a=1%262&b=x%20y".
std::string EncodeForm(const HttpExchange::Fields& form) {
    const auto encode = [](const std::string& text) {
        const std::unique_ptr<char, decltype(&curl_free)> encoded(
            curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), &curl_free);
        return std::string(encoded.get());
    };
    std::string text;
    for (const auto& [name, value] : form) {
        if (!text.empty()) text += '&';
        text += encode(name) + '=' + encode(value);
    }
    return text;
}

}  // namespace

class NetworkThread::Transfer {
public:
    // A refused request isn't added to curlMulti_. It is over from the start, and Run() erases it
    // in its next round.
    Transfer(NetworkThread& thread, std::shared_ptr<HttpExchange::State> exchange)
        : thread_(thread), exchange_(std::move(exchange)), address_(exchange_->request.url) {
        if (!IsSafe(address_)) {
            Log::Error("{} isn't called: only HTTPS is safe", address_.Origin());
            End(HttpExchange::kNoReply);
            return;
        }
        SetOptions();
        curl_multi_add_handle(thread_.curlMulti_, easy_);
    }
    // libcurl needs this order: the handle leaves curlMulti_ before its cleanup, and the header
    // list, which the handle only points to, is freed last.
    ~Transfer() {
        curl_multi_remove_handle(thread_.curlMulti_, easy_);
        curl_easy_cleanup(easy_);
        curl_slist_free_all(headers_);
    }
    Transfer(const Transfer&) = delete;

    bool Is(const CURL* easy) const { return easy == easy_; }
    // A form must reach the server. So if the app discards the request, the transfer still runs until the
    // reply begins.
    bool IsOver() const {
        const bool isHeard = form_.empty() || !exchange_->body.empty();
        return isOver_ || (exchange_->isCancelled && isHeard);
    }
    bool IsQueued() const { return exchange_->request.limit.isQueued; }
    Clock::time_point Deadline() const {
        // On a slow connection, parallel downloads pause in turn. So data for any of them puts off the
        // timeout.
        const bool isCall = !form_.empty();
        const auto lastActivity = isCall ? lastActivity_ : std::max(lastActivity_, thread_.lastActivity_);
        // The earliest of three limits counts: silence, too low a speed, and the total time, which
        // nothing puts off.
        return std::min({lastActivity + exchange_->request.timeout, slowDeadline_, deadline_});
    }

    void End(CURLcode result) {
        long status = 0;
        curl_easy_getinfo(easy_, CURLINFO_RESPONSE_CODE, &status);
        if (result != CURLE_OK) Log::Info("no reply from {}: {}", address_.host, curl_easy_strerror(result));
        if (result == CURLE_OK) return End(static_cast<int>(status));
        // A status other than 0 means that the server had begun to reply. So CURLE_RECV_ERROR
        // gives kDropped with status 0, but kNoReply after a 200.
        End(IsDropped(result) && status == 0 ? HttpExchange::kDropped : HttpExchange::kNoReply);
    }
    // Writes status and body before it posts to the main thread, which then sets isDone, so that
    // nobody who waits for isDone sees a half-written result. The lambda holds its own pointer, as
    // the transfer may be erased before it runs.
    void End(int status) {
        isOver_ = true;
        exchange_->status = status;
        if (status == HttpExchange::kTimeout || status < 0) exchange_->body.clear();
        MainThread::Post([exchange = exchange_] { exchange->isDone = true; });
        exchange_->pendingWork.reset();
    }

private:
    static bool IsDropped(CURLcode result) {
        return result == CURLE_GOT_NOTHING || result == CURLE_SEND_ERROR || result == CURLE_RECV_ERROR ||
               result == CURLE_SEND_FAIL_REWIND;  // libcurl wanted to resend the form, see SetOptions()
    }

    template <class T>
    void Set(CURLoption option, T value) {
        curl_easy_setopt(easy_, option, value);
    }

    void SetOptions() {
        const HttpExchange::Request& request = exchange_->request;
        Set(CURLOPT_URL, address_.text.c_str());
        Set(CURLOPT_USERAGENT, "Pirou");  // many firewalls block requests without a user agent
        // With HTTP/2, all requests would share one connection, even after it has broken.
        Set(CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1);
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_MAXAGE_CONN, kMaxIdleSeconds);
        Set(CURLOPT_QUICK_EXIT, 1L);       // don't wait for the DNS lookup of a request that was given up
        Set(CURLOPT_ACCEPT_ENCODING, "");  // all encodings that the library supports
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        // A redirect doesn't pass through IsSafe(), so libcurl itself must keep it on HTTPS.
        Set(CURLOPT_REDIR_PROTOCOLS_STR, "https");
        if (IsThisMachine(address_.host)) Set(CURLOPT_PROXY, "");
        for (const auto& [name, value] : request.headers)
            headers_ = curl_slist_append(headers_, (name + ": " + value).c_str());
        Set(CURLOPT_HTTPHEADER, headers_);
        // A call with a form doesn't follow redirects, so it ends with the redirect's own status,
        // such as 302.
        if (request.form.empty()) {
            Set(CURLOPT_FOLLOWLOCATION, 1L);
            Set(CURLOPT_MAXREDIRS, kRedirects);
        } else {
            // Uses a callback that can't rewind. Otherwise libcurl would send the form again when a kept
            // connection breaks, although the server may have processed it. Only the app may repeat calls.
            form_ = EncodeForm(request.form);
            Set(CURLOPT_POST, 1L);
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(form_.size()));
            Set(CURLOPT_READFUNCTION, &Transfer::Send);
            Set(CURLOPT_READDATA, this);
        }
        Set(CURLOPT_WRITEFUNCTION, &Transfer::Receive);
        Set(CURLOPT_WRITEDATA, this);
        Set(CURLOPT_XFERINFOFUNCTION, &Transfer::Watch);
        Set(CURLOPT_XFERINFODATA, this);
        Set(CURLOPT_NOPROGRESS, 0L);
    }

    // Hands out the next part of the form: with 10 bytes and room for 8, the calls give 8, then 2.
    // After that copy() returns 0, which libcurl takes as the end.
    static std::size_t Send(char* to, std::size_t, std::size_t room, Transfer* transfer) {
        const std::size_t count = transfer->form_.copy(to, room, transfer->formBytesSent_);
        transfer->formBytesSent_ += count;
        return count;
    }
    static std::size_t Receive(const char* bytes, std::size_t, std::size_t count, Transfer* transfer) {
        HttpExchange::State& exchange = *transfer->exchange_;
        // The body never grows beyond maxBytes, so the subtraction can't wrap around. With a limit
        // of 1000 and 900 bytes received, 100 more are accepted and 101 are not.
        if (count > exchange.request.limit.maxBytes - exchange.body.size()) {
            Log::Info("{} sends too large a reply", transfer->address_.host);
            return 0;  // cancels the transfer
        }
        exchange.body.append(bytes, count);
        const auto now = Clock::now();
        const std::chrono::milliseconds extraTime(count * 1000 / HttpExchange::kMinBytesPerSecond);
        // Received bytes buy time, but never more than maxSlowTime from now, so that a fast start
        // can't pay for a long crawl later. Ten times kMinBytesPerSecond adds 10 seconds before
        // this cap.
        transfer->slowDeadline_ =
            std::min(transfer->slowDeadline_ + extraTime, now + exchange.request.limit.maxSlowTime);
        return count;
    }
    // libcurl also calls this when nothing has moved, so only a changed byte count is activity.
    // The size is 0 while it is unknown, and progress then keeps its last value.
    static int Watch(Transfer* transfer, curl_off_t size, curl_off_t received, curl_off_t, curl_off_t sent) {
        if (received + sent != transfer->bytesMoved_) transfer->lastActivity_ = Clock::now();
        transfer->bytesMoved_ = received + sent;
        if (size > 0) transfer->exchange_->progress = static_cast<float>(received) / static_cast<float>(size);
        return 0;
    }

    NetworkThread& thread_;
    std::shared_ptr<HttpExchange::State> exchange_;
    ParsedUrl address_;
    CURL* easy_ = curl_easy_init();
    curl_slist* headers_ = nullptr;
    std::string form_;
    std::size_t formBytesSent_ = 0;
    curl_off_t bytesMoved_ = 0;
    // The two deadlines below are computed from this value and exchange_, so both must stay
    // declared before them.
    Clock::time_point lastActivity_ = Clock::now();
    // Each byte puts it off, so only too slow a transfer reaches it.
    Clock::time_point slowDeadline_ = lastActivity_ + exchange_->request.limit.maxSlowTime;
    const Clock::time_point deadline_ = lastActivity_ + exchange_->request.limit.maxTime;
    bool isOver_ = false;
};

std::shared_ptr<NetworkThread> NetworkThread::Get() {
    static const auto thread = std::make_shared<NetworkThread>();
    return thread;
}

// An invalid URL has an empty scheme, so it is refused as well.
bool NetworkThread::IsSafe(const ParsedUrl& address) {
    return address.scheme == "https" || (address.scheme == "http" && IsThisMachine(address.host));
}

NetworkThread::NetworkThread() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    curlMulti_ = curl_multi_init();
    thread_ = std::thread([this] { Run(); });
}

// isEnding_ is set before the wake-up, or the thread could go back to sleep. Only after join() may
// this thread touch transfers_, whose destructors still need curlMulti_.
NetworkThread::~NetworkThread() {
    isEnding_ = true;
    Wake();
    thread_.join();
    transfers_.clear();
    curl_multi_cleanup(curlMulti_);
}

void NetworkThread::Add(std::shared_ptr<HttpExchange::State> exchange) {
    {
        std::lock_guard lock(mutex_);
        auto& list = exchange->request.limit.isQueued ? queuedRequests_ : newRequests_;
        list.push_back(std::move(exchange));
    }
    Wake();
}

// Moves the requests for this URL to the end and keeps the order otherwise: [a, b, c] with a
// becomes [b, c, a].
void NetworkThread::Prioritize(const std::string& url) {
    std::lock_guard lock(mutex_);
    // The last request in the list is sent first.
    std::ranges::stable_partition(queuedRequests_,
                                  [&](const auto& other) { return other->request.url != url; });
}

// libcurl allows this call from other threads. A wake-up between two polls isn't lost: the next
// poll returns at once.
void NetworkThread::Wake() { curl_multi_wakeup(curlMulti_); }

void NetworkThread::Run() {
    while (!isEnding_) {
        std::erase_if(transfers_, [](const auto& transfer) { return transfer->IsOver(); });
        StartTransfers();
        int running = 0;
        curl_multi_perform(curlMulti_, &running);
        EndFinishedTransfers();
        const auto wait = EndTimedOutTransfers();
        int count = 0;
        curl_multi_poll(curlMulti_, nullptr, 0, static_cast<int>(wait.count()), &count);
        if (count > 0) lastActivity_ = Clock::now();
    }
}

void NetworkThread::StartTransfers() {
    const auto begin = [this](std::shared_ptr<HttpExchange::State>& exchange) {
        transfers_.push_back(std::make_unique<Transfer>(*this, std::move(exchange)));
    };
    std::lock_guard lock(mutex_);
    std::ranges::for_each(newRequests_, begin);
    newRequests_.clear();
    std::erase_if(queuedRequests_, [](const auto& exchange) { return exchange->isCancelled.load(); });
    // Counted again before each start: with 4 queued transfers running and 5 waiting, 2 start and
    // 3 stay.
    while (!queuedRequests_.empty() &&
           std::ranges::count_if(transfers_, &Transfer::IsQueued) < kMaxQueuedRunning) {
        begin(queuedRequests_.back());  // the newest request is probably for the current screen
        queuedRequests_.pop_back();
    }
}

void NetworkThread::EndFinishedTransfers() {
    int left = 0;
    // The message is only valid while its handle stays in curlMulti_. So End() just marks the
    // transfer, and Run() erases it later.
    while (const CURLMsg* message = curl_multi_info_read(curlMulti_, &left)) {
        for (const auto& transfer : transfers_) {
            if (transfer->Is(message->easy_handle)) transfer->End(message->data.result);
        }
    }
}

std::chrono::milliseconds NetworkThread::EndTimedOutTransfers() {
    const auto now = Clock::now();
    auto next = now + kNothingToDo;
    for (const auto& transfer : transfers_) {
        if (!transfer->IsOver() && transfer->Deadline() <= now) transfer->End(HttpExchange::kTimeout);
        // A finished transfer makes room for a queued one immediately.
        next = std::min(next, transfer->IsOver() ? now : transfer->Deadline());
    }
    // Rounds up, since 0.4 ms rounded down to 0 would make Run() spin until the deadline. The
    // result is never negative, as transfers past their deadline have just been ended.
    return std::chrono::ceil<std::chrono::milliseconds>(next - now);
}
