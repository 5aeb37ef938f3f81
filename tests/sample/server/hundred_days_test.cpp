// One reader lives a hundred days with the sample: reads, buys, wins and waits. After each day all screens
// say the same of what she has, and what was promised on the days before is kept.
#include "tests/sample/server/reader_life.h"

namespace {

using namespace CairnConfig;
using Tacet::TcAppConfig::PURCHASE_API;

constexpr int kNotSold = 0, kFree = 1, kForPoints = 2, kBought = 3;  // how a chapter opens

class HundredDaysTest : public ReaderLife {
protected:
    void Wake() {
        Get(API_GET_COMMON_USER, {{"country_code", "JP"},
                                  {"language_code", "ja"},
                                  {"device_time", ""},
                                  {"connection_type", 1},
                                  {"push_notification_setting_flag", "1"}});
        const int points = Points(), hearts = Hearts();
        const Json::Object reply = Get(API_GET_HOME_RENWEAL, {{"user_install_type", 1}, {"player_type", 1}});
        OpenPresents(In(reply, "home"), points, hearts);
        if (day_ % 7 == 0) LookAtHome(reply);
    }

    // What stands in a block of the home is what its name says.
    void LookAtHome(const Json::Object& reply) {
        for (const Json::Value& story : reply.at("sale_story_list").as_array())
            EXPECT_FALSE(Owns(Json::To<int>(story))) << "day " << day_ << ": on sale";
        const Json::Object tab = In(reply, "free");
        std::map<int, std::string> names;
        for (const Json::Object& block : Records(tab, "m_home_layout_list"))
            names[Number(block, "hlid")] = Text(block, "label");
        for (const char* list : {"m_home_layout_banner_free_list", "m_all_free_story_list"})
            for (const Json::Object& entry : Records(tab, list)) {
                const std::string& name = names[Number(entry, "hlid")];
                if (name.find("無料") == name.npos) continue;
                const Json::Object detail = Detail(Number(entry, "gsid"));
                EXPECT_EQ(Number(In(detail, "gstory_info"), "point"), 0)
                    << "day " << day_ << ": " << name << ": " << Number(entry, "gsid");
            }
    }

    // The cards say what they bring, and what the next day brings.
    void OpenPresents(const Json::Object& home, int points, int hearts) {
        const auto add = [&](const Json::Object& present) {
            points += Number(present, "add_point");
            hearts += Number(present, "add_heart");
        };
        for (const Json::Object& card : Records(home, "login_bonus")) add(In(card, "get_login_bonus_info"));
        for (const Json::Object& card : Records(home, "continue_login_bonus"))
            add(Records(card, "item_data_list").at(Number(card, "login_count") - 1));
        for (const Json::Object& set : Records(home, "login_bonus_sales"))
            for (const Json::Object& present : Records(set, "item_list")) add(present);
        for (const char* series : {"beginner_bonus", "comeback_bonus"})
            for (const Json::Object& card : Records(home, series)) {
                const int day = Number(In(card, "bonus_info"), "get_login_count");
                const auto presents = Records(card, "item_info");
                add(presents.at(day - 1));
                if (day == std::ssize(presents)) continue;
                Promise(day_ + 1, fmt::format("{} goes on", series), [this, tomorrow = presents[day]] {
                    return Number(tomorrow, "story_flag") == 0 || Owns(201);
                });
            }
        EXPECT_EQ(Points(), points) << "day " << day_ << ": the cards' points";
        EXPECT_EQ(Hearts(), hearts) << "day " << day_ << ": the cards' hearts";
    }

    Json::Object Detail(int story) {
        return Get(API_STORY_DETAIL, {{"gstory_id", story}, {"reward_chapter_appli_flag", 0}});
    }
    bool Begins(int scenario) { return !Get(API_GET_SCRIPT, {{"scenario_id", scenario}}).empty(); }

