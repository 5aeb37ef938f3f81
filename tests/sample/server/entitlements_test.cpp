// Tests which stories and items readers may read, get and keep. In each of these cases, two calls
// contradicted each other in an earlier version of the server.
#include "sample/server/calls/gift_box.h"
#include "sample/server/readers/inactive_accounts.h"
#include "sample/server/readers/shop_orders.h"
#include "sample/server/stories/reading.h"
#include "sample/server/stories/room.h"
#include "tests/sample/server/reader_life.h"

namespace {

using namespace CairnConfig;
using Sample::Currency, Sample::Goods, Sample::StatePart;
using std::chrono::days;

class EntitlementsTest : public ReaderLife {
protected:
    EntitlementsTest() { Sleep(); }
    // Puts the order straight into the account, without the calls of the shop. The order's id is
    // fixed, so this is for one plan per test; a test with two plans uses Order.
    void Join(const char* product, DateTime time) {
        Change([&](Sample::User& user) {
            Sample::AddOrder(user, {.id = "1", .productId = product, .price = 1100, .time = time});
        });
    }
    // Sets the clock to the date and then opens the home screen, which can give the coupon. The
    // result depends on earlier visits, so the dates in a test must run forwards.
    bool HasBirthdayCoupon(const char* date) {
        server_->SetNow(*Dates::Parse(date));
        return In(Get(API_GET_HOME_RENWEAL, {{"user_install_type", 1}, {"player_type", 1}}), "home")
            .contains("birthday_coupon_info");
    }
    // Collects all numbers in a reply, at any depth.
    static void Collect(const Json::Value& value, std::set<int>& ids) {
        if (value.is_int64()) ids.insert(Json::To<int>(value));
        if (value.is_array())
            for (const Json::Value& each : value.get_array()) Collect(each, ids);
        if (value.is_object())
            for (const auto& each : value.get_object()) Collect(each.value(), ids);
    }
};

TEST_F(EntitlementsTest, PrizeStoriesCanBeReadOnlyAfterTheyAreWon) {
    constexpr int kOfEvent = 106, kOfRoom = 122, kMessage = 124, kOfOtherRoom = 321;
    // Pairs each story with its first scenario. The number is 200000 plus the story's id with the
    // chapter's digit added: story 106 has chapter 1061 and scenario 201061.
    const std::pair<int, int> prizes[] = {
        {kOfEvent, 201061}, {kOfRoom, 201221}, {kMessage, 201241}, {kOfOtherRoom, 203211}};
    std::set<int> named;
    Get(API_CHARA_FAVORITE, {{"favorite_flag", "0"}, {"chara_id", "11"}});
    for (const int category : {1, 2, 3})
        Collect(Get(API_SEARCH_RESULT, {{"category", category},
                                        {"sort_type", 0},
                                        {"order_type", 0},
                                        {"free_words", Json::Array()},
                                        {"tags", Json::Array()},
                                        {"limit_min", 0},
                                        {"limit_max", 100}}),
                named);
    Collect(Get(API_GET_RECOMMEND, {{"title_id", 1}, {"chara_id", 11}}).at("gstory_list"), named);
    Collect(Get(API_GET_BOOKSHELF, {{"offset", 0}}), named);
    // Proves that Collect finds stories in these replies. Without it, the checks below would also
    // pass if the replies were empty.
    EXPECT_TRUE(named.contains(101));
    for (const auto& [story, scenario] : prizes) {
        EXPECT_FALSE(named.contains(story)) << story;
        EXPECT_FALSE(Begins(scenario)) << story;
        const Json::Object detail =
            Get(API_STORY_DETAIL, {{"gstory_id", story}, {"reward_chapter_appli_flag", 0}});
        EXPECT_EQ(Number(In(detail, "gstory_info"), "story_ex_comp_flag"), 0)
            << "the page has no button to read story " << story;
        // This call must reply even for a story that the reader can't open.
        EXPECT_FALSE(
            Get(API_STORY_END_NEXT_DETAIL, {{"gstory_id", story}, {"chapter_id", 0}, {"next_chapter_id", 0}})
                .empty());
    }
    EXPECT_TRUE(Begins(201211)) << "the room's welcome story can be read";

    Change([](Sample::User& user) {
        SetOwned(user, Goods::Story, kOfEvent);
        // Only the event's story is given directly. The other three must follow from the bonds: a
        // score of 60 with one person and an open room with the other.
        Sample::Room::SaveBond(user, 11, {.score = 60});
        Sample::Room::SaveBond(user, 31, {.isRoomOpen = true});
    });
    for (const auto& [story, scenario] : prizes) EXPECT_TRUE(Begins(scenario)) << story;
}

TEST_F(EntitlementsTest, TheEndOfAChatUnlocksItsPicture) {
    constexpr int kLastChapter = 201112, kPicture = 2;
    // Counts the chat's pictures that the album shows as unlocked. The reply at the chapter's end
    // announces the picture, and the album has to agree with it.
    const auto pictures = [&] {
        auto album = Records(Get(API_ALBUM_LIST, {{"title_id", 1}}), "sub_album_list");
        return std::ranges::count_if(album, [](const Json::Object& each) {
            return Number(each, "m_gstory_id") == kChat && Number(each, "release_flag") == 1;
        });
    };
    EXPECT_EQ(pictures(), 0);
    EXPECT_EQ(Number(EndOf(kChat, kLastChapter), "clear_dialog_type"), kPicture);
    EXPECT_EQ(pictures(), 1);
}

TEST_F(EntitlementsTest, AReaderWithAPlanCanContinueWithoutBuyingTheNextChapter) {
    Join("pirou.plan.normal", now_);
    // With this chapter read, the story's page must name the next one, and that chapter must then
    // open. Nothing here buys it, so the plan alone has to make both calls agree.
    Read(401, 204011);
    const Json::Object detail = Get(API_STORY_DETAIL, {{"gstory_id", 401}, {"reward_chapter_appli_flag", 0}});
    EXPECT_EQ(Number(In(detail, "continue_info"), "continue_scenario_id"), 204012);
    EXPECT_TRUE(Read(401, 204012));
}

TEST_F(EntitlementsTest, RejoiningAPlanGivesStoryTicketsAgain) {
    Join("pirou.plan.normal", now_);
    Get(API_GET_SHOP, {{"bonus_set_appli_flag", 0}});
    const Json::Object use{{"m_gstory_id", 201}, {"push_notification_setting_flag", "0"}};
    EXPECT_EQ(Number(Get(API_POST_TICKET_USE, use), "status"), 0);
    // userData_ holds what the replies say about the account, so this is the number of tickets
    // left after the use above.
    EXPECT_EQ(Number(userData_, "member_story_ticket"), 1);
    // Type 4 ends the plan and type 3 joins again. The shop's reply in between shows that no plan
    // was left, so the rise from 1 ticket to 3 comes from the new one.
    Get(API_DEBUG_BUTTON, {{"debug_type", 4}});
    EXPECT_EQ(Records(Get(API_GET_SHOP, {{"bonus_set_appli_flag", 0}}), "user_subscribe_info").size(), 0u);
    Get(API_DEBUG_BUTTON, {{"debug_type", 3}});
    EXPECT_EQ(Number(userData_, "member_story_ticket"), 3);
}

// The plan ends between two chapters, or while the reader looks at the shop.
TEST_F(EntitlementsTest, TheAppIsNotifiedIfAPlanEndsWhileTheAppIsInUse) {
    Join("pirou.plan.normal", now_);
    const auto isMember = [&](std::string_view where) {
        // Cleared so that the answer can't come from an earlier reply. A reply that doesn't
        // mention the plan gives a dash, which fails both loops below.
        userData_.clear();
        where == API_GET_SHOP ? Get(API_GET_SHOP, {{"bonus_set_appli_flag", 0}}) : EndOf(401, 204011);
        const Json::Value* told = userData_.if_contains("is_member");
        return told ? Json::TextOf(*told) : "-";
    };
    for (const char* where : {API_GET_SHOP, API_STORY_END}) EXPECT_EQ(isMember(where), "1") << where;
    Get(API_DEBUG_BUTTON, {{"debug_type", 4}});
    for (const char* where : {API_GET_SHOP, API_STORY_END}) EXPECT_EQ(isMember(where), "0") << where;
}

TEST_F(EntitlementsTest, APlanGivesItsBonusEvenForMonthsWithoutVisits) {
    Change([](Sample::User& user) { user.state["plan_bonus"] = {{"301", 1}}; });
    Join("pirou.plan.low", now_);
    Get(API_GET_MYPAGE);
    const int points = Sample::BalanceOf(server_->GetUser(id_), Currency::Point).Total();
    Sleep(70);
    Get(API_GET_MYPAGE);
    // The 70 days contain two renewals, and each brings 660 points. Both are paid at this one late
    // visit.
    EXPECT_EQ(Points(), points + 2 * 660);
    const auto plans = Records(Get(API_GET_SUBSCRIPTION_STORY_HISTORY), "u_subscription_history");
    // The plan began on 2 December and was renewed on 2 January and 2 February. The list has the
    // newest entry first and shows the date of the renewal, not that of the visit.
    ASSERT_EQ(plans.size(), 3u);
    EXPECT_EQ(Text(plans.front(), "date"), "2027-02-02 07:30");
}

TEST_F(EntitlementsTest, AnInactiveAccountIsNotDeletedWhileItHasAPlan) {
    Join("pirou.plan.normal", now_);
    // The check is itself a visit, so each call measures a new period of absence. The two periods
    // of 400 days differ in nothing but the plan.
    const auto isThereAfter = [this](int days) {
        Sleep(days);
        return !Get(API_GET_MYPAGE).empty();
    };
    EXPECT_TRUE(isThereAfter(30));
    EXPECT_TRUE(isThereAfter(400));
    Get(API_DEBUG_BUTTON, {{"debug_type", 4}});  // ends the plan
    EXPECT_FALSE(isThereAfter(400));
}

TEST_F(EntitlementsTest, PlanAndPointHistoriesAreSortedByDate) {
    Change([](Sample::User& user) { user.state["plan_bonus"] = {{"301", 1}, {"302", 1}}; });
    for (const char* plan : {"pirou.plan.low", "pirou.plan.high"}) Order(plan);
    Sleep(70);
    for (const auto& [call, list] : {std::pair(API_GET_SUBSCRIPTION_STORY_HISTORY, "u_subscription_history"),
                                     std::pair(API_GET_POINT_HISTORY, "u_point_history")}) {
        std::vector<std::string> days;
        for (const Json::Object& line : Records(Get(call), list)) days.push_back(Text(line, "date"));
        // Two plans with three entries each make six. Fewer would mean that the lines of one plan
        // are missing, and the check of the order would prove little.
        EXPECT_GE(days.size(), 6u) << list;
        // The dates are written with the year first, so comparing them as text sorts them by time.
        // Equal dates are allowed, as both plans begin on the same day.
        EXPECT_TRUE(std::ranges::is_sorted(days, std::greater()))
            << list << ": " << fmt::format("{}", fmt::join(days, ", "));
    }
}

TEST_F(EntitlementsTest, APastEventCanBeReopened) {
    constexpr int kBridge = 1;
    const auto top = [&] { return Get(API_GACHA_TOP, {{"m_gacha_series_id", kBridge}}); };
    top();
    Sleep(30);
    // After 30 days the event is over, and the reader may pay to open it again. The next call does
    // so.
    EXPECT_EQ(Number(top(), "exchange_flag"), 1);
    EXPECT_EQ(Number(Get(API_GACHA_BACK_NUMBER, {{"m_gacha_series_id", kBridge}}), "use_status"), 0);
    EXPECT_EQ(Number(top(), "free_play_count"), 1) << "a reopened event has a free play";
    Get(API_DEBUG_BUTTON, {{"debug_type", 5}, {"gacha_id", kBridge}});  // gives all of its items
    EXPECT_EQ(Number(top(), "active_status"), 1);

    // Removes the mark of the reopening but keeps the items. The event must stay active because of
    // the items alone, and must not offer a reopening that would give the reader nothing.
    Change([](Sample::User& user) { StatePart(user, "gacha").at("1").as_object().erase("released"); });
    EXPECT_EQ(Number(top(), "active_status"), 1) << "an event with all items isn't opened again";
    EXPECT_EQ(Number(top(), "exchange_flag"), 0);
}

TEST_F(EntitlementsTest, TheAlbumCountsPicturesOfAClosedEventOnlyIfTheReaderHasThem) {
    const auto pictures = [this] { return Number(Get(API_MYROOM_MEMORY), "album_all_count"); };
    Change([](Sample::User& user) {
        Sample::Room::SaveBond(user, 31, {.isRoomOpen = true});
        StatePart(user, "room") = {{"person", 31}};
    });
    EXPECT_EQ(pictures(), 2);
    // Gives the reader one item of event 3. Its picture counts from then on, which raises the
    // number from 2 to 3.
    Change([](Sample::User& user) { StatePart(user, "gacha") = {{"3", {{"items", {301}}}}}; });
    EXPECT_EQ(pictures(), 3);
}

TEST_F(EntitlementsTest, ChallengesAndCampaignsCompletedInTimeStillCountLater) {
    Sleep(14);  // the campaign for a postcard has begun
    Read(501, 205011);
    // The item is chapter 4012, as 2000000 is added to the chapter's id.
    Get(API_GET_EXCHANGE_ITEM, {{"m_exchange_item_id", 2'004'012}});
    Get(API_POST_EXCHANGE_ITEM, {{"m_exchange_item_id", 2'004'012}, {"push_notification_setting_flag", "0"}});
    Sleep(70);
    const auto postcards = Records(In(Get(API_GET_CAMPAIGN_TITLE), "campaign_list"), "5");
    // The date is that of the day when the reader met the condition, 14 days after 2 December. It
    // must not move to the day of this call, 70 days later.
    EXPECT_EQ(Text(postcards.at(0), "get_date"), "2026-12-16 07:30:00");
    Get(API_CHECK_CHALLENGE);
    bool isCleared = false;
    for (const Json::Object& each : Records(Get(API_GET_CLEAR_CHALLENGE_LIST), "clear_challenge_list"))
        isCleared |= Number(each, "m_challenge_id") == 6;
    EXPECT_TRUE(isCleared) << "buying a chapter in the first week completes the challenge";
}

TEST_F(EntitlementsTest, AFriendWhoAlreadyOwnsAGiftedStoryReceivesPointsInstead) {
    // A whole story's item number is 1000000 plus its id.
    constexpr int kStory = 201, kPrice = 500, kItem = 1'000'201;
    const Sample::User other = server_->AddUser();
    server_->ChangeUser(other.id, [&](Sample::User& user) {
        user.state["first_name"] = "小夜";
        StatePart(user, "profile") = {{"nickname", "小夜"}, {"private_flag", 1}};
        // This older gift of the same story is kept for one day, so it has expired after the three
        // days below. It still uses up the first number in the box, which is why the gift that is
        // taken later has number 2.
        PutIntoGiftBox(user, now_, {.name = "古い贈りもの", .storyId = kStory, .keptFor = days(1)});
    });
    Sleep(3);
    const Json::Object look =
        Get(API_GET_GIFT_USER_INFO, {{"receive_user_id", other.id}, {"exchange_item_id", kItem}});
    EXPECT_EQ(Text(look, "nickname"), "") << "a private profile shows no nickname";
    EXPECT_EQ(Number(look, "private_flag"), 1);
    const Json::Object gift{{"receive_user_id", other.id}, {"m_exchange_item_id", kItem}};
    EXPECT_EQ(Number(Get(API_POST_GIFT, gift), "exchange_result"), 1)
        << "a story can be given again after the first gift has expired";
    EXPECT_EQ(Number(Get(API_POST_GIFT, gift), "exchange_result"), 0) << "a story can't be given twice";

    // The friend gets the story in another way while the gift waits in the box. The refusal above
    // came from the waiting gift, whereas the points below come from owning the story.
    server_->ChangeUser(other.id, [](Sample::User& user) { SetOwned(user, Goods::Story, kStory); });
    Become(other);
    const Json::Object taken = Get(API_GIFT_BOX_STOCK_RECEIVE, {{"u_stock_id", "2"}});
    EXPECT_EQ(Number(taken, "acquired_points_count"), kPrice);
    // A new account has 1250 points, and the price of 500 is added to them.
    EXPECT_EQ(Points(), 1250 + kPrice);
}

// After a year without visits, the account counts as deleted, and further gifts are refused. Its reader can
// restore it, and still gets the earlier gifts.
TEST_F(EntitlementsTest, AGiftIsKeptForAnInactiveFriend) {
    const Sample::User other = server_->AddUser();
    Sleep(30);
    // The friend makes no calls in this test, so the visit is stored by hand. It is the start of
    // the friend's absence, which lasts 300 days at the first gift and 370 at the second. The
    // giver makes calls in between and stays active.
    server_->ChangeUser(other.id, [&](Sample::User& user) { Sample::SaveVisit(user, now_); });
    const auto give = [&](int item) {
        const Json::Object look =
            Get(API_GET_GIFT_USER_INFO, {{"receive_user_id", other.id}, {"exchange_item_id", item}});
        // Sent even if the look was refused. The unchanged points at the end thus show that the
        // server itself turns the gift down, not just that the app would hide the button.
        Get(API_POST_GIFT, {{"receive_user_id", other.id}, {"m_exchange_item_id", item}});
        return Number(look, "check_result") == 1;
    };
    Sleep(300);
    EXPECT_TRUE(give(1'000'201));
    Sleep(70);
    const int points = Points();
    EXPECT_FALSE(give(1'000'202));
    EXPECT_EQ(Points(), points);

    Become(other);
    Get(API_USER_RESTORE, {{"restore_type", 1}});
    // The gift that was accepted is the first in the friend's box. The refused one must not have
    // been put there.
    Get(API_GIFT_BOX_STOCK_RECEIVE, {{"u_stock_id", "1"}});
    EXPECT_TRUE(Owns(201));
}

TEST_F(EntitlementsTest, AStoryBoughtElsewhereGivesPointsIfAlreadyOwned) {
    Change([](Sample::User& user) { SetOwned(user, Goods::Story, 201); });
    for (const char* setting : {"credited", "credited_items"}) server_->Set(setting, 1);
    const Json::Object credited = In(In(Get(API_RESUME_CHECK), "common_user_data"), "result_outer_purchase");
    // 300 points belong to the purchase, and 500 replace story 201, which the reader has already.
    EXPECT_EQ(Number(credited, "point"), 300 + 500);
    EXPECT_EQ(Records(credited, "item_info").size(), 1u) << "only the coupons are listed as items";
    EXPECT_EQ(BalanceOf(server_->GetUser(id_), Sample::Currency::Point).Total(), 1250 + 300 + 500);
}

TEST_F(EntitlementsTest, AGiftShowsOnlyThePublicNicknameOfItsGiver) {
    const Sample::User receiver = server_->AddUser();
    struct Case {
        const char* nickname;
        int isPrivate, item;
        const char* from;
    };
    // Each case gives another story, because the same one can't be given twice. A missing nickname
    // and a private one must lead to the same neutral text, and the first name set below must not
    // appear in any of them.
    for (const Case& each :
         {Case{"", 0, 1'000'201, "お友達から"}, Case{"夜更かし", 0, 1'000'202, "夜更かしさんから"},
          Case{"夜更かし", 1, 1'000'302, "お友達から"}}) {
        Change([&](Sample::User& user) {
            user.state["first_name"] = "小夜";
            StatePart(user, "profile") = {{"nickname", each.nickname}, {"private_flag", each.isPrivate}};
        });
        // A gift is accepted only after a look at its receiver, so this call can't be left out.
        Get(API_GET_GIFT_USER_INFO, {{"receive_user_id", receiver.id}, {"exchange_item_id", each.item}});
        Get(API_POST_GIFT, {{"receive_user_id", receiver.id}, {"m_exchange_item_id", each.item}});
        const Sample::User friendAccount = server_->GetUser(receiver.id);
        const auto box = Records(StatePart(friendAccount, "gift_box"), "items");
        ASSERT_FALSE(box.empty());
        // New gifts are added at the end, so the last one belongs to this case.
        EXPECT_EQ(Text(box.back(), "from"), each.from);
    }
}

TEST_F(EntitlementsTest, APromotionalFilmIsNotOfferedAfterItsStoryWasRead) {
    const auto hasFilm = [&] {
        return In(Get(API_GET_MASTER_CHECK), "common_master_data").contains("appeal_movie");
    };
    // Reading this story must not remove the film. Reading 401, the story that the film is about,
    // must.
    Read(501, 205011);
    Sleep();
    EXPECT_TRUE(hasFilm());
    Read(401, 204011);
    EXPECT_FALSE(hasFilm());
}

TEST_F(EntitlementsTest, AFreeHourTicketShowsWhichChapterItWouldOpen) {
    constexpr int kFreeHour = 504;
    // Returns the story and the scenario that the ticket's page names, or zeros if it names none.
    const auto next = [&] {
        const Json::Object info =
            In(Get(API_GET_COUPON_DETAIL, {{"m_get_item_id", kFreeHour}}), "ticket_info");
        return std::pair(Number(info, "m_gstory_id"), Number(info, "next_scenario_id"));
    };
    EXPECT_EQ(next(), std::pair(0, 0)) << "no chapter is named before the reader has started a story";
    Read(501, 205011);
    EXPECT_EQ(next(), std::pair(0, 0)) << "no chapter is named after a story's last chapter";
    const Json::Object info = In(Get(API_GET_COUPON_DETAIL, {{"m_get_item_id", kFreeHour}}), "ticket_info");
    EXPECT_THAT(info.at("title_list").as_array(),
                testing::AllOf(testing::Contains(5), testing::Not(testing::Contains(6))))
        << "only titles in which the ticket opens something are listed";
    Read(401, 204011);
    EXPECT_EQ(next(), std::pair(401, 204012));
    Read(601, 206011);
    EXPECT_EQ(next(), std::pair(401, 204012)) << "the named chapter is from an unfinished story";
    Read(104, 201041);
    EXPECT_EQ(next(), std::pair(103, 201031)) << "the named chapter is from the story that is offered next";
}

TEST_F(EntitlementsTest, ASpecialEndingBoughtSeparatelyIsOfferedAsTheNextChapter) {
    constexpr int kStory = 602, kFirst = 206021, kSecondEnding = 206023;
    const auto next = [&] { return Number(EndOf(kStory, kFirst), "next_scenario_id"); };
    // The reader hasn't bought the ending, so the end of the first chapter offers nothing.
    EXPECT_EQ(next(), 0);
    Change([](Sample::User& user) { SetOwned(user, Goods::Chapter, 6023); });
    const Json::Object detail =
        Get(API_STORY_DETAIL, {{"gstory_id", kStory}, {"reward_chapter_appli_flag", 0}});
    // The ending is the third chapter. Both replies must jump over 206022, which the reader hasn't
    // bought, and name the same scenario.
    EXPECT_EQ(Number(In(detail, "continue_info"), "continue_scenario_id"), kSecondEnding);
    EXPECT_EQ(next(), kSecondEnding);
}

TEST_F(EntitlementsTest, AnOfferedStoryStartsAtItsFirstUnreadChapter) {
    constexpr int kShort = 201051;  // a chapter; the next numbers are chapters, too
    for (const int next : {201011, 201012}) {
        // The offer is checked before the chapter is read: the first round expects the first
        // chapter, and the second round expects the one after it. The loop below works in the same
        // way.
        EXPECT_EQ(Number(EndOf(105, kShort), "next_scenario_id"), next);
        Read(101, 201011);
    }
    Change([](Sample::User& user) { SetOwned(user, Goods::Story, 401); });
    // Story 403: first its free chapter, then none, because the second chapter must be bought.
    for (const int next : {204031, 0}) {
        EXPECT_EQ(Number(EndOf(401, 204012), "next_scenario_id"), next);
        Read(403, 204031);
    }
}

// During the free hour, the rating popup offers the next story. The other popups would sell it, or still
// offer it after the hour.
TEST_F(EntitlementsTest, DuringAnHourOfFreeReadingTheNextStoryIsNotForSale) {
    constexpr int kFreeHour = 504, kSpring = 202, kTuesday = 201041;  // kTuesday is a chapter
    for (const int story : {kHat, kSpring, kSoldWhole})
        EXPECT_TRUE(In(Get(API_STORY_DETAIL, {{"gstory_id", story}, {"reward_chapter_appli_flag", 0}}),
                       "story_coupon_list")
                        .contains(std::to_string(kFreeHour)))
            << "the ticket is valid for all stories: " << story;
    // The three flags stand for the popups of the serial, the rating and the next story, in this
    // order.
    const auto offer = [&] {
        const Json::Object end = EndOf(104, kTuesday);
        return std::array{Number(end, "serial_gstory_flag"), Number(end, "rating_popup_flag"),
                          Number(end, "next_popup_flag")};
    };
    EXPECT_EQ(offer(), (std::array{1, 0, 0}));
    // Starts the free hour. From here on the rating popup must take over from the serial's popup.
    Get(API_POST_EXCHANGE_ITEM, {{"ticket_m_get_item_id", kFreeHour}});
    EXPECT_EQ(offer(), (std::array{0, 1, 1}));
    // The hour is over after exactly 60 minutes, so the usual popup is back at this moment.
    AdvanceClock(std::chrono::hours(1));
    EXPECT_EQ(offer(), (std::array{1, 0, 0}));
}

TEST_F(EntitlementsTest, FreeReadingIsOfferedOnlyIfTheNextChapterCostsSomething) {
    constexpr int kFreeHour = 504;
    server_->Set("ticket", 1);  // offers the free hour even to a reader who knows the app
    const auto isOffered = [&](int story, int scenario) {
        // userData_ still holds what earlier replies have sent. Without this line, an offer made
        // once would count as made again in every later check.
        userData_.erase("beginner_ticket_data");
        EXPECT_TRUE(Read(story, scenario));
        return userData_.contains("beginner_ticket_data");
    };
    EXPECT_FALSE(isOffered(501, 205011)) << "no ticket is offered after a story's last chapter";
    EXPECT_FALSE(isOffered(101, 201011)) << "no ticket is offered if the next chapter is free";
    EXPECT_TRUE(isOffered(401, 204011));
    EXPECT_FALSE(isOffered(401, 204011)) << "a declined ticket isn't offered again on the same day";
    Sleep();
    EXPECT_TRUE(isOffered(401, 204011));
    Sleep(2);
    EXPECT_FALSE(isOffered(401, 204011)) << "an expired ticket isn't offered";

    Change([](Sample::User& user) { user.state.erase("first_call"); });
    Sleep();
    Get(API_POST_EXCHANGE_ITEM, {{"ticket_m_get_item_id", kFreeHour}});
    EXPECT_FALSE(isOffered(401, 204011)) << "a used ticket isn't offered again";
}

// The home screen would announce the end again each time the server reports it.
TEST_F(EntitlementsTest, WhenATicketExpiresTheAppIsNotifiedOnlyOnce) {
    // Returns one sign for each of the two tickets: a dash if the reply doesn't mention it, 0 for
    // null, otherwise the status, where 1 means running and 2 ended. "12" therefore means that the
    // bought ticket is running and the free hour is over.
    const auto heard = [&](std::string_view path) {
        const Json::Object home{{"user_install_type", 1}, {"player_type", 1}};
        userData_.clear();
        Get(std::string(path), path == API_GET_HOME ? home : Json::Object());
        std::string all;
        for (const char* ticket : {"unlimited_ticket_info", "used_beginner_ticket_data"}) {
            const Json::Value* record = userData_.if_contains(ticket);
            all += !record             ? "-"
                   : record->is_null() ? "0"
                                       : std::to_string(Number(record->get_object(), "ticket_use_status"));
        }
        return all;
    };
    Get(API_POST_EXCHANGE_ITEM, {{"ticket_m_get_item_id", 504}});
    Order("pirou.ticket.3");
    EXPECT_EQ(heard(API_GET_HOME), "11");
    // Two hours end the free hour but not the bought ticket, which lasts three. The next step of
    // two hours ends that one as well.
    AdvanceClock(std::chrono::hours(2));
    EXPECT_EQ(heard(API_GET_HOME_USER_CHECK), "12");
    EXPECT_EQ(heard(API_GET_HOME), "12") << "the home screen's reply reports the end of the second ticket";
    EXPECT_EQ(heard(API_GET_HOME_USER_CHECK), "1-") << "a reported end is neither sent again nor cleared";
    AdvanceClock(std::chrono::hours(2));
    EXPECT_EQ(heard(API_GET_MYPAGE), "2-") << "the menu's reply reports the end of a ticket, too";
    EXPECT_EQ(heard(API_GET_HOME), "00");
}

// The reply to the purchase may be lost, or the reader may close the app on the title screen.
TEST_F(EntitlementsTest, ATicketsTimeStartsWhenTheTicketIsFirstShown) {
    const auto areRunning = [this](const char* path, std::chrono::minutes later = {}) {
        // The clock moves before the call, so the result describes the state after the wait.
        AdvanceClock(later);
        Get(path);
        const auto isRunning = [this](const char* ticket) {
            return Number(In(userData_, ticket), "ticket_use_status") == 1;
        };
        return std::pair(isRunning("used_beginner_ticket_data"), isRunning("unlimited_ticket_info"));
    };
    const std::pair both(true, true), theBought(false, true), none(false, false);
    Get(API_POST_EXCHANGE_ITEM, {{"ticket_m_get_item_id", 504}});
    Order("pirou.ticket.3");
    EXPECT_EQ(areRunning(API_GET_MASTER_CHECK), both);
    Sleep(2);
    EXPECT_EQ(areRunning(API_GET_MASTER_CHECK), both);
    // This is the first call that shows the tickets, so neither the two days before nor these two
    // hours count. From here on the free hour ends after 59 + 1 minutes, and the bought ticket
    // after two hours more, which makes three.
    EXPECT_EQ(areRunning(API_GET_MYPAGE, std::chrono::hours(2)), both);
    EXPECT_EQ(areRunning(API_GET_MYPAGE, std::chrono::minutes(59)), both);
    EXPECT_EQ(areRunning(API_GET_MYPAGE, std::chrono::minutes(1)), theBought);
    EXPECT_EQ(areRunning(API_GET_MYPAGE, std::chrono::hours(2)), none);
}

// When a story's popup opens, the app sends an event log and requests the story without waiting for the log's
// reply.
TEST_F(EntitlementsTest, AfterAStoryPopupTheHomeScreenStillAnnouncesAnExpiredTicket) {
    Get(API_POST_EXCHANGE_ITEM, {{"ticket_m_get_item_id", 504}});
    // Opening a chapter starts the ticket's hour, which has passed two hours later.
    EXPECT_TRUE(Begins(201011));
    AdvanceClock(std::chrono::hours(2));
    Get(API_EVENT_LOG, {{"action", ""}, {"screen", ""}, {"popup", ""}, {"button", ""}, {"params", ""}});
    Get(API_STORY_DETAIL, {{"gstory_id", 101}, {"reward_chapter_appli_flag", 0}});
    // Drops what the two calls above have sent. The status must come from the home screen's own
    // reply, even if one of those replies has mentioned the end already.
    userData_.clear();
    Get(API_GET_HOME, {{"user_install_type", 1}, {"player_type", 1}});
    EXPECT_EQ(Number(In(userData_, "used_beginner_ticket_data"), "ticket_use_status"), 2);
}

TEST_F(EntitlementsTest, ACouponDisappearsWhenAllItsStoriesAreOwned) {
    const auto has = [&](int id) {
        for (const Json::Object& coupon : Records(Get(API_GET_CAMPAIGN_TITLE), "coupon_list"))
            if (Number(coupon, "m_get_item_id") == id) return true;
        return false;
    };
    // This is the number of a coupon, not of the story 501 that other tests read. The coupon is
    // valid for stories 103 and 302, and it disappears once both are owned.
    EXPECT_TRUE(has(501));
    Change([](Sample::User& user) {
        for (const int story : {103, 302}) SetOwned(user, Goods::Story, story);
    });
    EXPECT_FALSE(has(501));

    const auto welcome = [this] {
        const Json::Object home = Get(API_GET_HOME_RENWEAL, {{"user_install_type", 1}, {"player_type", 1}});
        return Records(home, "get_reward_data");
    };
    welcome();
    Sleep(20);
    const auto coupons = welcome();
    // The gift after 20 days may contain just the coupon that the reader can still use.
    ASSERT_EQ(coupons.size(), 1u) << "no coupon is given if the reader owns all its stories";
    EXPECT_EQ(Number(coupons.front(), "m_get_item_id"), 508);
}

TEST_F(EntitlementsTest, TheNumberOfRatingsAndLikesIncludesTheReadersOwn) {
    const auto find = [&](const char* list) { return Records(Get(API_REVIEW_SEARCH), list).front(); };
    const Json::Object review = find("latest_review_list");
    const int id = Number(review, "u_story_review_id");
    Get(API_REVIEW_LIKE, {{"u_story_review_id", id}});
    // Compares with the number read before, as the review already has likes of its own. The same
    // review must still be the first in the list.
    EXPECT_EQ(Number(find("latest_review_list"), "like_count"), Number(review, "like_count") + 1);

    const auto ratings = [&] {
        const Json::Object tables = In(Get(API_GET_MASTER_CHECK), "common_master_data");
        return Number(In(In(tables, "m_gstory"), "501"), "rc");
    };
    // Read before the rating is sent, because the story's number already includes ratings by
    // others.
    const int before = ratings();
    Get(API_STORY_RATING_REGIST, {{"gstory_id", 501}, {"rating_number", 5}});
    EXPECT_EQ(ratings(), before + 1);
}

TEST_F(EntitlementsTest, AReaderBornOnLeapDayHasABirthdayEachYear) {
    Change([](Sample::User& user) {
        StatePart(user, "profile") = {{"nickname", "澪"}, {"birthday", 20000229}};
    });
    EXPECT_FALSE(HasBirthdayCoupon("2027-02-27 09:00:00"));
    // 2027 has no 29 February, so the birthday falls on the 28th. In the leap year 2028 it is the
    // 29th again, and the 28th is still too early.
    EXPECT_TRUE(HasBirthdayCoupon("2027-02-28 09:00:00"));
    EXPECT_FALSE(HasBirthdayCoupon("2027-10-01 09:00:00"));
    EXPECT_FALSE(HasBirthdayCoupon("2028-02-28 09:00:00"));
    EXPECT_TRUE(HasBirthdayCoupon("2028-02-29 09:00:00"));
}

TEST_F(EntitlementsTest, ABirthdayCouponIsAvailableForAWeek) {
    Change([](Sample::User& user) {
        StatePart(user, "profile") = {{"nickname", "澪"}, {"birthday", 19961230}};
    });
    EXPECT_FALSE(HasBirthdayCoupon("2026-12-29 09:00:00"));
    // 30 December is the first day and 5 January the seventh and last. The coupon belongs to the
    // birthday of 2026 although it is given in 2027, so the birthday in December 2027 must bring
    // another.
    EXPECT_TRUE(HasBirthdayCoupon("2027-01-05 09:00:00"));
    EXPECT_FALSE(HasBirthdayCoupon("2027-01-06 09:00:00")) << "a birthday gives only one coupon";
    EXPECT_TRUE(HasBirthdayCoupon("2027-12-30 09:00:00"))
        << "the next birthday gives another coupon, even in the same year";
    // The week that began on 30 December 2028 ended on 5 January.
    EXPECT_FALSE(HasBirthdayCoupon("2029-01-07 09:00:00"));
}

// If screens changed the account each time, the server would write its file each time.
TEST_F(EntitlementsTest, OpeningScreensAgainDoesNotChangeTheAccount) {
    const auto look = [this] {
        Get(API_GET_HOME_RENWEAL, {{"user_install_type", 1}, {"player_type", 1}});
        Get(API_GET_HOME_USER_CHECK);
        Get(API_GET_BOOKSHELF, {{"offset", 0}});
        Get(API_STORY_DETAIL, {{"gstory_id", 101}, {"reward_chapter_appli_flag", 0}});
        Get(API_REVIEW_LIST, {{"m_gstory_id", 101}, {"sort_type", 0}, {"page", 1}});
        Get(API_GACHA_TOP, {{"m_gacha_series_id", 1}});
        Get(API_GET_VOTE_RANKING, {{"latest_update_date", ""}});
    };
    for (int i = 0; i < 2; ++i) look();  // the second time deletes the stored replies of the first
    const auto state = server_->GetUser(id_).state;
    // A screen that only looks for a part of the state must not leave an empty one behind, as that
    // would be a change to the account.
    for (const auto& [part, value] : state) EXPECT_NE(value, Json::Object()) << part;
    look();
    EXPECT_EQ(server_->GetUser(id_).state, state);
}

// Earlier versions of the server stored accounts without the time of their first call.
TEST_F(EntitlementsTest, AnAccountFromAnEarlierVersionIsNotTreatedAsNew) {
    const auto isForBeginners = [this] {
        const auto packs = Records(Get(API_GET_SHOP, {{"bonus_set_appli_flag", 0}}), "point_item");
        return std::ranges::any_of(packs,
                                   [](const auto& pack) { return pack.at("is_limited_item") == true; });
    };
    EXPECT_TRUE(isForBeginners());
    // This state has no first_call, which is what marks it as old, and it holds the points under
    // their former names.
    const Json::Tree earlier = Json::Parse(R"({
        "answers": [{"path": "/api/story_end_api.php", "sum": "8b4b", "answer": {"result": 1}}],
        "beginner_ticket": {}, "birthday_coupons": {}, "device": "Linux x86_64", "first_day": 20780,
        "last_visit": "2026-12-01", "points": {"free": 1250, "bought": 300}, "sale_since": 1795392000,
        "tickets_seen": {"504": "2026-11-23 09:43:16"}, "tutorials": {"0/9": 1}, "visits": {}})");
    Change([&](Sample::User& user) { user.state = boost::json::value_to<decltype(user.state)>(*earlier); });
    StartServerAgain();
    // The server has just been started again, so it has to be given the test's time.
    server_->SetNow(now_);
    EXPECT_FALSE(isForBeginners());
    Get(API_GET_COMMON_USER, {{"country_code", "JP"},
                              {"language_code", "ja"},
                              {"device_time", ""},
                              {"connection_type", 1},
                              {"push_notification_setting_flag", "1"}});
    // 1250 free points and 300 bought ones make 1550, so neither kind is lost when the old state
    // is read.
    EXPECT_EQ(Points(), 1550);
    EXPECT_EQ(server_->GetUser(id_).StatePartOrNull("first_day"), 20780)
        << "the first day stays stored for earlier versions of the server";
}

