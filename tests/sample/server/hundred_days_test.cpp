// A reader uses the app for a hundred days: they read, buy, win and wait. After each day, all screens must
// agree on what the reader has, and what was promised on earlier days must have happened.
#include "tests/sample/server/reader_habits.h"

namespace {

using namespace CairnConfig;

constexpr int kNotSold = 0, kFree = 1, kForPoints = 2, kBought = 3;  // how a chapter opens
constexpr int kButler = 202, kRoses = 302, kLanterns = 403;          // ids of stories
constexpr int kFreeHour = 504;                                       // id of a ticket
constexpr int kComplete = 1;  // status of an event of which the reader has all items
constexpr int kWithRare = 1;  // "multi_play_status": several plays at once include rare items

// The methods are the reader's habits with the checks that belong to them, and the loop in the
// test chooses by day_ which of them run. Their checks use EXPECT, so a method goes on after a
// failure; the test stops only at the end of that day. What must be remembered from one day to the
// next is kept in the sets at the end of the class.
class HundredDaysTest : public ReaderHabits {
protected:
    void Wake() {
        Get(API_GET_COMMON_USER, {{"country_code", "JP"},
                                  {"language_code", "ja"},
                                  {"device_time", ""},
                                  {"connection_type", 1},
                                  {"push_notification_setting_flag", "1"}});
        // These balances are taken between the two requests. OpenPresents adds the cards' amounts
        // to them, so whatever the first request gives is already included and must not appear on
        // a card again.
        const int points = Points(), hearts = Hearts();
        const Json::Object reply = Get(API_GET_HOME_RENWEAL, {{"user_install_type", 1}, {"player_type", 1}});
        OpenPresents(In(reply, "home"), points, hearts);
        // The reply is used a second time here, so the home screen is requested only once a day.
        if (day_ % 7 == 0) LookAtHome(reply);
    }

    // Checks that the home screen's blocks contain what their names say.
    void LookAtHome(const Json::Object& reply) {
        for (const Json::Value& story : reply.at("sale_story_list").as_array())
            EXPECT_FALSE(Owns(Json::To<int>(story)))
                << "day " << day_ << ": the sale lists no stories that the reader owns";
        const Json::Object tab = In(reply, "free");
        // Blocks and their entries come in separate lists, and "hlid" links them. An entry with an
        // unknown id gets an empty name from the map and is skipped below.
        std::map<int, std::string> names;
        for (const Json::Object& block : Records(tab, "m_home_layout_list"))
            names[Number(block, "hlid")] = Text(block, "label");
        for (const char* list : {"m_home_layout_banner_free_list", "m_all_free_story_list"})
            for (const Json::Object& entry : Records(tab, list)) {
                const std::string& name = names[Number(entry, "hlid")];
                // Only blocks whose label contains the Japanese word for "free of charge" promise
                // a price of zero. Entries of other blocks may cost points.
                if (name.find("無料") == name.npos) continue;
                const Json::Object detail = Detail(Number(entry, "gsid"));
                EXPECT_EQ(Number(In(detail, "gstory_info"), "point"), 0)
                    << "day " << day_ << ": " << name << ": " << Number(entry, "gsid");
            }
    }

    // Checks that the reader gets what the login cards show, today and on the next day.
    void OpenPresents(const Json::Object& home, int points, int hearts) {
        // The lambda changes the parameters, which are copies. After the loops they hold the
        // balances that the reader should have now, and the last two checks compare them with the
        // real ones.
        const auto add = [&](const Json::Object& present) {
            points += Number(present, "add_point");
            hearts += Number(present, "add_heart");
        };
        for (const Json::Object& card : Records(home, "login_bonus")) add(In(card, "get_login_bonus_info"));
        // "login_count" starts at 1 and the list at 0: on the third login, the present has index
        // 2. A count of 0, or one beyond the list, makes at() throw.
        for (const Json::Object& card : Records(home, "continue_login_bonus"))
            add(Records(card, "item_data_list").at(Number(card, "login_count") - 1));
        for (const char* series : {"beginner_bonus", "comeback_bonus"})
            for (const Json::Object& card : Records(home, series)) {
                const int day = Number(In(card, "bonus_info"), "get_login_count");
                const auto presents = Records(card, "item_info");
                // The day starts at 1 here too, so today's present is at day - 1 and tomorrow's at
                // day. With seven presents, day 7 takes index 6 and has no tomorrow, hence the
                // exit before presents[day] is used.
                add(presents.at(day - 1));
                if (day == std::ssize(presents)) continue;
                Promise(day_ + 1, fmt::format("{} gives the next day's present", series),
                        [this, tomorrow = presents[day]] {
                            return Number(tomorrow, "story_flag") == 0 || Owns(201);
                        });
            }
        EXPECT_EQ(Points(), points) << "day " << day_ << ": the reader gets the login cards' points";
        EXPECT_EQ(Hearts(), hearts) << "day " << day_ << ": the reader gets the login cards' hearts";
    }

