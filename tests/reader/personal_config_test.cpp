/*
 * Checks how server replies turn into the fields of a config, and how these turn into a log text
 * and a hash. Read() parses one reply into a new config; some tests then parse more replies into
 * it or merge another config, which shows what is kept and what is reset. Prices of answers come
 * in separately through SetSelectPay and are looked up by sheet, then by answer number. One flag
 * reaches beyond the config and changes the shared User().
 */
#include "reader/options/personal_config.h"

#include <gmock/gmock.h>

#include "state/user/user_dao.h"
#include "tests/support/run.h"

namespace {

using testing::ElementsAre, testing::EndsWith, testing::HasSubstr;
using Tribool = PersonalConfig::Tribool;

class PersonalConfigTest : public Run {};

PersonalConfig Read(std::string_view json) {
    PersonalConfig config;
    config.ScriptEngine::Config::Parse(json);
    return config;
}

TEST_F(PersonalConfigTest, ReadsServerReplies) {
    // Numbers and texts are interchangeable: 12 is read both as "12" and as 12, and "7" in the
    // list as 7. A flag of 2 is neither yes nor no and gives NONE. A score that isn't a number
    // gives 0, which differs from NO_SCORE for a missing one.
    PersonalConfig config =
        Read(R"({"kmop_uid": "u1", "gstory_type_id": 12, "next_script_id": 77, "clear_flag": "1",
        "free_play_end_flag": 2, "recommend_count": 3, "score": "many", "score_base_list": [3, "7"]})");
    EXPECT_EQ(config.KmopUid, "u1");
    EXPECT_EQ(config.GstoryTypeId, "12");
    EXPECT_EQ(config.GstoryId, 12);
    EXPECT_EQ(config.NextScriptId, "77");
    EXPECT_EQ(config.IsClear, Tribool::TRUE);
    EXPECT_EQ(config.IsFreePlayEnd, Tribool::NONE);
    EXPECT_EQ(config.Score, 0);
    EXPECT_EQ(config.BranchScore, 9);
    EXPECT_THAT(config.ScoreBaseList, ElementsAre(3, 7));
    // The new list replaces [3, 7] rather than adding to it. The reply after it has no list, and
    // gives the flag as a boolean.
    config.ScriptEngine::Config::Parse(R"({"score_base_list": [5]})");
    config.ScriptEngine::Config::Parse(R"({"clear_flag": true})");
    EXPECT_THAT(config.ScoreBaseList, ElementsAre(5)) << "a reply without scores keeps the previous ones";
    EXPECT_EQ(config.IsClear, Tribool::TRUE);  // kept, like the next script's id
    EXPECT_EQ(config.NextScriptId, "77");
    EXPECT_EQ(config.RecommendCount, 0);  // numbers that the last reply omits are reset
    EXPECT_EQ(config.Score, PersonalConfig::NO_SCORE);
}

TEST_F(PersonalConfigTest, ToStringListsTheFieldsForTheLog) {
    const std::string text =
        Read(R"({"gstory_type_id": 12, "next_script_id": 77, "clear_flag": 1, "score": 5, "chapter_no": 3})")
            .ToString();
    // The match includes tabs, spaces and line breaks. Missing texts stay empty, and missing flags
    // are written as NONE.
    EXPECT_THAT(text, HasSubstr("\tnext_type=, next_script=77, next_scenario=\n"
                                "\tclear=TRUE, free_play_end=NONE, play_end=NONE, complete_end=NONE\n"
                                "\tbgm=NONE, score=5/9, scorelist=\n"));
    EXPECT_THAT(text,
                EndsWith("\tnext_chapterId = 0, gstoryId=12, mScenarioId=0\n, gstoryName=\tchapter_no=3"));
}

TEST_F(PersonalConfigTest, ToHashOmitsFieldsThatTheServerDidNotSend) {
    // Values keep the type in which they were sent, such as the text "77", the number 5 and the
    // list; gstory_type_id is the exception and becomes text.
    const char* const json =
        R"({"gstory_type_id":12,"next_script_id":"77","clear_flag":"0","title_id":5,"score_base_list":[3]})";
    const auto map = Read(json).ToHash();
    EXPECT_EQ(map.at("gstory_type_id"), "12");
    for (const char* key : {"next_script_id", "clear_flag", "title_id", "score_base_list"})
        EXPECT_EQ(map.at(key), boost::json::parse(json).at(key)) << key;
    EXPECT_FALSE(map.contains("scenario_play_end_flag"));
}

TEST_F(PersonalConfigTest, MergesAnotherConfig) {
    PersonalConfig config = Read(R"({"next_script_id": "1", "recommend_count": 4, "score": 50})");
    // The merged config has neither a count nor a score. The count of 4 survives this, but the
    // score of 50 is overwritten with NO_SCORE.
    config.Merge(Read(R"({"next_gstory_type_id": "2", "scenario_play_end_flag": 0})"));
    EXPECT_EQ(config.RecommendCount, 4);
    EXPECT_EQ(config.Score, PersonalConfig::NO_SCORE);
    EXPECT_TRUE(config.IsNextParametersValid());
    EXPECT_FALSE(config.IsGoingToFinish());
    config.ClearScenario();
    EXPECT_FALSE(config.IsNextParametersValid());
    config.Merge(Read(R"({"scenario_play_end_flag": 1})"));
    EXPECT_TRUE(config.IsGoingToFinish());
}

TEST_F(PersonalConfigTest, UpdatesWhetherTheReaderIsAPayingUser) {
    EXPECT_FALSE(User().isPaying);
    // The config is thrown away; parsing alone changes the user.
    Read(R"({"payment_user_flag": 1})");
    EXPECT_TRUE(User().isPaying);
}

TEST_F(PersonalConfigTest, ReadsThePricesOfChoices) {
    PersonalConfig config;
    // The 7 is not an object and is skipped. The second entry for sheet 5 is empty and must not
    // hide the first one.
    config.SetSelectPay(boost::json::parse(R"({"scenario_choice_score_flag": 0, "scenario_choice_list": [7,
        {"sheet_id": 5, "choice_list": [{"choice_answer": 1, "heart_number": "3", "is_exchange": 1},
                                        {"choice_answer": 3, "heart_number": 2, "is_exchange": 2}]},
        {"sheet_id": 5, "choice_list": []}]})")
                            .as_object());
    const auto* selector = config.GetChoiceData(5);
    ASSERT_TRUE(selector);
    EXPECT_EQ(config.GetChoiceData(4), nullptr);
    EXPECT_EQ(selector->GetChoice(2), nullptr);
    const auto &first = *selector->GetChoice(1), &third = *selector->GetChoice(3);
    EXPECT_EQ(first.heart_number, 3);
    EXPECT_EQ(first.is_exchange, SelectPayData::E_ExChangedFlg::exchanged);
    EXPECT_EQ(third.is_exchange, SelectPayData::E_ExChangedFlg::not_exchanged);
    // A missing sale price is -1, because 0 is a real sale price.
    EXPECT_EQ(third.after_sale_heart_number, -1);
    // A score flag of 0 still reads as true, while the missing tutorial flag reads as false.
    EXPECT_TRUE(config.SelectPay->scenario_choice_score_flag);
    EXPECT_FALSE(config.SelectPay->scenario_choice_tutorial);
    // An empty object removes the earlier prices, and lookups then return null.
    config.SetSelectPay({});
    EXPECT_FALSE(config.IsSelectPayExist);
    EXPECT_EQ(config.GetChoiceData(5), nullptr);
}

}  // namespace
