// What a vote sells, and whom its ranking shows.
#include "tests/sample/server/reader_life.h"

namespace {

using namespace CairnConfig;

class VotesTest : public ReaderLife {
protected:
    VotesTest() {
        Sleep();
        Home();
    }
    Json::Object Home() { return Get(API_GET_VOTE_HOME, {{"m_vote_id", 1}}); }
    Json::Object First() {
        return Records(Get(API_GET_VOTE_RANKING, {{"latest_update_date", ""}}), "total_ranking").front();
    }
};

TEST_F(VotesTest, TicketsAreSoldWhileTheyAreGoodForSomething) {
    enum { kEnded, kOpen, kOpenWithoutRanking, kOnlyRanking, kClosed, kNews };
    for (const int status : {kEnded, kOpen, kOpenWithoutRanking, kOnlyRanking, kClosed, kNews}) {
        server_->Set("vote_status", status);
        const auto hearts = [this] {
            return BalanceOf(server_->GetUser(id_), Sample::Currency::Heart).Total();
        };
        const int before = hearts();
        Get(API_GET_VOTE_TICKET_CHECK, {{"vote_id", 1}});
        Get(API_USE_VOTE_TICKET_EXCHANGE, {{"vote_id", 1}, {"use_heart", 1}, {"get_ticket", 10}});
        EXPECT_EQ(before - hearts(), status == kOpen || status == kOpenWithoutRanking ? 1 : 0) << status;
    }
}

TEST_F(VotesTest, TheRankingIsThatOfTheLastFullHour) {
    constexpr int kFirst = 1, kSecond = 2;
    const Json::Object choice{{"vote_id", 1}, {"vote_chara_id", kSecond}, {"group_id", 0}};
    const int votes = Number(First(), "summary_total_count");
    Get(API_GET_VOTE_SELECT_NUMBER, choice);
    Json::Object vote = choice;
    vote["use_ticket"] = 20;
    vote["rate"] = 1;
    EXPECT_EQ(Number(Get(API_POST_VOTE_TICKET, vote), "vote_status"), 1);
    EXPECT_EQ(Number(First(), "m_vote_chara_id"), kFirst);
    EXPECT_EQ(Number(Records(Home(), "recently_vote_info_list").front(), "current_rank"), 2);

    Pass(std::chrono::minutes(30));  // it is eight
    EXPECT_EQ(Number(First(), "m_vote_chara_id"), kSecond);
    EXPECT_GT(Number(First(), "summary_total_count"), votes);
    EXPECT_EQ(Number(First(), "previous_rank"), 2);
    EXPECT_EQ(Number(Records(Home(), "recently_vote_info_list").front(), "current_rank"), 1);
    Pass(std::chrono::hours(1));
    EXPECT_EQ(Number(First(), "previous_rank"), 1);
}

}  // namespace