    Json::Object Detail(int story) {
        return Get(API_STORY_DETAIL, {{"gstory_id", story}, {"reward_chapter_appli_flag", 0}});
    }
    // Buys an item at the expected price. False if the reader has too few points.
    bool Buy(int item, int price) {
        // The offer is requested first, so that the price on the question screen is compared with
        // the price on the story's page, which the caller passes in.
        const Json::Object offer = Get(API_GET_EXCHANGE_ITEM, {{"m_exchange_item_id", item}});
        EXPECT_EQ(Number(offer, "exchange_point"), price)
            << "day " << day_ << ": " << Text(offer, "item_name");
        const int points = Points();
        // The request is sent even if the reader has too few points, because the refusal is part
        // of the check. With 100 points and a price of 120, the reply must not report a sale and
        // the balance must stay at 100.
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

    // Reads the first unread chapter that is free or that the reader can pay for, in the order of the search.
    // Buys it if necessary.
    void ReadSomething() {
        for (const Json::Object& hit : FoundStories()) {
            const int story = Number(hit, "m_gstory_id");
            // Finished stories are skipped before their details are requested, which saves one
            // request per story and day.
            if (finished_.contains(story)) continue;
            const Json::Object detail = Detail(story), info = In(detail, "gstory_info");
            const auto chapters = Records(detail, "chapter_info");
            const int whole = Number(info, "point");
            const auto isRead = [](const Json::Object& each) {
                return Number(each, "chapter_clear_flag") == 1;
            };
            // The details were requested before today's reading, so a story is marked as finished
            // on the first visit after its last chapter was read. The loop over the chapters then
            // skips them all, and the search goes on with the next story.
            if (std::ranges::all_of(chapters, isRead)) finished_.insert(story);
            // A story that is sold neither as a whole nor by its first chapter could never be
            // started. The story must have at least one chapter, as front() needs one.
            EXPECT_TRUE(Number(chapters.front(), "release_type") != kNotSold || whole > 0)
                << "day " << day_ << ": no way to open " << Text(info, "gstory_name");
            for (const Json::Object& chapter : chapters) {
                const int way = Number(chapter, "release_type"), price = Number(chapter, "point");
                if (Number(chapter, "chapter_clear_flag") == 1) continue;
                if (way == kFree || way == kBought) {
                    EXPECT_TRUE(Read(story, Number(chapter, "scenario_id")))
                        << "day " << day_ << ": " << Text(chapter, "chapter_name");
                    // One chapter a day is enough, so the method ends after the first one that was
                    // read.
                    return;
                }
                // From here on the chapter is unread and not open to the reader. The server must
                // refuse it now, before it is bought.
                EXPECT_FALSE(Begins(Number(chapter, "scenario_id")))
                    << "day " << day_ << ": " << Text(chapter, "chapter_name") << " is free for everybody";
                const bool isWhole = whole > 0;
                if (way == kForPoints || isWhole) {
                    // A price for the whole story takes precedence over the chapter's own. If the
                    // story costs 120 and the chapter 20, the reader pays 120, and the item's id
                    // must come from the story's record as well.
                    const int cost = isWhole ? whole : price;
                    const int item = Number(isWhole ? info : chapter, "exchange_item_id");
                    // Leaving the inner loop gives up this story for today and tries the next one.
                    // Later chapters aren't tried, because the reader reads in order.
                    if (cost > Points() || !Buy(item, cost)) break;
                    EXPECT_TRUE(Read(story, Number(chapter, "scenario_id")))
                        << "day " << day_ << ": bought, but locked";
                    return;
                }
                // The chapter can't be bought, for example because the reader must wait for it.
                break;
            }
        }
    }

    void SpinRoulette() {
        const Json::Object wheel = Get(API_GET_ROULETTE);
        // The names are collected on every spin and compared with the prizes won when the hundred
        // days are over.
        for (const Json::Object& prize : Records(wheel, "item_list")) announced_.insert(Text(prize, "name"));
        const int points = Points(), hearts = Hearts();
        // The play is reported with "play_flag" 0 and then 1 before the result is requested. The
        // balances were taken earlier, so points or hearts given by these reports would also be
        // noticed.
        for (const int isOver : {0, 1})
            Get(API_REWARD_PLAY_HISOTRY, {{"reward_type", 1}, {"play_flag", isOver}});
        const Json::Object won = In(Get(API_GET_ROULETTE_RESULT, {{"m_roulette_id", 1}}), "get_item_info");
        won_.insert(Text(won, "name"));
        EXPECT_EQ(Points() - points, Number(won, "add_point")) << "day " << day_;
        EXPECT_EQ(Hearts() - hearts, Number(won, "add_heart")) << "day " << day_;
    }

    // Plays until the hearts are used up, several times at once if the event then promises rare items. Checks
    // that the reader wins these, and no item twice.
    void Play(const Json::Object& event) {
        const Json::Object id{{"m_gacha_series_id", Number(event, "m_gacha_id")}};
        const Json::Object top = Get(API_GACHA_TOP, id), before = In(top, "gacha_get_status");
        // A free play costs nothing, so the price is set to 0. The comparison with the balance
        // then lets it pass even if the reader has no hearts.
        const bool isFree = top.at("free_play_flag") == true;
        const int hearts = Hearts(), one = isFree ? 0 : Number(top, "exchange_heart_number");
        if (Number(top, "active_status") != 0 || hearts < one) return;
        const int many = Number(top, "multi_play_number");
        // Several plays at once need the full price: with 10 plays at 5 hearts each, the reader
        // must have 50. A free play is used up first, on its own.
        const bool playsMany =
            !isFree && Number(top, "multi_play_status") == kWithRare && hearts >= many * one;
        const int number = playsMany ? many : 1;
        Json::Object play{{"free_gacha_appli_flag", 0}, {"gacha_type", playsMany ? 2 : 1},
                          {"play_number", number},      {"coupon_m_get_item_id", 0},
                          {"coupon_number", 0},         {"coupon_discount", 0}};
        // insert() keeps keys that exist already, so the event's id is added without changing the
        // fields above.
        play.insert(id.begin(), id.end());
        const Json::Object won = Get(API_GACHA_PLAY, play);
        const std::string where = fmt::format("{}: {}", Today(), Text(event, "title"));
        EXPECT_EQ(Hearts(), hearts - number * one) << where;
        // The count of items must rise by the number of plays, which means that no play may give
        // an item that the reader has already.
        EXPECT_EQ(Number(In(won, "gacha_get_status"), "get_count"), Number(before, "get_count") + number)
            << where;
        int rare = 0;
        for (const Json::Object& item : Records(won, "get_item_info")) {
            // The key is the event's title and the item's name. The date is cut off at the first
            // colon, so an item drawn again on a later day is found as a duplicate, while two
            // events may use the same name. Today() must not contain a colon.
            EXPECT_TRUE(gifts_.insert(where.substr(where.find(':')) + Text(item, "item_name")).second)
                << where;
            if (Number(item, "rate") > 1) ++rare;
            // An id of 0 means that the item isn't a story. Otherwise the reader must own the
            // story at once.
            if (const int story = Number(item, "m_gstory_id")) EXPECT_TRUE(Owns(story)) << story;
        }
        if (playsMany) EXPECT_GE(rare, Number(top, "definite_rare_number")) << where;
        // The next call requests the event's state anew, as the free play may be gone and the
        // items may be complete. The calls end when the status is no longer 0 or the hearts don't
        // suffice.
        Play(event);
    }

    void Reopen(const Json::Object& event) {
        const int points = Points(), price = Number(event, "release_point");
        const Json::Object id{{"m_gacha_series_id", Number(event, "m_gacha_id")}};
        // The request is sent only if it must succeed, so a refusal is always a failure here. The
        // reopened event is played on a later visit by LookAtEvents.
        if (Number(event, "exchange_flag") == 0 || points < price) return;
        EXPECT_EQ(Number(Get(API_GACHA_BACK_NUMBER, id), "use_status"), 0) << "day " << day_;
        EXPECT_EQ(Points(), points - price) << "day " << day_ << ": " << Text(event, "title");
    }

    // Touches the character five times. Then checks that the stories in the list of memories can be read only
    // if the list marks them as unlocked.
    void VisitRoom() {
        const int person = Number(In(In(Get(API_MYROOM_TOP), "myroom_data"), "chara_info"), "m_chara_id");
        for (int touch = 0; touch < 5; ++touch) Get(API_MYROOM_APPEAL, {{"chara_id", person}});
        // The list is requested after the touches, so that it includes what they may have
        // unlocked.
        const Json::Object memories = Get(API_MYROOM_MEMORY);
        for (const char* list : {"reward_story_list", "event_story_list"})
            for (const Json::Object& story : Records(memories, list)) {
                const auto chapters = Records(Detail(Number(story, "m_gstory_id")), "chapter_info");
                // This works in both directions: a marked story must start, and one that isn't
                // marked must be refused. Only the first chapter is tried.
                EXPECT_EQ(Begins(Number(chapters.front(), "scenario_id")), Number(story, "release_flag") == 1)
                    << "day " << day_ << ": " << Number(story, "m_gstory_id");
            }
    }

    // Takes all presents out of the gift box, and checks that the balance rises by the announced amounts.
    void OpenGiftBox() {
        // One call serves both for listing and for taking. The reply to this request provides the
        // ids for the second one.
        const auto box = Records(Get(API_GIFT_BOX_STOCK_RECEIVE, {{"u_stock_id", ""}}), "gift_box_list");
        if (box.empty()) return;
        std::string ids;
        for (const Json::Object& present : box) {
            // Dates are compared as text, which gives the right order as long as both have the
            // same format with leading zeros.
            EXPECT_GE(Text(present, "receive_end_date"), Now()) << "day " << day_;
            // The ids are joined with commas: 4 and 9 become "4,9".
            ids += (ids.empty() ? "" : ",") + std::to_string(Number(present, "u_stock_id"));
        }
        const int points = Points(), hearts = Hearts();
        const Json::Object got = Get(API_GIFT_BOX_STOCK_RECEIVE, {{"u_stock_id", ids}});
        EXPECT_EQ(Points() - points, Number(got, "acquired_points_count")) << "day " << day_;
        EXPECT_EQ(Hearts() - hearts, Number(got, "acquired_hearts_count")) << "day " << day_;
    }

    std::vector<Json::Object> History(const char* path, const char* list) { return Records(Get(path), list); }
    // Adds up the points that were booked under this name, both free and bought ones. The type of
    // a row isn't considered, so the name must be one under which points are only given, not
    // spent.
    int Booked(const std::string& reason) {
        int sum = 0;
        for (const Json::Object& row : History(API_GET_POINT_HISTORY, "u_point_history"))
            if (Text(row, "name") == reason) sum += Number(row, "free_point") + Number(row, "charge_point");
        return sum;
    }

    // Checks that plans give their bonus on the day that the shop names.
    void LookAtPlans() {
        const Json::Object shop = Get(API_GET_SHOP, {{"bonus_set_appli_flag", 0}});
        for (const Json::Object& plan : Records(shop, "user_subscribe_info")) {
            // Both values are read now and copied into the promise, which compares them with those
            // of the next day.
            const int booked = Booked("月額プランの特典"), tickets = Number(userData_, "member_story_ticket");
            const auto renewal = *Dates::Parse(Text(plan, "end_date"));
            // A plan with 30 hours left is ignored today and looked at tomorrow, when 6 hours
            // remain. A date in the past gives a negative difference and passes too.
            if (renewal - now_ > std::chrono::days(1)) continue;
            Promise(day_ + 1, "the plan is renewed", [this, booked, tickets] {
                // Plans differ in what they give, so either more booked points or more tickets
                // count as a renewal.
                return Booked("月額プランの特典") > booked ||
                       Number(userData_, "member_story_ticket") > tickets;
            });
        }
    }

    void LookAtChallenges() {
        const Json::Object home = In(Get(API_GET_HOME_USER_CHECK), "home");
        std::string first;
        for (const Json::Object& each :
             Records(Get(API_GET_CHALLENGE_LIST, {{"challenge_type", 1}}), "challenge_list")) {
            // A challenge that is complete must have left the list.
            EXPECT_LT(Number(each, "now_clear_count"), Number(each, "max_clear_count")) << "day " << day_;
            // An empty text means that no challenge was seen yet. Without this case, min() would
            // keep the empty text, which sorts before every date.
            first = first.empty() ? Text(each, "limit_time") : std::min(first, Text(each, "limit_time"));
        }
        // If the list is empty, the home screen must show no end date either.
        if (Number(home, "challenge_clear_count") == 0)
            EXPECT_EQ(Text(home, "challenge_end_date"), first)
                << "day " << day_ << ": the countdown is for the challenge that ends first";
    }

    void LookAtEvents() {
        const auto running = Records(Get(API_GACHA_LIST, {{"get_list_type", 0}}), "active_gacha_list");
        const Json::Object promotions = Get(API_GET_PROMOTION_SUMMARY);
        // Each running event needs its entry among the promotions. Only the numbers are compared,
        // not the events.
        EXPECT_EQ(Records(promotions, "vip").size(), running.size()) << "day " << day_;
        // Running events come first, so they get the hearts before the past ones do.
        for (const Json::Object& event : running) Play(event);
        for (const Json::Object& past :
             Records(Get(API_GACHA_LIST, {{"get_list_type", 1}}), "active_gacha_list")) {
            const Json::Object top = Get(API_GACHA_TOP, {{"m_gacha_series_id", Number(past, "m_gacha_id")}});
            const Json::Object items = In(top, "gacha_get_status");
            if (Number(items, "get_count") == Number(items, "max_get_count"))
                EXPECT_EQ(Number(top, "exchange_flag"), 0)
                    << "day " << day_ << ": an event with all items can't be reopened";
            else if (day_ % 10 == 4)
                Reopen(past);
            else
                Play(past);
        }
    }

    // The events in which the reader doesn't have all items.
    std::vector<std::string> EventsLeft() {
        std::vector<std::string> left;
        for (const int isPast : {0, 1})
            for (const Json::Object& event :
                 Records(Get(API_GACHA_LIST, {{"get_list_type", isPast}}), "active_gacha_list")) {
                const Json::Object top =
                    Get(API_GACHA_TOP, {{"m_gacha_series_id", Number(event, "m_gacha_id")}});
                // The event's own page decides, not the list in which it appears, since a past
                // event can be complete too.
                if (Number(top, "active_status") != kComplete) left.push_back(Text(event, "title"));
            }
        return left;
    }

    void LookAtDailyFree() {
        const Json::Object today =
            In(Get(API_GET_DAILY_FREE_DETAIL, {{"m_daily_free_id", 1}}), "daily_free_info");
        const Json::Object next = Get(API_DAILY_FREE_GET_EXCHANGE, {{"daily_free_id", 1}});
        // A release time after the server's current time means that another character is
        // announced, so the second screen must have an answer other than 0.
        const bool isAnnounced = Text(today, "next_release_time") > Text(today, "now_time");
        if (isAnnounced)
            EXPECT_NE(Number(next, "check_result"), 0) << "day " << day_ << ": no next character";
        // The exchange is used only when it costs no hearts, so the balance that Play relies on
        // isn't touched.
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
                << "day " << day_ << ": " << Text(coupon, "name") << " can't be used for any story";
            // The coupon names its stories, and each of these stories must name the coupon. The
            // story's list is an object with the coupons' ids as keys, so the id is looked up as
            // text.
            for (const Json::Object& story : stories)
                EXPECT_TRUE(In(Detail(Number(story, "m_gstory_id")), "story_coupon_list")
                                .contains(std::to_string(id)))
                    << "day " << day_ << ": " << Text(story, "name");
        }
    }

