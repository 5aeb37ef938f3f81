// The tickets of a vote, and its ranking.
#include "tests/sample/server/reader_life.h"

namespace {

using namespace CairnConfig;

// The two characters that get votes; the ranking tests expect kFirst to lead until kSecond is
// voted for.
constexpr int kFirst = 1, kSecond = 2;

class VotesTest : public ReaderLife {
protected:
    VotesTest() {
        Sleep();
        Home();
    }
    Json::Object Home() { return Get(API_GET_VOTE_HOME, {{"m_vote_id", 1}}); }
    // Returns the leader of the total ranking. front() needs a record, so the ranking must not be
    // empty when this is called.
    Json::Object First() {
        return Records(Get(API_GET_VOTE_RANKING, {{"latest_update_date", ""}}), "total_ranking").front();
    }
    // Selects the character and then spends tickets on it. The second request reuses the object of
    // the first with two more fields, so both name the same vote, character and group.
    void Vote(int chara, int group, int tickets) {
        Json::Object vote{{"vote_id", 1}, {"vote_chara_id", chara}, {"group_id", group}};
        Get(API_GET_VOTE_SELECT_NUMBER, vote);
        vote["use_ticket"] = tickets;
        vote["rate"] = 1;
        EXPECT_EQ(Number(Get(API_POST_VOTE_TICKET, vote), "vote_status"), 1);
    }
};

TEST_F(VotesTest, TicketsAreSoldOnlyWhileVotingIsOpen) {
    // The enumerators count up from 0, so the loop sets the statuses 0 to 5 on the server.
    enum { kEnded, kOpen, kOpenWithoutRanking, kOnlyRanking, kClosed, kNews };
    for (const int status : {kEnded, kOpen, kOpenWithoutRanking, kOnlyRanking, kClosed, kNews}) {
        server_->Set("vote_status", status);
        // Reads the balance from the server anew on each call, so the difference between two calls
        // is what was spent in between.
        const auto hearts = [this] {
            return BalanceOf(server_->GetUser(id_), Sample::Currency::Heart).Total();
        };
        const int before = hearts();
        Get(API_GET_VOTE_TICKET_CHECK, {{"vote_id", 1}});
        Get(API_USE_VOTE_TICKET_EXCHANGE, {{"vote_id", 1}, {"use_heart", 1}, {"get_ticket", 10}});
        // One heart is offered for ten tickets: with kOpen the balance falls by 1, with kClosed by
        // 0. The status is printed to tell which round failed.
        EXPECT_EQ(before - hearts(), status == kOpen || status == kOpenWithoutRanking ? 1 : 0) << status;
    }
}

TEST_F(VotesTest, ANewVoteStartsAfterTheRankingOfThePreviousVote) {
    enum { kOpen = 1, kOnlyRanking = 3 };
    const auto status = [this] { return Number(In(Home(), "vote_event"), "active_status"); };
    // These 15 tickets put kSecond in front. It leads while the ranking alone is shown, but kFirst
    // leads again once the next vote is open, so the votes don't carry over.
    Vote(kSecond, 0, 15);
    Sleep(24);
    EXPECT_EQ(status(), int{kOpen});
    Sleep();
    EXPECT_EQ(status(), int{kOnlyRanking});
    EXPECT_EQ(Number(First(), "m_vote_chara_id"), kSecond);
    Sleep(5);
    EXPECT_EQ(status(), int{kOpen});
    EXPECT_EQ(Number(First(), "m_vote_chara_id"), kFirst);
    EXPECT_EQ(Number(Home(), "total_ticket"), 5);
}

TEST_F(VotesTest, EveryTwoVotesInAGroupRankingAddOneToTheOverallRanking) {
    constexpr int kGroup = 1;
    const int before = Number(First(), "summary_total_count");
    // Five votes with one ticket each add 5 / 2 = 2, rounded down; the odd fifth vote adds
    // nothing.
    for (int ticket = 0; ticket < 5; ++ticket) Vote(kFirst, kGroup, 1);
    // The ranking changes at a full hour, so the votes don't show in it before the clock moves on.
    AdvanceClock(std::chrono::hours(1));
    EXPECT_EQ(Number(First(), "summary_total_count"), before + 2);
}

TEST_F(VotesTest, TheRankingIsUpdatedHourly) {
    const int votes = Number(First(), "summary_total_count");
    Vote(kSecond, 0, 20);
    EXPECT_EQ(Number(First(), "m_vote_chara_id"), kFirst);
    EXPECT_EQ(Number(Records(Home(), "recently_vote_info_list").front(), "current_rank"), 2);

    AdvanceClock(std::chrono::minutes(30));  // the next full hour, when the ranking changes
    EXPECT_EQ(Number(First(), "m_vote_chara_id"), kSecond);
    EXPECT_GT(Number(First(), "summary_total_count"), votes);
    EXPECT_EQ(Number(First(), "previous_rank"), 2);
    EXPECT_EQ(Number(Records(Home(), "recently_vote_info_list").front(), "current_rank"), 1);
    // No votes are cast in this hour. The leader was already first at the last update, so its
    // previous rank goes from 2 to 1.
    AdvanceClock(std::chrono::hours(1));
    EXPECT_EQ(Number(First(), "previous_rank"), 1);
}

}  // namespace
