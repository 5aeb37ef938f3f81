/*
 * Turns the server's history records into rows of three display texts. `Using` picks the endpoint,
 * the reply key and the record type for a tab. `Fetch` then makes the call, parses the list under
 * that key and calls `Row` on each record, so a new kind of history needs a record type with that
 * method and a case in the switch.
 */
#include "shop/history/history.h"

#include "core/json/record.h"
#include "shell/calls/common_web_request.h"
#include "shop/texts.h"

namespace {

enum Type { TYPE_ADD = 0, TYPE_USE = 1 };
constexpr int DATA_FREE_POINT = 0;  // value of `data` for free points

// A type that is neither an addition nor a use gives an empty amount, so the row still appears
// with its date and name.
template <std::size_t kPlus, std::size_t kMinus>
std::string Change(int type, int count, const char (&plus)[kPlus], const char (&minus)[kMinus]) {
    if (type == TYPE_ADD) return fmt::format(fmt::runtime(plus), count);
    return type == TYPE_USE ? fmt::format(fmt::runtime(minus), count) : "";
}

struct PointHistoryDto : Json::Record {
    int type = Needed("type");
    int data = Needed("data");
    int freePoint = Needed("free_point");
    int chargePoint = Needed("charge_point");
    std::string date = Needed("date");
    std::string name = Needed("name");

    HistoryRow Row() const {
        // A free addition counts `freePoint` alone, and everything else counts both sorts. With 30
        // free and 100 charged points, a free addition shows 30 and a use shows 130.
        const bool isFree = type == TYPE_ADD && data == DATA_FREE_POINT;
        return {date, name,
                Change(type, isFree ? freePoint : freePoint + chargePoint, Message::ShopPlusPoint,
                       Message::ShopMinusPoint)};
    }
};

struct HeartHistoryDto : Json::Record {
    int type = Needed("type");
    int freeHeart = Needed("heart_number");
    int chargeHeart = Needed("charge_heart");
    std::string date = Needed("date");
    std::string name = Needed("name");

    HistoryRow Row() const {
        return {date, name,
                Change(type, freeHeart + chargeHeart, Message::ShopPlusHeart, Message::ShopMinusHeart)};
    }
};

struct SubscribeHistoryDto : Json::Record {
    std::string planName = Needed("planname");
    std::string date = Needed("date");
    std::string name = Needed("name");

    // There is no number to show here: the plan's name goes into the reason column and the
    // record's name into the amount column.
    HistoryRow Row() const { return {date, planName, name}; }
};

struct UnlimitedTicketHistoryDto : Json::Record {
    std::string useDate = Needed("use_date");
    std::string name = Needed("name");
    int hours = Needed("limit_time_interval");

    // Hours are padded to two digits: 6 gives "06:00" and 48 gives "48:00".
    HistoryRow Row() const { return {useDate, name, fmt::format("{:02}:00", hours)}; }
};

template <class Dto>
Task<std::vector<HistoryRow>> Fetch(const char* path, const char* key) {
    std::vector<HistoryRow> rows;
    const Json::Tree data = co_await CommonWebRequest::Api(path);
    // A failed call looks the same to the caller as a history without records.
    if (!data) co_return rows;
    Json::Reader reply(*data, "history");
    const std::vector<Dto> records = reply.Nullable(key);
    for (const Dto& record : records) rows.push_back(record.Row());
    co_return rows;
}

}  // namespace

Task<std::vector<HistoryRow>> History::Using(Shop::TAB kind) {
    using namespace CairnConfig;
    switch (kind) {
        case Shop::TAB::HEART_HISTORY:
            return Fetch<HeartHistoryDto>(API_GET_HEART_HISTORY, "u_heart_history");
        case Shop::TAB::UNLIMITED_HISTORY:
            return Fetch<UnlimitedTicketHistoryDto>(API_GET_UNLIMITED_TIKCET_HISTORY,
                                                    "u_unlimited_ticket_history");
        case Shop::TAB::SUBSCRIBE_HISTORY:
            return Fetch<SubscribeHistoryDto>(API_GET_SUBSCRIPTION_STORY_HISTORY, "u_subscription_history");
        // Tabs without a case of their own get the point history.
        default:
            return Fetch<PointHistoryDto>(API_GET_POINT_HISTORY, "u_point_history");
    }
}
