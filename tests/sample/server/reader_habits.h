// Things that a reader does now and then: voting, giving stories to friends, using tickets and buying
// answers. Each function checks that the server does what it has announced.
#pragma once

#include "sample/server/calls/gift_box.h"
#include "tests/sample/server/reader_life.h"

class ReaderHabits : public ReaderLife {
protected:
    ReaderHabits() : friend_(server_->AddUser().id) {}

    std::string Today() const { return fmt::format("day {}", day_); }
    std::vector<Json::Object> ChaptersOf(int story) {
        return Records(
            Get(CairnConfig::API_STORY_DETAIL, {{"gstory_id", story}, {"reward_chapter_appli_flag", 0}}),
            "chapter_info");
    }

    // Buys more tickets for one heart, and votes with all tickets. Does nothing if the vote is closed, or if
    // the reader has no hearts.
    void Vote() {
        using namespace CairnConfig;
        constexpr int kVote = 1, kWhom = 5;
        const Json::Object home = Get(API_GET_VOTE_HOME, {{"m_vote_id", kVote}});
        if (Number(In(home, "vote_event"), "active_status") != 1) return;
        const int tickets = Number(home, "total_ticket");
        const int rate = Number(Get(API_GET_VOTE_TICKET_CHECK, {{"vote_id", kVote}}), "exchange_ratio");
        const int hearts = Hearts();
        if (hearts < 1) return;
        const Json::Object more =
            Get(API_USE_VOTE_TICKET_EXCHANGE, {{"vote_id", kVote}, {"use_heart", 1}, {"get_ticket", rate}});
        EXPECT_EQ(Number(more, "after_count"), tickets + rate) << Today();
        EXPECT_EQ(Hearts(), hearts - 1) << Today();
        const auto votes = [this] {
            const Json::Object ranking = Get(API_GET_VOTE_RANKING, {{"latest_update_date", ""}});
            for (const Json::Object& each : Records(ranking, "total_ranking"))
                if (Number(each, "m_vote_chara_id") == kWhom) return Number(each, "summary_total_count");
            return 0;
        };
        Json::Object vote{{"vote_id", kVote}, {"vote_chara_id", kWhom}, {"group_id", 0}};
        vote["rate"] = Number(Get(API_GET_VOTE_SELECT_NUMBER, vote), "fever_odds");
        vote["use_ticket"] = tickets + rate;
        EXPECT_EQ(Number(Get(API_POST_VOTE_TICKET, vote), "vote_status"), 1) << Today();
        EXPECT_EQ(Number(Get(API_GET_VOTE_TICKET_NUMBER, {{"vote_id", kVote}}), "ticket_count"), 0);
        const int counted = votes() + tickets + rate;
        Promise(day_ + 1, "the ranking includes the reader's votes",
                [votes, counted] { return votes() == counted; });
    }

    // Gives a story to a friend. A second time, this must be refused and cost nothing.
    void Give(int story) {
        using namespace CairnConfig;
        const int item = Number(Get(API_GET_EXCHANGE_ITEM_ID, {{"m_gstory_id", story}}), "m_gstory_id");
        const int price =
            Number(Get(API_GET_GIFT_USER_INFO, {{"receive_user_id", friend_}, {"exchange_item_id", item}}),
                   "exchange_point");
        for (const bool isFirst : {true, false}) {
            const int points = Points();
            ASSERT_GE(points, price) << Today();
            const Json::Object given =
                Get(API_POST_GIFT, {{"receive_user_id", friend_}, {"m_exchange_item_id", item}});
            EXPECT_EQ(Number(given, "exchange_result"), isFirst ? 1 : 0) << Today();
            EXPECT_EQ(Points(), points - (isFirst ? price : 0)) << Today();
        }
        EXPECT_TRUE(Sample::IsInGiftBox(server_->GetUser(friend_), story, now_)) << Today();
    }

    // Takes one of the stories that the reader's plan includes.
    void TakeStory(int story) {
        const int tickets = Number(userData_, "member_story_ticket");
        const Json::Object taken = Get(CairnConfig::API_POST_TICKET_USE,
                                       {{"m_gstory_id", story}, {"push_notification_setting_flag", "1"}});
        EXPECT_EQ(Number(taken, "status"), 0) << Today();
        EXPECT_EQ(Number(userData_, "member_story_ticket"), tickets - 1) << Today();
        EXPECT_TRUE(Owns(story)) << Today();
    }

    // Checks that a ticket opens all chapters of a story, and that they are locked again when the ticket has
    // ended. `use` uses the ticket, `time` is how long it lasts.
    void ReadByTicket(int story, const std::function<void()>& use, std::chrono::hours time) {
        const auto open = [&] {
            std::vector<bool> open;
            for (const Json::Object& chapter : ChaptersOf(story))
                open.push_back(Begins(Number(chapter, "scenario_id")));
            return open;
        };
        const std::vector<bool> before = open();
        EXPECT_THAT(before, testing::Contains(false))
            << Today() << ": some chapters are locked before the ticket is used";
        use();
        EXPECT_THAT(open(), testing::Each(true)) << Today();
        AdvanceClock(time);
        EXPECT_EQ(open(), before) << Today() << ": the chapters are locked again after the ticket has ended";
    }

    // Buys all answers of the offered story at once, and checks that choosing some of them opens its special
    // ending.
    void BuyAllAnswers() {
        const Json::Object offer = In(userData_, "exchange_all_choice_info");
        const int story = Number(offer, "m_gstory_id"), price = Number(offer, "all_choice_heart_number");
        ASSERT_GT(price, 0) << Today();
        const int hearts = Hearts();
        Get(CairnConfig::API_POST_EXCHANGE_ALL_CHOICE,
            {{"m_gstory_id", story}, {"all_choice_heart_number", price}});
        EXPECT_EQ(Hearts(), hearts - price) << Today();
        for (const Json::Object& chapter : ChaptersOf(story)) {
            const int scenario = Number(chapter, "scenario_id");
            EXPECT_TRUE(Begins(scenario)) << Today() << ": " << Text(chapter, "chapter_name");
            const Json::Object start = Get(CairnConfig::API_STORY_START, {{"scenario_id", scenario}});
            for (const Json::Object& question : Records(start, "scenario_choice_list"))
                Choose(story, scenario, question);
            Read(story, scenario);
        }
        EXPECT_EQ(Hearts(), hearts - price)
            << Today() << ": answers that were bought together cost nothing more";
    }

private:
    std::string friend_;
};
