// Reports tickets for unlimited reading while they are running, and their end until a screen has shown it.
// The home screen would announce the end again each time the server reports it.

#include "sample/server/readers/shop_orders.h"
#include "sample/server/stories/coupons.h"

namespace {

using namespace Sample;

// Key in the user's state: ticket -> its end, and whether a screen has shown that.
constexpr char kEnds[] = "ticket_ends";

// Whether the call opens a screen that shows tickets from the call's reply.
bool IsScreen(const std::string& path) {
    using namespace CairnConfig;
    constexpr const char* kScreens[] = {API_GET_HOME,   API_GET_HOME_RENWEAL, API_STORY_END,
                                        API_GET_MYPAGE, API_GET_SHOP,         API_GET_VOTE_HOME};
    return std::ranges::count(kScreens, path) > 0;
}

// Whether the reader sees the ticket's end with this reply. A story's popup opens before its own reply
// arrives, so it only shows an end that an earlier reply has reported (`isKnown`).
bool IsTold(const std::string& path, bool isKnown) {
    return IsScreen(path) || (isKnown && path == CairnConfig::API_STORY_DETAIL);
}

// The reply to such a call never reports a ticket's end: a story's popup sends a log when it opens, and would
// get the reply too late to show the end.
bool OnlySendsLog(const std::string& path) {
    return path == CairnConfig::API_EVENT_LOG || path == CairnConfig::API_LOG_CALL;
}

// Notes that this reply reports the ticket's end. Returns false if a screen has already shown it.
bool NoteEnd(Request& request, const char* name, const Json::Object& ticket) {
    Json::Object& ends = StatePart(request.user, kEnds);
    const Json::Value& end = ticket.at("limit_time");
    const Json::Value known = ends[name];
    const bool isKnown = known.is_object() && known.at("time") == end;
    if (isKnown && known.at("told").as_bool()) return false;
    ends[name] = {{"time", end}, {"told", IsTold(request.path, isKnown)}};
    return true;
}

Json::Object Ticket(Request& request, const char* name, const Json::Object& ticket) {
    if (ticket.empty()) return {};
    if (ticket.at("ticket_use_status") == 1) return {{name, ticket}};
    if (OnlySendsLog(request.path)) return {};
    if (NoteEnd(request, name, ticket)) return {{name, ticket}};
    // Only the home screen's reply clears the ticket. Other replies may arrive before the home screen has
    // announced the end.
    const bool isHome =
        request.path == CairnConfig::API_GET_HOME || request.path == CairnConfig::API_GET_HOME_RENWEAL;
    return isHome ? Json::Object{{name, nullptr}} : Json::Object();
}

const ReplyAddition tickets([](Request& request) -> Json::Object {
    if (IsScreen(request.path) || request.path == CairnConfig::API_GET_SCRIPT) StartTickets(request);
    Json::Object reader = Ticket(request, "used_beginner_ticket_data", UsedTicketRecord(request));
    Merge(Ticket(request, "unlimited_ticket_info", LatestTicket(request).value_or(Json::Object())), reader);
    if (reader.empty()) return {};
    return {{"common_user_data", reader}};
});

// The app warns readers who have a beginner's ticket before they buy another ticket.
Json::Object Held(Request& request) {
    return {{"common_user_data", {{"beginner_ticket_valid_flag", UnusedTicket(request).has_value()}}}};
}
const ReplyAddition held[] = {{CairnConfig::API_GET_COMMON_USER, Held},
                              {CairnConfig::API_POST_EXCHANGE_ITEM, Held}};

}  // namespace
