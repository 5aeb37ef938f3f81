// The roulette, which readers can spin after watching a video. The prizes come in a fixed order.

#include "sample/server/calls/videos.h"
#include "sample/server/readers/belongings.h"

namespace {

using namespace Sample;

// Key of the part of the user's state that holds the plays. Under another key, the reader's counts
// would not be found again.
constexpr char kWheelPart[] = "roulette";
// The sectors fill the wheel exactly: 6 prizes with 20 places each make a turn of 120. With
// another number of prizes, these numbers must change too.
constexpr int kWheel = 1, kPlays = 3, kPlacesOfSector = 20, kTurn = 120;

struct Prize {
    const char* name;
    Currency currency;
    int count, rank;
};
// The index is both the prize's turn and its sector on the wheel, so a new order changes what
// readers win next and where the wheel stops.
constexpr Prize kPrizes[] = {{"10pt", Currency::Point, 10, 1}, {"1ハート", Currency::Heart, 1, 1},
                             {"20pt", Currency::Point, 20, 2}, {"2ハート", Currency::Heart, 2, 2},
                             {"50pt", Currency::Point, 50, 3}, {"3ハート", Currency::Heart, 3, 3}};

// How often the reader has played today, and since the first time. The latter number selects the next prize.
struct Played : Json::Record {
    std::string day = Optional("day");
    int today = Optional("today"), all = Optional("all");
};
// Works on a copy and doesn't store the reset. If the stored day is yesterday with 3 plays, this
// returns today's date with 0 plays, while `all` keeps its value.
Played PlayedBy(const Request& request) {
    Played played = Json::To<Played>(StatePart(request.user, kWheelPart));
    const std::string today = Dates::DayText(request.now);
    if (std::exchange(played.day, today) != today) played.today = 0;
    return played;
}
int PlaysLeft(const Request& request) { return kPlays - PlayedBy(request).today; }

const CallHandler wheel(CairnConfig::API_GET_ROULETTE, [](Request& request) -> Json::Object {
    Json::Array items;
    for (const Prize& prize : kPrizes) {
        const int number = static_cast<int>(items.size()) + 1;
        items.push_back({{"m_roulette_item_id", number},
                         {"name", prize.name},
                         {"sort_number", number},
                         {"bonus_type", prize.currency == Currency::Point ? 1 : 2},
                         {"bonus_rank", prize.rank}});
    }
    return {{"m_roulette_id", kWheel},
            {"reward_enable_flag", PlaysLeft(request) > 0 ? 1 : 0},
            {"roulette_wheel_type", 1},
            {"fever_flag", 0},
            {"help_url", "/webview/roulette_help.php"},
            {"item_list", std::move(items)}};
});

const CallHandler result(CairnConfig::API_GET_ROULETTE_RESULT, [](Request& request) -> Json::Object {
    // Comes before the claim, so that a reader without plays left doesn't get as far as claiming
    // the video's reward.
    if (PlaysLeft(request) <= 0) return request.Fail(409, "今日はおしまいです。");
    if (!ClaimVideoReward(request, VideoReward::ForRoulette)) return {};
    const Played played = PlayedBy(request);
    // The prizes repeat after the last one: with 7 earlier plays, 7 % 6 selects index 1, the
    // single heart.
    const std::size_t sector = static_cast<std::size_t>(played.all) % std::size(kPrizes);
    const Prize& prize = kPrizes[sector];
    // Both balances must be read before Grant, because the reply reports them as they were before
    // the prize.
    const Balance points = BalanceOf(request.user, Currency::Point);
    const Balance hearts = BalanceOf(request.user, Currency::Heart);
    // The day is stored with the count, or PlayedBy couldn't tell on the next day that the count
    // is old.
    StatePart(request.user, kWheelPart) = {
        {"day", played.day}, {"today", played.today + 1}, {"all", played.all + 1}};
    Grant(request, prize.currency, prize.count, "ルーレット");
    const bool isPoint = prize.currency == Currency::Point;
    // Stops in the middle of the sector: sector 1 gives 1 * 20 + 10 = 30, and the last one, 5,
    // gives 110.
    const int stop = static_cast<int>(sector) * kPlacesOfSector + kPlacesOfSector / 2;
    return {{"get_item_info",
             {{"name", prize.name},
              {"bonus_rank", prize.rank},
              {"stop_position", stop % kTurn},
              {"add_point", isPoint ? prize.count : 0},
              {"add_heart", isPoint ? 0 : prize.count}}},
            {"before_status",
             {{"before_point", points.Total()},
              {"before_free_point", points.free},
              {"before_charge_point", points.bought},
              {"before_heart", hearts.Total()},
              {"before_free_heart", hearts.free},
              {"before_charge_heart", hearts.bought}}},
            {"last_play_date", Dates::Text(request.now)}};
});

const ReplyAddition left([](Request& request) -> Json::Object {
    return {{"common_user_data", {{"roulette_remaining_count", PlaysLeft(request)}}}};
});

}  // namespace
