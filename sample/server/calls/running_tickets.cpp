// Tickets for unlimited reading in the reader's state: while one runs, and when it has ended until a screen
// has told so. The home tells it each time it hears of it.

#include "sample/server/readers/shop_orders.h"
#include "sample/server/stories/coupons.h"

namespace {

using namespace Sample;

constexpr char kEnds[] = "ticket_ends";  // the ticket's name in the reader's state -> its end, as far as told

// Each opens with what its reply says.
bool IsScreen(const std::string& path) {
    using namespace CairnConfig;
    constexpr const char* kScreens[] = {API_GET_HOME,   API_GET_HOME_RENWEAL, API_STORY_END,
                                        API_GET_MYPAGE, API_GET_SHOP,         API_GET_VOTE_HOME};
    return std::ranges::count(kScreens, path) > 0;
}

// A story's popup tells of it before it asks: it must have been heard of.
bool IsTold(const std::string& path, bool isKnown) {
    return IsScreen(path) || (isKnown && path == CairnConfig::API_STORY_DETAIL);
}

// A story's popup notes that it opens, and asks for the story before it has heard the answer.
bool IsNote(const std::string& path) {
    return path == CairnConfig::API_EVENT_LOG || path == CairnConfig::API_LOG_CALL;
}

// False once a screen has told of it.
bool IsNews(Request& request, const char* name, const Json::Object& ticket) {
    Json::Object& ends = Part(request.user, kEnds);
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
    if (IsNote(request.path)) return {};
    if (IsNews(request, name, ticket)) return {{name, ticket}};
    // Other replies may come while the home opens, before it has told.
    const bool isHome =
        request.path == CairnConfig::API_GET_HOME || request.path == CairnConfig::API_GET_HOME_RENWEAL;
    return isHome ? Json::Object{{name, nullptr}} : Json::Object();
}

const Addition tickets([](Request& request) -> Json::Object {
    if (IsScreen(request.path) || request.path == CairnConfig::API_GET_SCRIPT) BeginTickets(request);
    Json::Object reader = Ticket(request, "used_beginner_ticket_data", RunningTicket(request));
    Merge(Ticket(request, "unlimited_ticket_info", LatestTicket(request).value_or(Json::Object())), reader);
    if (reader.empty()) return {};
    return {{"common_user_data", reader}};
});

// Readers who hold a beginner's ticket are asked before they buy another.
Json::Object Held(Request& request) {
    return {{"common_user_data", {{"beginner_ticket_valid_flag", HeldTicket(request).has_value()}}}};
}
const Addition held[] = {{CairnConfig::API_GET_COMMON_USER, Held},
                         {CairnConfig::API_POST_EXCHANGE_ITEM, Held}};

}  // namespace