    bool Read(int story, const Json::Object& chapter) {
        const int scenario = Number(chapter, "scenario_id");
        if (!Begins(scenario)) return false;
        Get(API_STORY_START, {{"scenario_id", scenario}});
        const Json::Object end = Get(API_STORY_END, {{"gstory_id", std::to_string(story)},
                                                     {"scenario_id", scenario},
                                                     {"title_id", 0},
                                                     {"reward_chapter_appli_flag", 0}});
        return !end.empty();
    }

    // For the price that was said, or not at all.
    bool Buy(int item, int price) {
        const Json::Object offer = Get(API_GET_EXCHANGE_ITEM, {{"m_exchange_item_id", item}});
        EXPECT_EQ(Number(offer, "exchange_point"), price)
            << "day " << day_ << ": " << Text(offer, "item_name");
        const int points = Points();
        const Json::Object reply = Get(
            API_POST_EXCHANGE_ITEM, {{"m_exchange_item_id", item}, {"push_notification_setting_flag", "1"}});
        const bool isSold = Number(reply, "exchange_result") == 1;
        EXPECT_EQ(isSold, points >= price) << "day " << day_ << ": " << Text(offer, "item_name");
        EXPECT_EQ(Points(), points - (isSold ? price : 0)) << "day " << day_;
        return isSold;
    }

    std::vector<Json::Object> FoundStories() {
        const Json::Object found = Get(API_SEARCH_RESULT, {{"category", 2},
                                                           {"sort_type", 0},
                                                           {"order_type", 0},
                                                           {"free_words", Json::Array()},
                                                           {"tags", Json::Array()},
                                                           {"limit_min", 0},
                                                           {"limit_max", 100}});
        return Records(In(found, "gstory_list"), "list");
    }

    // The first chapter that she hasn't read, in any story that the search names. What costs too much has to
    // wait.
    void ReadSomething() {
        for (const Json::Object& hit : FoundStories()) {
            const int story = Number(hit, "m_gstory_id");
            if (finished_.contains(story)) continue;
            const Json::Object detail = Detail(story), info = In(detail, "gstory_info");
            const auto chapters = Records(detail, "chapter_info");
            const int whole = Number(info, "point");
            const auto isRead = [](const Json::Object& each) {
                return Number(each, "chapter_clear_flag") == 1;
            };
            if (std::ranges::all_of(chapters, isRead)) finished_.insert(story);
            EXPECT_TRUE(Number(chapters.front(), "release_type") != kNotSold || whole > 0)
                << "day " << day_ << ": nobody gets into " << Text(info, "gstory_name");
            for (const Json::Object& chapter : chapters) {
                const int way = Number(chapter, "release_type"), price = Number(chapter, "point");
                if (Number(chapter, "chapter_clear_flag") == 1) continue;
                if (way == kFree || way == kBought) {
                    EXPECT_TRUE(Read(story, chapter))
                        << "day " << day_ << ": " << Text(chapter, "chapter_name");
                    return;
                }
                EXPECT_FALSE(Begins(Number(chapter, "scenario_id")))
                    << "day " << day_ << ": " << Text(chapter, "chapter_name") << " is free for everybody";
                const bool isWhole = whole > 0;
                if (way == kForPoints || isWhole) {
                    const int cost = isWhole ? whole : price;
                    const int item = Number(isWhole ? info : chapter, "exchange_item_id");
                    if (cost > Points() || !Buy(item, cost)) break;
                    EXPECT_TRUE(Read(story, chapter)) << "day " << day_ << ": bought, and closed";
                    return;
                }
                break;
            }
        }
    }

    void Spin() {
        const Json::Object wheel = Get(API_GET_ROULETTE);
        for (const Json::Object& prize : Records(wheel, "item_list")) announced_.insert(Text(prize, "name"));
        const int points = Points(), hearts = Hearts();
        for (const int isOver : {0, 1})
            Get(API_REWARD_PLAY_HISOTRY, {{"reward_type", 1}, {"play_flag", isOver}});
        const Json::Object won = In(Get(API_GET_ROULETTE_RESULT, {{"m_roulette_id", 1}}), "get_item_info");
        won_.insert(Text(won, "name"));
        EXPECT_EQ(Points() - points, Number(won, "add_point")) << "day " << day_;
        EXPECT_EQ(Hearts() - hearts, Number(won, "add_heart")) << "day " << day_;
    }

