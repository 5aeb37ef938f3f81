#include "core/storage/session_data.h"

#include "tests/support/run.h"

namespace {

using enum SessionDataKey;
using SessionDataTest = Run;

enum class Tab { First, Second };

TEST_F(SessionDataTest, GivesBackWhatWasStored) {
    SessionData::Set(SHOP_POPUP_TAB, Tab::Second);
    SessionData::Set(WEBVIEW_URL, "page");
    SessionData::Set(SCORE_BASE_LIST, std::vector{3, 1, 2});
    EXPECT_EQ(SessionData::Get<Tab>(SHOP_POPUP_TAB), Tab::Second);
    EXPECT_EQ(SessionData::Get<std::string>(WEBVIEW_URL), "page");
    EXPECT_EQ(SessionData::Get<std::vector<int>>(SCORE_BASE_LIST), (std::vector{3, 1, 2}));
}

TEST_F(SessionDataTest, GivesTheDefaultForWhatIsNotThere) {
    EXPECT_EQ(SessionData::Get<int>(VOTE_ID), 0);
    EXPECT_EQ(SessionData::Get(VOTE_ID, -1), -1);
    SessionData::Set(VOTE_ID, 5);
    SessionData::Delete(VOTE_ID);
    SessionData::Delete(VOTE_ID);
    EXPECT_EQ(SessionData::Get(VOTE_ID, -1), -1);
}

TEST_F(SessionDataTest, SaysWhenTheTypeIsAnother) {
    SessionData::Set(SCRIPT_ID, std::int64_t{7});
    EXPECT_EQ(SessionData::Get(SCRIPT_ID, -1), -1);
    SessionData::Set(HOME_RENEWAL, 1);
    EXPECT_FALSE(SessionData::Get<bool>(HOME_RENEWAL));
    EXPECT_EQ(TakeComplaints(), (std::vector<std::string>{
                                    "【SessionData】保持データと要求データの型が異なります：SCRIPT_ID",
                                    "【SessionData】保持データと要求データの型が異なります：HOME_RENEWAL"}));
}

TEST_F(SessionDataTest, ForgetsTheStoryBeforeANewOneBegins) {
    SessionData::Set(STORY_GSTORY_ID, 12);
    SessionData::Set(SCORE, 40);
    SessionData::Set(TITLE_ID, 3);
    SessionData::ScenarioSessionDataClear();
    EXPECT_EQ(SessionData::Get(STORY_GSTORY_ID, -1), -1);
    EXPECT_EQ(SessionData::Get<int>(SCORE), -2147483648);
    EXPECT_EQ(SessionData::Get<int>(BRANCH_SCORE), 9);
    EXPECT_EQ(SessionData::Get(CHAPTER_ID, -1), 0);
    EXPECT_EQ(SessionData::Get(NEXT_CHAPTER_ID, -1), 0);
    EXPECT_EQ(SessionData::Get<int>(TITLE_ID), 3);
}

}  // namespace