// The repeated reply has the reader's current data, not the data of the first reply.
TEST_F(EntitlementsTest, ARetriedPaymentIsNotChargedTwiceEvenAfterOtherCalls) {
    Get(API_GET_VOTE_TICKET_CHECK, {{"vote_id", 1}});
    const Json::Object order{{"vote_id", 1}, {"use_heart", 1}, {"get_ticket", 10}};
    const Json::Object bought = Get(API_USE_VOTE_TICKET_EXCHANGE, order);
    ASSERT_FALSE(bought.empty());
    for (const char* scenario : {"101", "102", "103"})
        Get(API_STORY_FAVORITE, {{"favorite_flag", "0"}, {"gstory_id", scenario}});
    Get(API_TITLE_FAVORITE, {{"favorite_flag", "0"}, {"title_id", "1"}});
    Get(API_STORY_RATING_REGIST, {{"gstory_id", 501}, {"rating_number", 5}});
    Get(API_GET_HOME_RENWEAL, {{"user_install_type", 1}, {"player_type", 1}});
    Get(API_GACHA_TOP, {{"m_gacha_series_id", 1}});
    Get(API_GACHA_PLAY, {{"m_gacha_series_id", 1},
                         {"free_gacha_appli_flag", 0},
                         {"gacha_type", 1},
                         {"play_number", 1},
                         {"coupon_m_get_item_id", 0},
                         {"coupon_number", 0},
                         {"coupon_discount", 0}});
    // Read after all the other calls, so nothing that they cost can be taken for a second payment
    // of the order.
    const int hearts = Hearts();
    // The reply to the order has to outlast a restart as well as the calls above.
    StartServerAgain();
    server_->SetNow(now_);
    // The last argument marks the call as a retry. It must get the count of the first reply and
    // cost nothing, while the same order without the mark is a new one and costs a heart.
    EXPECT_EQ(Get(API_USE_VOTE_TICKET_EXCHANGE, order, 1).at("after_count"), bought.at("after_count"));
    EXPECT_EQ(Hearts(), hearts);
    Get(API_USE_VOTE_TICKET_EXCHANGE, order);
    EXPECT_EQ(Hearts(), hearts - 1) << "a new order is paid again";
}