    // A heart a day, while it costs what the page says.
    void Play(const Json::Object& event) {
        const Json::Object id{{"m_gacha_series_id", Number(event, "m_gacha_id")}};
        const Json::Object top = Get(API_GACHA_TOP, id);
        const bool isFree = top.at("free_play_flag") == true;
        const int price = isFree ? 0 : Number(top, "exchange_heart_number"), hearts = Hearts();
        if (Number(top, "active_status") != 0 || hearts < price) return;
        Json::Object play{{"free_gacha_appli_flag", 0}, {"gacha_type", 1},    {"play_number", 1},
                          {"coupon_m_get_item_id", 0},  {"coupon_number", 0}, {"coupon_discount", 0}};
        play.insert(id.begin(), id.end());
        const Json::Object won = Get(API_GACHA_PLAY, play);
        EXPECT_EQ(Hearts(), hearts - price) << "day " << day_ << ": " << Text(event, "title");
        EXPECT_EQ(Number(In(won, "gacha_get_status"), "get_count"),
                  Number(In(top, "gacha_get_status"), "get_count") + 1);
        for (const Json::Object& item : Records(won, "get_item_info"))
            if (const int story = Number(item, "m_gstory_id")) EXPECT_TRUE(Owns(story)) << story;
    }

    void OpenAgain(const Json::Object& event) {
        const int points = Points(), price = Number(event, "release_point");
        const Json::Object id{{"m_gacha_series_id", Number(event, "m_gacha_id")}};
        if (Number(event, "exchange_flag") == 0 || points < price) return;
        EXPECT_EQ(Number(Get(API_GACHA_BACK_NUMBER, id), "use_status"), 0) << "day " << day_;
        EXPECT_EQ(Points(), points - price) << "day " << day_ << ": " << Text(event, "title");
    }

    // Whoever lives there grows fonder, and tells what the memories promise.
    void VisitRoom() {
        const int person = Number(In(In(Get(API_MYROOM_TOP), "myroom_data"), "chara_info"), "m_chara_id");
        for (int touch = 0; touch < 5; ++touch) Get(API_MYROOM_APPEAL, {{"chara_id", person}});
        const Json::Object memories = Get(API_MYROOM_MEMORY);
        for (const char* list : {"reward_story_list", "event_story_list"})
            for (const Json::Object& story : Records(memories, list)) {
                const auto chapters = Records(Detail(Number(story, "m_gstory_id")), "chapter_info");
                EXPECT_EQ(Begins(Number(chapters.front(), "scenario_id")), Number(story, "release_flag") == 1)
                    << "day " << day_ << ": " << Number(story, "m_gstory_id");
            }
    }

    // All at once, every few days.
    void OpenGiftBox() {
        const auto box = Records(Get(API_GIFT_BOX_STOCK_RECEIVE, {{"u_stock_id", ""}}), "gift_box_list");
        if (box.empty()) return;
        std::string ids;
        for (const Json::Object& present : box) {
            EXPECT_GE(Text(present, "receive_end_date"), Now()) << "day " << day_;
            ids += (ids.empty() ? "" : ",") + std::to_string(Number(present, "u_stock_id"));
        }
        const int points = Points(), hearts = Hearts();
        const Json::Object got = Get(API_GIFT_BOX_STOCK_RECEIVE, {{"u_stock_id", ids}});
        EXPECT_EQ(Points() - points, Number(got, "acquired_points_count")) << "day " << day_;
        EXPECT_EQ(Hearts() - hearts, Number(got, "acquired_hearts_count")) << "day " << day_;
    }

