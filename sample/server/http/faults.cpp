// Faults that tests can set.

#include "sample/server/http/core.h"
#include "sample/server/http/wire.h"

namespace {

using Sample::Fault;
using Sample::Wire::Failure;

// The app's own errors travel with HTTP status 200; their number, such as 7000, is only an
// argument of Failure.
Sample::Reply ReplyFor(Fault fault) {
    switch (fault) {
        case Fault::Silence:
            // The connection breaks when the silence ends.
            return {.isSilent = true, .connectionBreak = Sample::ConnectionBreak::Before};
        case Fault::InternalError:
            return {500, "Internal Server Error"};
        case Fault::HtmlPage:
            return {200, "<html><style>p { margin: 0 }</style><p>Welcome</p></html>"};
        case Fault::BrokenJson:
            // The text stops where the value of "a" is due, so parsing fails although the status
            // is 200.
            return {200, R"({"result":true,"data":{"a":})"};
        case Fault::EmptyReply:
            return {200, ""};
        case Fault::Maintenance:
            return {200, Failure(7000, "メンテナンス中です。")};
        case Fault::MaintenanceParts:
            return {200, Failure(7001, "この機能はメンテナンス中です。")};
        case Fault::Transferred:
            return {200, Failure(1003, "")};
        case Fault::AccountDeleted:
            return {200, Failure(1004, "")};
        case Fault::ForceUpdate:
            return {200, Failure(8000, "")};
    }
    return {};
}

}  // namespace

namespace Sample {

void Server::SetFault(std::string path, Fault fault) {
    std::lock_guard lock(core_->mutex);
    core_->faults[std::move(path)] = ReplyFor(fault);
}

void Server::SetFault(std::string path, int status, std::string body) {
    std::lock_guard lock(core_->mutex);
    core_->faults[std::move(path)] = {status, std::move(body)};
}

void Server::ClearFault(const std::string& path) {
    {
        // The lock ends before the notification, so that a woken thread can take the mutex at
        // once.
        std::lock_guard lock(core_->mutex);
        core_->faults.erase(path);
    }
    core_->faultsChanged.notify_all();
}

void Server::LoseReply(const std::string& path, ConnectionBreak breaks) {
    std::lock_guard lock(core_->mutex);
    // The entry is created if it is missing, and only this field changes. Delay followed by
    // LoseReply for the same path therefore gives one call that is both late and without its
    // reply.
    core_->oneTimeFaults[path].connectionBreak = breaks;
}

void Server::LoseCall(const std::string& path) {
    std::lock_guard lock(core_->mutex);
    core_->oneTimeFaults[path].losesCall = true;
}

void Server::Delay(const std::string& path, std::chrono::milliseconds delay) {
    std::lock_guard lock(core_->mutex);
    core_->oneTimeFaults[path].delay = delay;
}

void Server::Refuse(const std::string& path, int status, std::string_view message) {
    std::lock_guard lock(core_->mutex);
    // Unlike in SetFault, `status` isn't the HTTP status: Refuse(path, 7000, "x") is sent with
    // 200, and 7000 goes to Failure.
    core_->oneTimeFaults[path].refusal = {200, Wire::Failure(status, message)};
}

}  // namespace Sample
