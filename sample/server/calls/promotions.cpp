// What is going on just now, on one page.

#include "sample/server/call.h"

namespace {

using namespace Sample;

Json::Object Promotion(const char* picture, int action, const char* data, const char* start) {
    return {{"habid", 0},         {"hlid", 0},    {"img", fmt::format("contents/home/{}.png", picture)},
            {"type", action},     {"data", data}, {"banner_type", 0},
            {"start_date", start}};
}

const Call promotions(CairnConfig::API_GET_PROMOTION_SUMMARY, [](Request&) -> Json::Object {
    return {{"today_last_day", Json::Array()},
            {"sale", {Promotion("banner-winter", 4, "201", "2024-12-01 00:00:00")}},
            {"campaign",
             {Promotion("notice-train", 4, "601", "2024-11-20 00:00:00"),
              Promotion("banner-florist", 4, "301", "2024-11-01 00:00:00")}},
            {"vip", Json::Array()},
            {"news", {Promotion("banner-free", 1, "TitleListScene", "2024-10-01 00:00:00")}}};
});

}  // namespace
