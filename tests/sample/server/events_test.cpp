// The items that readers win in gacha events, and their odds. The setting "dice" is the result of each random
// draw, in percent.
#include "platform/files/files.h"
#include "sample/records/id_ranges.h"
#include "sample/server/readers/shop_orders.h"
#include "tests/sample/server/reader_life.h"

namespace {

using namespace CairnConfig;
using Sample::Currency;

// Each test first puts the reader into a known state, by writing the record directly or by buying
// and opening things through calls, and then checks what the server answers. The helpers work on
// the event kBridge unless a test names another one.
class ServerEventsTest : public ReaderLife {
protected:
    static constexpr int kBridge = 1;
    // These values are compared with "rate" in the server's replies and written as "rate" into the
    // catalogue of LargeEventTest, so their numbers must stay 1, 2 and 3.
    enum Rate { kNormal = 1, kRare, kSuperRare };

    // Replaces the whole entry of kBridge, so whatever else an earlier play stored there is
    // dropped along with the old items. It also resets the hearts to 100, so that a test can draw
    // many times without running out.
    void Have(const Json::Array& items) {
        Change([&](Sample::User& user) {
            SetBalance(user, Currency::Heart, {100, 0});
            StatePart(user, "gacha")[std::to_string(kBridge)] = {{"items", items}};
        });
    }
    Json::Object Top() { return Get(API_GACHA_TOP, {{"m_gacha_series_id", kBridge}}); }
    // One play is sent as gacha_type 1, any other number as type 2. The reply holds several lists
    // of items, and `gifts` names the one to return: the drawn items by default, or the bonus
    // items.
    std::vector<Json::Object> Play(int number = 1, const char* gifts = "get_item_info", int event = kBridge) {
        const Json::Object reply = Get(API_GACHA_PLAY, {{"m_gacha_series_id", event},
                                                        {"free_gacha_appli_flag", 0},
                                                        {"gacha_type", number == 1 ? 1 : 2},
                                                        {"play_number", number},
                                                        {"coupon_m_get_item_id", 0},
                                                        {"coupon_number", 0},
                                                        {"coupon_discount", 0}});
        return Records(reply, gifts);
    }
    // Plays once with each possible result of the random draw, and compares how often each rarity comes up
    // with the chances that the event shows.
    void ExpectOddsOfPage(const Json::Array& owned) {
        Have(owned);
        // The odds are read before the first draw, while the reader owns exactly `owned`.
        const Json::Object odds = In(Top(), "gacha_item_odds");
        std::map<int, int> times;
        for (int dice = 0; dice < 100; ++dice) {
            server_->Set("dice", dice);
            // Every draw adds an item and costs hearts. Without this reset, later draws would
            // choose from fewer items than the odds on the page were made for.
            Have(owned);
            ++times[Number(Play().at(0), "rate")];
        }
        // There are 100 draws, one for each result from 0 to 99, so a count is already a
        // percentage. If 25 results give a rare item, the page may show 24 to 26. A rarity that
        // never came up counts as 0, because operator[] adds it with that value.
        EXPECT_NEAR(times[kNormal], odds.at("odds_normal").to_number<double>(), 1);
        EXPECT_NEAR(times[kRare], odds.at("odds_rare").to_number<double>(), 1);
        EXPECT_NEAR(times[kSuperRare], odds.at("odds_sr").to_number<double>(), 1);
    }
};

TEST_F(ServerEventsTest, ItemsAreWonWithTheOddsThatTheEventShows) {
    constexpr int kOnlySuperRare = 110;
    ExpectOddsOfPage({});
    ExpectOddsOfPage({kOnlySuperRare});
    // The last draw above started from a reader who owns item 110, and it only added to that, so
    // the page must now show no chance of a super rare item.
    EXPECT_EQ(In(Top(), "gacha_item_odds").at("odds_sr").to_number<double>(), 0);
}

TEST_F(ServerEventsTest, AnEventPromisesOnlyAsManyRareItemsAsAreLeft) {
    enum { kWithRare = 1, kWithoutRare };
    const auto promise = [&](const Json::Array& owned) {
        Have(owned);
        const Json::Object top = Top();
        return std::pair(Number(top, "multi_play_status"), Number(top, "definite_rare_number"));
    };
    // The promise is at most 2, falls to 1 when three of the items are owned, and to 0 when 110 is
    // owned too; only then does the status change. int{} turns the enum's value into an int, so
    // that both sides are std::pair<int, int>.
    EXPECT_EQ(promise({}), std::pair(int{kWithRare}, 2));
    EXPECT_EQ(promise({102, 105, 106}), std::pair(int{kWithRare}, 1));
    EXPECT_EQ(promise({102, 105, 106, 110}), std::pair(int{kWithoutRare}, 0));
}

TEST_F(ServerEventsTest, WinningTheFifthItemAlsoGivesABonusItem) {
    // The play itself wins one item, so the list passed in is one short of the total that counts:
    // three owned items make four and bring no bonus, four make five and bring one.
    const auto extra = [&](const Json::Array& owned) {
        Have(owned);
        return Play(1, "get_play_count_item_info").size();
    };
    EXPECT_EQ(extra({101, 102, 103}), 0u);
    EXPECT_EQ(extra({101, 102, 103, 104}), 1u);
}

TEST_F(ServerEventsTest, AnItemBoughtForTheRoomIsNotWonAgain) {
    constexpr int kEvening = 4, kWords = 401, kWordsInCloset = Sample::IdRanges::kRoomItemOffset + 3107;
    Order("pirou.plan.low");
    Get(API_GET_EXCHANGE_ITEM, {{"m_exchange_item_id", kWordsInCloset}});
    Get(API_POST_EXCHANGE_ITEM,
        {{"m_exchange_item_id", kWordsInCloset}, {"push_notification_setting_flag", "0"}});
    const Json::Object items = Get(API_GACHA_ITEM_LIST, {{"m_gacha_series_id", kEvening}});
    // Checks both directions: the item bought for the room must be marked as owned in the event,
    // although it has another id there, and no other item may be marked.
    for (const Json::Object& item : Records(items, "gacha_item_list"))
        EXPECT_EQ(item.at("get_flag").as_bool(), Number(item, "m_gacha_item_id") == kWords);
    server_->Set("dice", 70);  // selects the first rare item
    EXPECT_EQ(Text(Play(1, "get_item_info", kEvening).at(0), "item_name"), "最後のお客さま");
}

// The free plays stay valid even if the reader ends the plan right after joining it.
TEST_F(ServerEventsTest, JoiningAPlanGivesFreePlaysOnlyForTheEventThatOfferedThem) {
    constexpr int kOther = 2;
    const auto open = [this](int event) { Get(API_MYROOM_BONUS_CHANCE, {{"m_gacha_series_id", event}}); };
    // `leadsTo` is the event that the user data must name after joining, or 0 for none. `plays` is
    // the number of free plays then expected in kBridge. Going to the shop keeps both, rejecting
    // the offer loses both, and the other calls lose the way back but keep the three plays.
    const struct {
        const char* callBeforeJoining;
        Json::Object fields;
        int leadsTo, plays;
    } cases[] = {{API_GET_SHOP, {{"bonus_set_appli_flag", 0}}, kBridge, 3},
                 {API_POST_BONUS_CHANCE_REJECT, {{"m_gacha_series_id", kBridge}}, 0, 0},
                 {API_GET_HOME_RENWEAL, {{"user_install_type", 1}, {"player_type", 1}}, 0, 3},
                 {API_STORY_DETAIL, {{"gstory_id", 101}, {"reward_chapter_appli_flag", 0}}, 0, 3},
                 {API_STORY_START, {{"scenario_id", 201011}}, 0, 3},
                 {API_GET_EXCHANGE_ITEM, {{"m_exchange_item_id", Sample::IdRanges::kCandyItemId}}, 0, 3},
                 {API_GET_TIME_RELEASE_INFO, {{"chapter_id", 3011}}, 0, 3}};
    for (const auto& [call, fields, leadsTo, plays] : cases) {
        SCOPED_TRACE(call);
        // Each case needs a new reader, since the plan and the free plays of the last one would
        // spoil the result. id_ and userData_ must change along with the reader, or the checks
        // below would look at the previous one.
        Become(server_->AddUser());
        id_ = ReaderId();
        userData_.clear();
        ASSERT_TRUE(Begins(201011));  // loads the chapter's script, which must precede API_STORY_START
        // The order matters: kBridge is opened last, so its offer is the one that counts. The last
        // check of the loop makes sure that kOther, opened before it, gets nothing.
        open(kOther);
        open(kBridge);
        Get(call, fields);
        Order("pirou.plan.low");
        EXPECT_EQ(Number(userData_, "bonus_play_gacha_series_id"), leadsTo);
        // The new reader has placed one order in this test, so the front one is the plan. The
        // plays are counted after it is cancelled.
        Change([](Sample::User& user) { CancelOrder(user, Orders(user).front().id); });
        EXPECT_EQ(Number(Top(), "free_play_count"), plays);
        EXPECT_EQ(Number(Get(API_GACHA_TOP, {{"m_gacha_series_id", kOther}}), "free_play_count"), 0);
    }
}

// Joining a plan gives free plays. Here, the reader joins after the event's last day.
TEST_F(ServerEventsTest, FreePlaysCanBeUsedAfterTheEventHasEnded) {
    Sleep();
    Have({101, 102});
    // This draw is paid and costs 5 of the 100 hearts from Have, which gives the 95 expected
    // below.
    Play();
    Sleep(30);
    EXPECT_EQ(Number(Top(), "exchange_flag"), 1);
    // The offer must be opened before the plan is ordered, because joining gives free plays for
    // the event whose offer was opened.
    Get(API_MYROOM_BONUS_CHANCE, {{"m_gacha_series_id", kBridge}});
    Order("pirou.plan.normal");
    EXPECT_EQ(Number(userData_, "bonus_play_gacha_series_id"), kBridge);
    // Play sends free_gacha_appli_flag 0 here too, so it is the server that makes these draws
    // free, which the balance below confirms. The second one brings the fifth item if each draw
    // wins a new one, but the bonus comes in another list, so the size stays 1.
    for (int play = 0; play < 3; ++play) {
        EXPECT_TRUE(Top().at("free_play_flag").as_bool()) << play;
        EXPECT_EQ(Play().size(), 1) << play;
    }
    EXPECT_EQ(BalanceOf(server_->GetUser(id_), Currency::Heart).Total(), 95)
        << "only the first draw was paid";
    EXPECT_EQ(Number(Top(), "exchange_flag"), 1);
}

// An event with five items, of which three can be drawn at once.
class LargeEventTest : public ServerEventsTest {
protected:
    LargeEventTest() {
        // The ids are counted from the size of the list before each item is added, so they run
        // from 1 to 5, with the rates 1, 1, 1, 2, 3.
        Json::Array items;
        for (const int rate : {kNormal, kNormal, kNormal, kRare, kSuperRare})
            items.push_back({{"id", items.size() + 1}, {"type", 2}, {"rate", rate}, {"name", "葉書"}});
        // The event takes the id of kBridge, so that the inherited Have, Top and Play work on it
        // unchanged.
        const Json::Object event{{"id", kBridge}, {"title", "橋"}, {"detail", ""},   {"days", 9},
                                 {"banner", ""},  {"picture", ""}, {"complete", ""}, {"person", ""},
                                 {"gesture", ""}, {"hearts", 1},   {"plays", 3},     {"rare", 2},
                                 {"items", items}};
        // The catalogue must be packed before the server starts again, and the reader made after
        // that, since id_ has to name a reader of the new server.
        PackCatalogue(serialize(Json::Value{{"events", {{"list", Json::Array{event}}}}}));
        StartServerAgain();
        id_ = BecomeUser().id;
    }
};

TEST_F(LargeEventTest, PlayingThreeTimesAtOnceWinsThePromisedRareItems) {
    // All three draws get the same result, 0, so the different rarities come from the promise and
    // not from chance. With two rare items promised in three draws, one is left as a normal item,
    // and it comes first.
    server_->Set("dice", 0);
    Have({});
    std::vector<int> rates;
    for (const Json::Object& item : Play(3)) rates.push_back(Number(item, "rate"));
    EXPECT_EQ(rates, (std::vector<int>{kNormal, kRare, kSuperRare}));
}

}  // namespace
