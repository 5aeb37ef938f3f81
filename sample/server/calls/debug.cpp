// Calls of the developer tools: points, hearts, a plan, another date. Every reader of the sample server may
// make them.

#include "core/net/api_paths.h"
#include "sample/server/page_data.h"
#include "sample/server/readers/plans.h"
#include "sample/server/stories/gacha.h"

namespace {

using namespace Sample;

enum Action { kStatus, kPoints, kHearts, kJoin, kLeave, kEvents, kEnter, kChange, kRelease, kSkipTutorials };
enum Outcome { kDone, kBadField, kPast = 98 };
constexpr int kGift = 500;
constexpr char kReason[] = "デバッグ付与";

// Starts the normal plan without a payment.
Outcome Join(Request& request) {
    for (const Json::Value& plan : ShopList(request.catalogue, "subscribe_item")) {
        if (Json::To<int>(plan.at("type")) != 1) continue;
        AddOrder(request.user, {.id = fmt::format("debug{}", Orders(request.user).size()),
                                .productId = Json::TextOf(plan.at("product_id")),
                                .time = request.now});
        return kDone;
    }
    return kBadField;
}

Outcome OpenEvent(Request& request) {
    if (!request.fields.contains("gacha_id")) return kDone;  // the tools only want the list of events
    const int id = request.Number("gacha_id");
    const auto& events = Gacha::Events(request);
    const auto event = std::ranges::find(events, id, &Gacha::Event::id);
    if (event == events.end()) return kBadField;
    Gacha::Draw(request, *event, static_cast<int>(event->items.size()));
    return kDone;
}

// Without a date, this sets the reader's clock back to the present.
Outcome SetDate(Request& request) {
    const DateTime now = RealNow(request);
    if (!request.fields.contains("debug_datetime")) {
        SetClockAhead(request.user, std::chrono::seconds(0));
        return kDone;
    }
    const auto date = Dates::Parse(request.Text("debug_datetime"));
    if (!date) return kBadField;
    if (*date <= now) return kPast;
    SetClockAhead(request.user, *date - now);
    return kDone;
}

Outcome SkipTutorials(Request& request) {
    for (const int tutorial : request.catalogue.Read<std::vector<int>>("tutorials")) {
        SetTutorialSeen(request.user, 0, tutorial, true);
        for (const Title& title : request.catalogue.Titles())
            SetTutorialSeen(request.user, title.id, tutorial, true);
    }
    return kDone;
}

Outcome Do(Request& request) {
    switch (request.Number("debug_type")) {
        case kStatus:
            return kDone;
        case kPoints:
            return Grant(request, Currency::Point, kGift, kReason), kDone;
        case kHearts:
            return Grant(request, Currency::Heart, kGift, kReason), kDone;
        case kJoin:
            return Join(request);
        case kLeave:
            return CancelPlans(request), kDone;
        case kEvents:
            return OpenEvent(request);
        case kEnter:
        case kChange:
            return SetDate(request);
        case kRelease:
            return SetClockAhead(request.user, std::chrono::seconds(0)), kDone;
        case kSkipTutorials:
            return SkipTutorials(request);
        default:
            return kBadField;
    }
}

const CallHandler debug(CairnConfig::API_DEBUG_BUTTON, [](Request& request) -> Json::Object {
    const DateTime now = RealNow(request);
    const Outcome outcome = Do(request);
    Json::Object events;
    for (const Gacha::Event& event : Gacha::Events(request))
        events[std::to_string(event.id)] = {{"title", event.title}};
    return {{"debug_status", static_cast<int>(outcome)},
            {"is_debug", true},
            {"gacha_list", events},
            {"real_datetime", Dates::Text(now)},
            {"now_datetime", Dates::Text(now + ClockAhead(request.user))}};
});

// If the setting "commands" is 1, the help links to a page with a button for each command that web pages can
// send to the app.
const PageDataProvider help("/webview/help_info.php", [](Request& request) -> Json::Object {
    return {{"commands", request.Setting("commands")}};
});

}  // namespace
