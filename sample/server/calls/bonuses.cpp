// Login presents. The home screen's first reply of a day gives them to the reader, and describes the cards
// that the app shows. Later replies repeat this until the reader has closed the last card.

#include "sample/server/calls/gift_box.h"
#include "sample/server/readers/login_sets.h"
#include "sample/server/readers/newcomers.h"
#include "sample/server/stories/coupons.h"

namespace {

using namespace Sample;

// Keys in the user's state. kTold is inside kVisits, and has today's login cards.
constexpr char kVisits[] = "visits", kTold[] = "told";
constexpr char kReason[] = "ログインボーナス";
constexpr int kSeriesId = 1;
constexpr int kFirstStory = 1;  // number of the tutorial that leads to the first story
constexpr std::chrono::days kSeriesTime{30};
constexpr int kGrandDisplay = 3;  // "display_type" of gold presents: a longer animation

struct DayPresent : Json::Record {
    int points = Optional("points"), hearts = Optional("hearts");
    int draw = Optional("draw");  // rank of the present: 0 normal, 1 silver, 2 gold
    int look = Optional("look");  // appearance of its cell on the login card; the app defines the numbers
    int story = Optional("story");
    std::string name = Optional("name");
};
struct Card : Json::Record {
    std::string text = Needed("text");
    std::vector<DayPresent> days = Needed("days");
};
struct Presents : Json::Record {
    std::vector<DayPresent> daily = Needed("daily"), beginner = Needed("beginner"),
                            comeback = Needed("comeback");
    Card card = Needed("card");  // shown after a full week of daily presents
    int comebackAfterDays = Needed("comeback_after_days");
    std::vector<int> comebackCoupons = Nullable("comeback_coupons");
};

int DayOf(DateTime time) {
    return static_cast<int>(std::chrono::floor<std::chrono::days>(time).time_since_epoch().count());
}

// Replaces stories that the reader already owns by their price in points.
std::vector<DayPresent> Fitting(const Request& request, std::vector<DayPresent> presents) {
    for (DayPresent& present : presents) {
        const auto offer = OfferOf(request, present.story);
        if (!offer || !Owns(request.user, Goods::Story, present.story)) continue;
        present.points = offer->price;
        present.story = 0;
        present.name = "ポイント";
    }
    return presents;
}

void Give(Request& request, const DayPresent& present) {
    if (present.points > 0) Grant(request, Currency::Point, present.points, kReason);
    if (present.hearts > 0) Grant(request, Currency::Heart, present.hearts, kReason);
    if (present.story > 0) SetOwned(request.user, Goods::Story, present.story);
}

std::string PictureOf(const DayPresent& present) {
    return fmt::format("contents/presents/{}.png", present.story > 0    ? "story"
                                                   : present.points > 0 ? "point"
                                                                        : "heart");
}

Json::Object BeforeStatus(const User& user) {
    const Balance points = BalanceOf(user, Currency::Point), hearts = BalanceOf(user, Currency::Heart);
    return {{"before_free_point", points.free},
            {"before_charge_point", points.bought},
            {"before_free_heart", hearts.free},
            {"before_charge_heart", hearts.bought}};
}

// A series has one present for each visit. Returns nothing after the last present, or after the end of the
// series.
Json::Array GiveSeriesPresent(Request& request, const std::vector<DayPresent>& all, int day, DateTime start,
                              const char* idKey) {
    const std::vector<DayPresent> presents = Fitting(request, all);
    const DateTime end = start + kSeriesTime;
    if (day < 1 || day > static_cast<int>(presents.size()) || request.now >= end + std::chrono::days(1))
        return {};
    Json::Array items;
    for (int number = 0; const DayPresent& each : presents)
        items.push_back({{"get_number", ++number},
                         {"add_point", each.points},
                         {"add_heart", each.hearts},
                         {"bonus_type", each.look},
                         {"m_get_item_id", 0},
                         {"add_item_count", std::max({1, each.points, each.hearts})},
                         {"image_file_name", PictureOf(each)},
                         {"item_name", each.name},
                         {"story_flag", each.story > 0 ? 1 : 0}});
    Give(request, presents[day - 1]);
    // Seconds until the device reminds the reader of the next present; 0: no reminder.
    const int tomorrow = day < static_cast<int>(presents.size()) ? 24 * 60 * 60 : 0;
    return {{{"bonus_info",
              {{idKey, kSeriesId},
               {"start_date", Dates::DayText(start)},
               {"end_date", Dates::DayText(end)},
               {"get_login_count", day},
               {"remind_push_time", tomorrow}}},
             {"item_info", items}}};
}

Json::Array GiveDailyPresent(Request& request, const std::vector<DayPresent>& presents, int day) {
    Json::Object looks;
    for (int number = 0; const DayPresent& each : presents) looks[std::to_string(++number)] = each.draw;
    const DayPresent& today = presents[day];
    Give(request, today);
    return {{{"login_bonus_list", looks},
             {"get_login_bonus_info",
              {{"get_login_count", day + 1},
               {"bonus_type", today.draw},
               {"display_type", today.draw == 2 ? kGrandDisplay : today.draw},
               {"add_point", today.points},
               {"add_heart", today.hearts},
               {"item_name", ""},
               {"image_file_name", ""}}}}};
}

// The app puts "ポイント" or "ハート" before this text.
std::string AmountOf(const DayPresent& present) {
    if (present.points == 0) return fmt::format("{}個", present.hearts);
    const std::string hearts = present.hearts > 0 ? fmt::format(" ♡×{}", present.hearts) : "";
    return fmt::format("{}pt{}", present.points, hearts);
}

Json::Array GiveCardPresent(Request& request, const Card& card, int day) {
    Json::Array items;
    for (const DayPresent& each : card.days)
        items.push_back({{"display_name", AmountOf(each)},
                         {"image_file_path", PictureOf(each)},
                         {"add_point", each.points},
                         {"add_heart", each.hearts}});
    Give(request, card.days[day]);
    return {{{"image_file_name", ""},
             {"login_count", day + 1},
             {"text", card.text},
             {"webview_url", "/webview/login_card.php"},
             {"item_data_list", items}}};
}

// Returns today's login cards again, until the reader has closed the last one.
Json::Object Repeat(const Request& request, Json::Object nothing) {
    const Json::Value* told = StatePart(request.user, kVisits).if_contains(kTold);
    return {{"home", told ? *told : std::move(nothing)}};
}

// The app logs which login card the reader has closed. The daily card is the last one: after it, today's
// cards aren't repeated.
const ReplyAddition closed(CairnConfig::API_EVENT_LOG, [](Request& request) -> Json::Object {
    const std::string card = request.Text("popup");
    Json::Object& visits = StatePart(request.user, kVisits);
    if (card == "LoginBonusPopup") visits.erase(kTold);
    Json::Value* told = visits.if_contains(kTold);
    if (told && card == "BeginnerLoginBonusPopup") told->as_object().erase("beginner_bonus");
    return {};
});

// The reader's visits, as they are saved. Days count from 1970.
struct Visits : Json::Record {
    int day = Optional("day");  // of the latest visit
    int count = Optional("count");
    int first = Optional("first");            // day of the first visit
    int cameBack = Optional("comeback");      // `count` at the latest return after a long absence; 0: none
    int returned = Optional("comeback_day");  // day of the latest return after a long absence
};

// Saves the day's first visit.
Visits Visit(Request& request, int today, int comebackAfterDays) {
    Visits visits = Json::To<Visits>(StatePart(request.user, kVisits));
    if (visits.count == 0) {
        visits.count = request.Setting("visits");
        visits.first = today - visits.count;
        visits.day = today - 1;
    }
    if (visits.count > 0 && today - visits.day >= comebackAfterDays) {
        visits.cameBack = visits.count + 1;
        visits.returned = today;
    }
    visits.day = today;
    ++visits.count;
    StatePart(request.user, kVisits) = {{"day", visits.day},
                                        {"count", visits.count},
                                        {"first", visits.first},
                                        {"comeback", visits.cameBack},
                                        {"comeback_day", visits.returned}};
    return visits;
}

// Gives coupons to a reader who comes back after a long time.
Json::Object GiveCoupons(Request& request, const std::vector<int>& ids) {
    Json::Array rewards;
    for (const Coupon& coupon : request.catalogue.Read<std::vector<Coupon>>("coupons")) {
        if (std::ranges::count(ids, coupon.id) > 0 && !IsUseless(request, coupon))
            rewards.push_back(GrantAndAnnounce(request, coupon, "おかえりなさい"));
    }
    const std::size_t count = rewards.size();
    return {{"get_reward_data", std::move(rewards)}, {"get_reward_count", count}};
}

const HomeReplyAddition welcome([](Request& request) -> Json::Object {
    const auto& presents = request.catalogue.Read<Presents>("presents");
    if (presents.daily.empty() || request.Setting("presents", 1) == 0) return {};
    const int today = DayOf(request.now);
    const bool isKnown = Json::To<Visits>(StatePart(request.user, kVisits)).day == today;
    Json::Object home{{"login_bonus", nullptr}, {"continue_login_bonus", nullptr}};
    if (isKnown) return Repeat(request, std::move(home));
    // The app shows no login cards before the reader has started a story.
    const bool hasBegun = HasSeenTutorial(request.user, 0, kFirstStory);
    if (!hasBegun || !IsTimeFor(NewFeature::Presents, request)) return {{"home", home}};
    const Visits visits = Visit(request, today, presents.comebackAfterDays);
    const auto day = [](int number) { return DateTime(std::chrono::days(number)); };
    if (visits.count == 1)
        PutIntoGiftBox(request.user, request.now,
                       {.name = "ハート5個", .giver = "はじめての贈りもの", .hearts = 5});

    Json::Object before = BeforeStatus(request.user);
    home["beginner_bonus"] = GiveSeriesPresent(request, presents.beginner, visits.count, day(visits.first),
                                               "beginner_login_bonus_series_id");
    home["comeback_bonus"] = GiveSeriesPresent(request, presents.comeback,
                                               visits.cameBack == 0 ? 0 : visits.count - visits.cameBack + 1,
                                               day(visits.returned), "comeback_bonus_series_id");
    const int week = static_cast<int>(presents.daily.size());
    const bool hasCard = request.path == CairnConfig::API_GET_HOME_RENWEAL && !presents.card.days.empty();
    // After an absence, the presents continue where they stopped.
    const int turn =
        (visits.count - 1) % (week + (hasCard ? static_cast<int>(presents.card.days.size()) : 0));
    if (turn < week)
        home["login_bonus"] = GiveDailyPresent(request, presents.daily, turn);
    else
        home["continue_login_bonus"] = GiveCardPresent(request, presents.card, turn - week);
    home["login_bonus_sales"] = TakeUnshownLoginSetPoints(request);
    StatePart(request.user, kVisits)[kTold] = home;
    home["before_status"] = std::move(before);
    Json::Object reply{{"home", std::move(home)}};
    if (visits.cameBack == visits.count) Merge(GiveCoupons(request, presents.comebackCoupons), reply);
    return reply;
});

}  // namespace