    // Checks that the header, the histories and the bookshelf agree.
    void CompareBalances() {
        const auto sum = [this](const char* path, const char* list, const char* free, const char* bought) {
            int sum = 0;
            // Rows of type 0 add to the balance and others reduce it. Starting from 1250 points, a
            // gift of 10 and a purchase for 120 must lead to 1140. This works only if the history
            // goes back to the first day.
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
        // Free points that will expire are part of the free points, so they can't be more.
        EXPECT_GE(Number(userData_, "free_point"), Number(userData_, "free_point_invalid_count"))
            << "day " << day_;
        const std::string expiry = Text(userData_, "free_point_invalid_date");
        // Only the date is compared, without the time. A text with the date alone sorts before the
        // same date with a time, so points that expire today would otherwise fail.
        if (!expiry.empty()) EXPECT_GE(expiry, Now().substr(0, 10)) << "day " << day_;
        for (const Json::Object& story :
             Records(In(Get(API_GET_BOOKSHELF, {{"offset", 0}}), "purchased"), "story"))
            EXPECT_TRUE(Owns(Number(story, "m_gstory_id"))) << "day " << day_;
    }

    std::set<int> finished_;                 // ids of stories
    std::set<std::string> gifts_;            // items drawn in events
    std::set<std::string> announced_, won_;  // prizes of the roulette
    // The balances of a new reader. If the server gives other amounts at the start, these must
    // change too, or CompareBalances fails on the first day.
    const int pointsAtFirst_ = 1250, heartsAtFirst_ = 38;
};

TEST_F(HundredDaysTest, TheReadersDataStaysConsistent) {
    // What the reader does on certain days in addition to the habits. The keys are values of day_,
    // and a day that the loop skips never runs its entry.
    const std::map<int, std::function<void()>> plans = {
        {1,
         [this] {
             const auto use = [this] { Get(API_POST_EXCHANGE_ITEM, {{"ticket_m_get_item_id", kFreeHour}}); };
             ReadByTicket(kByChapter, use, std::chrono::hours(1));
         }},
        {2,
         [this] {
             Read(kNovel, 201121);
             BuyAllAnswers();
         }},
        {3, [this] { Give(kButler); }},
        {5, [this] { Order("pirou.heart.95"); }},
        {6,
         [this] {
             ReadByTicket(
                 kLanterns, [this] { Order("pirou.ticket.3"); }, std::chrono::hours(3));
         }},
        {7,
         [this] {
             Order("pirou.plan.normal");
             TakeStory(kRoses);
         }},
        {8, [this] { Order("pirou.point.login"); }},
        {10, [this] { Order("pirou.point.login"); }},
        {12,
         [this] {
             // The bonus is chosen before the order, so that it applies from the plan's first
             // month.
             Get(API_POST_SUBSCRIPTION_SELECT, {{"m_subscription_select_id", 1}});
             Order("pirou.plan.low");
         }},
        {60,
         [this] {
             Get(API_DEBUG_BUTTON, {{"debug_type", 4}});
         }},  // ends both plans
        {65, [this] { Order("pirou.plan.normal"); }},
        {80, [this] { Order("pirou.point.1000"); }},
    };
    while (day_ < 100) {
        // After day 40 the reader stays away for 20 days and returns on day 60. Days 41 to 59
        // don't take place.
        Sleep(day_ == 40 ? 20 : 1);
        // Changes the server's chance from day to day in a repeatable way: day 3 gives 111 % 100 =
        // 11. As 37 and 100 have no common divisor, no value returns within a hundred days.
        server_->Set("dice", day_ * 37 % 100);
        Wake();
        // Promises are checked after Wake, because some presents come only when the app is opened,
        // and before the reader does anything else that could change the result.
        KeepPromises();
        if (const auto plan = plans.find(day_); plan != plans.end()) plan->second();
        ReadSomething();
        SpinRoulette();
        if (day_ % 3 == 0) VisitRoom();
        if (day_ % 7 == 4) Vote();
        if (day_ % 9 == 0) OpenGiftBox();
        LookAtPlans();
        LookAtChallenges();
        if (day_ % 2 == 0) LookAtEvents();
        LookAtDailyFree();
        if (day_ % 5 == 0) LookAtCoupons();
        // This comes last, so that it covers everything the reader did today.
        CompareBalances();
        if (HasFailure()) return;  // one failed check causes others
    }
    // The sets must be equal in both directions: no prize is out of reach, and none is won that
    // the wheel didn't show.
    EXPECT_EQ(won_, announced_) << "the reader wins each prize of the roulette";
    EXPECT_EQ(EventsLeft(), std::vector<std::string>{"春の花束"})
        << "only the event that ended before the first day has items left";
    // Two sets give 10 points on each of 7 days, 140 in total. Days on which both pay must be
    // booked twice.
    EXPECT_EQ(Booked("雨の夜のログインセット"), 2 * 7 * 10);
}

}  // namespace
