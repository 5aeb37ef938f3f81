// What is going on just now, on one page.

#include "sample/server/readers/newcomers.h"
#include "sample/server/stories/gacha.h"

namespace {

using namespace Sample;

Json::Object Promotion(const char* picture, int action, const char* data, const char* start) {
    return {{"habid", 0},         {"hlid", 0},    {"img", fmt::format("contents/home/{}.png", picture)},
            {"type", action},     {"data", data}, {"banner_type", 0},
            {"start_date", start}};
}

// Those that go on. On its last day each also stands among what ends.
Json::Array Events(const Request& request, bool isLastDay) {
    constexpr int kOpensEvent = 8;
    Json::Array events;
    for (const Gacha::Event& event : Gacha::Events(request)) {
        const DateTime end = Gacha::EndOf(request, event);
        if (end < request.now || (isLastDay && Dates::Day(end) != Dates::Day(request.now))) continue;
        events.push_back({{"habid", 0},
                          {"hlid", 0},
                          {"img", event.banner},
                          {"type", kOpensEvent},
                          {"data", std::to_string(event.id)},
                          {"banner_type", 0},
                          {"start_date", Dates::Text(FirstDay(request.user, request.now))}});
    }
    return events;
}

const Call promotions(CairnConfig::API_GET_PROMOTION_SUMMARY, [](Request& request) -> Json::Object {
    return {{"today_last_day", Events(request, true)},
            {"sale", {Promotion("banner-winter", 4, "201", "2024-12-01 00:00:00")}},
            {"campaign",
             {Promotion("notice-train", 4, "601", "2024-11-20 00:00:00"),
              Promotion("banner-florist", 4, "301", "2024-11-01 00:00:00")}},
            {"vip", Events(request, false)},
            {"news", {Promotion("banner-free", 1, "TitleListScene", "2024-10-01 00:00:00")}}};
});

// The home has a tab for them, once the reader knows the others.
Json::Object Tab(Request& request) {
    return {{"promotion_summary_display_flag", IsTimeFor(Novelty::Campaigns, request.user, request.now)},
            {"promotion_summary_banner_latest_start_date", "2024-12-01 00:00:00"}};
}
const Addition homes[] = {{CairnConfig::API_GET_HOME, Tab}, {CairnConfig::API_GET_HOME_RENWEAL, Tab}};

}  // namespace