    void Order(const char* product) {
        const std::string receipt = boost::json::serialize(Json::Object{
            {"orderId", fmt::format("order-{}-{}", day_, product)}, {"productId", product}, {"userId", id_}});
        EXPECT_EQ(Number(Get(PURCHASE_API, {{"purchase_data", receipt}}), "give_status"), 1) << product;
    }

    std::vector<Json::Object> History(const char* path, const char* list) { return Records(Get(path), list); }
    int Booked(const std::string& reason) {
        int sum = 0;
        for (const Json::Object& row : History(API_GET_POINT_HISTORY, "u_point_history"))
            if (Text(row, "name") == reason) sum += Number(row, "free_point") + Number(row, "charge_point");
        return sum;
    }

    // A plan brings what it brings on the day that the shop names.
    void LookAtPlans() {
        const Json::Object shop = Get(API_GET_SHOP, {{"bonus_set_appli_flag", 0}});
        for (const Json::Object& plan : Records(shop, "user_subscribe_info")) {
            const int booked = Booked("月額プランの特典"), tickets = Number(told_, "member_story_ticket");
            const auto renewal = *Dates::Read(Text(plan, "end_date"));
            if (renewal - now_ > std::chrono::days(1)) continue;
            Promise(day_ + 1, "the plan is renewed", [this, booked, tickets] {
                return Booked("月額プランの特典") > booked || Number(told_, "member_story_ticket") > tickets;
            });
        }
    }

    void LookAtChallenges() {
        const Json::Object home = In(Get(API_GET_HOME_USER_CHECK), "home");
        std::string first;
        for (const Json::Object& each :
             Records(Get(API_GET_CHALLENGE_LIST, {{"challenge_type", 1}}), "challenge_list")) {
            EXPECT_LT(Number(each, "now_clear_count"), Number(each, "max_clear_count")) << "day " << day_;
            first = first.empty() ? Text(each, "limit_time") : std::min(first, Text(each, "limit_time"));
        }
        if (Number(home, "challenge_clear_count") == 0)
            EXPECT_EQ(Text(home, "challenge_end_date"), first) << "day " << day_ << ": the countdown";
    }

    void LookAtEvents() {
        const auto running = Records(Get(API_GACHA_LIST, {{"get_list_type", 0}}), "active_gacha_list");
        const Json::Object promotions = Get(API_GET_PROMOTION_SUMMARY);
        EXPECT_EQ(Records(promotions, "vip").size(), running.size()) << "day " << day_;
        for (const Json::Object& event : running) Play(event);
        for (const Json::Object& past :
             Records(Get(API_GACHA_LIST, {{"get_list_type", 1}}), "active_gacha_list")) {
            const Json::Object top = Get(API_GACHA_TOP, {{"m_gacha_series_id", Number(past, "m_gacha_id")}});
            const Json::Object items = In(top, "gacha_get_status");
            if (Number(items, "get_count") == Number(items, "max_get_count"))
                EXPECT_EQ(Number(top, "exchange_flag"), 0) << "day " << day_ << ": she has all of it";
            else if (day_ % 10 == 4)
                OpenAgain(past);
            else
                Play(past);
        }
    }

    void LookAtDailyFree() {
        const Json::Object today =
            In(Get(API_GET_DAILY_FREE_DETAIL, {{"m_daily_free_id", 1}}), "daily_free_info");
        const Json::Object next = Get(API_DAILY_FREE_GET_EXCHANGE, {{"daily_free_id", 1}});
        const bool isAnnounced = Text(today, "next_release_time") > Text(today, "now_time");
        if (isAnnounced) EXPECT_NE(Number(next, "check_result"), 0) << "day " << day_ << ": nobody comes";
        if (Number(next, "check_result") == 3 && Number(next, "check_heart_count") == 0)
            EXPECT_EQ(Number(Get(API_DAILY_FREE_USE_EXCHANGE, {{"daily_free_id", 1}}), "exchange_result"), 3);
    }

