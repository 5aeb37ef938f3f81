/*
 * Turns a fault into the complete reply that stands for it. Transport faults differ in status,
 * body or silence, while the app's own errors are built by Failure and keep the HTTP status 200.
 */
#include "sample/server/http/mishaps.h"

#include "sample/server/http/wire.h"
#include "sample/server/server.h"

Sample::Reply Sample::ReplyFor(Fault fault) {
    using Wire::Failure;
    switch (fault) {
        case Fault::Silence:
            return {.isSilent = true, .breaks = Moment::Before};  // its end is no answer, either
        case Fault::InternalError:
            return {500, "Internal Server Error"};
        case Fault::HtmlPage:
            return {200, "<html><style>p { margin: 0 }</style><p>Welcome</p></html>"};
        case Fault::BrokenJson:
            return {200, R"({"result":true,"data":{"a":})"};
        case Fault::Nothing:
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
    // Reached only by a value outside the cases above; the reply then has the defaults, status 200
    // and an empty body.
    return {};
}