TEST_F(EntitlementsTest, ARetriedPaymentIsMadeIfTheFirstAttemptFailed) {
    Get(API_GET_VOTE_TICKET_CHECK, {{"vote_id", 1}});
    const Json::Object order{{"vote_id", 1}, {"use_heart", 1}, {"get_ticket", 10}};
    Get(API_USE_VOTE_TICKET_EXCHANGE, order);
    // Read after an order that was paid. The heart that is missing at the end is thus the price of
    // the second order, which is lost once and then sent again.
    const int hearts = Hearts();
    server_->LoseCall(API_USE_VOTE_TICKET_EXCHANGE);
    EXPECT_TRUE(Get(API_USE_VOTE_TICKET_EXCHANGE, order).empty());
    StartServerAgain();
    server_->SetNow(now_);
    // The retry must not get the reply to the first order, although both have the same fields:
    // that order was complete, and the lost one hasn't been paid.
    Get(API_USE_VOTE_TICKET_EXCHANGE, order, 1);
    EXPECT_EQ(Hearts(), hearts - 1);
}

TEST_F(EntitlementsTest, ARetryIsNotMistakenForAnEarlierIdenticalPayment) {
    Get(API_GET_VOTE_TICKET_CHECK, {{"vote_id", 1}});
    const Json::Object order{{"vote_id", 1}, {"use_heart", 1}, {"get_ticket", 10}};
    Get(API_USE_VOTE_TICKET_EXCHANGE, order);
    const int hearts = Hearts();
    Get(API_COMEBACK_BONUS_REGIST);
    Get(API_USE_VOTE_TICKET_EXCHANGE, order, 1);
    // The balance was read after the first order, so this heart is the price of the retry alone.
    EXPECT_EQ(Hearts(), hearts - 1) << "a retry is paid if the first attempt never arrived";
}

}  // namespace