    void LookAtCoupons() {
        for (const Json::Object& coupon : Records(Get(API_GET_CAMPAIGN_TITLE), "coupon_list")) {
            if (Number(coupon, "coupon_type") != 1 || Text(coupon, "end_date") < Now()) continue;
            const int id = Number(coupon, "m_get_item_id");
            const auto stories =
                Records(Get(API_GET_COUPON_DETAIL, {{"m_get_item_id", id}}), "applicable_gstory_list");
            EXPECT_FALSE(stories.empty())
                << "day " << day_ << ": " << Text(coupon, "name") << " is good for nothing";
            for (const Json::Object& story : stories)
                EXPECT_TRUE(In(Detail(Number(story, "m_gstory_id")), "story_coupon_list")
                                .contains(std::to_string(id)))
                    << "day " << day_ << ": " << Text(story, "name");
        }
    }

    // The header, the histories, the shop's breakdown and the bookshelf.
    void CompareBooks() {
        const auto sum = [this](const char* path, const char* list, const char* free, const char* bought) {
            int sum = 0;
            for (const Json::Object& row : History(path, list))
                sum += (Number(row, "type") == 0 ? 1 : -1) * (Number(row, free) + Number(row, bought));
            return sum;
        };
        EXPECT_EQ(Points(), pointsAtFirst_ +
                                sum(API_GET_POINT_HISTORY, "u_point_history", "free_point", "charge_point"))
            << "day " << day_;
        EXPECT_EQ(Hearts(), heartsAtFirst_ +
                                sum(API_GET_HEART_HISTORY, "u_heart_history", "heart_number", "charge_heart"))
            << "day " << day_;
        EXPECT_GE(Number(told_, "free_point"), Number(told_, "free_point_invalid_count")) << "day " << day_;
        const std::string expiry = Text(told_, "free_point_invalid_date");
        if (!expiry.empty()) EXPECT_GE(expiry, Now().substr(0, 10)) << "day " << day_;
        for (const Json::Object& story :
             Records(In(Get(API_GET_BOOKSHELF, {{"offset", 0}}), "purchased"), "story"))
            EXPECT_TRUE(Owns(Number(story, "m_gstory_id"))) << "day " << day_;
    }

    std::set<int> finished_;                 // stories
    std::set<std::string> announced_, won_;  // prizes of the wheel
    const int pointsAtFirst_ = 1250, heartsAtFirst_ = 38;
};

TEST_F(HundredDaysTest, TheBooksAreRightAndPromisesAreKept) {
    const std::map<int, std::function<void()>> plans = {
        {8, [this] { Order("pirou.point.login"); }},
        {10, [this] { Order("pirou.point.login"); }},
        {12,
         [this] {
             Get(API_POST_SUBSCRIPTION_SELECT, {{"m_subscription_select_id", 1}});
             Order("pirou.plan.low");
         }},
        {20, [this] { Order("pirou.plan.normal"); }},
        {60,
         [this] {
             Get(API_DEBUG_BUTTON, {{"debug_type", 4}});
         }},  // she leaves both
        {65, [this] { Order("pirou.plan.normal"); }},
        {80, [this] { Order("pirou.point.1000"); }},
    };
    while (day_ < 100) {
        Sleep(day_ == 40 ? 20 : 1);
        Wake();
        KeepPromises();
        if (const auto plan = plans.find(day_); plan != plans.end()) plan->second();
        ReadSomething();
        Spin();
        if (day_ % 3 == 0) VisitRoom();
        if (day_ % 9 == 0) OpenGiftBox();
        LookAtPlans();
        LookAtChallenges();
        if (day_ % 2 == 0) LookAtEvents();
        LookAtDailyFree();
        if (day_ % 5 == 0) LookAtCoupons();
        CompareBooks();
        if (HasFailure()) return;  // one broken promise leads to others
    }
    EXPECT_EQ(won_, announced_) << "the wheel's prizes";
    EXPECT_EQ(Booked("雨の夜のログインセット"), 2 * 7 * 10);
}

}  // namespace
