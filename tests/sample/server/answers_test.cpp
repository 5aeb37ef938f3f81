// Answers that cost hearts, bought one by one or all at once.
#include "tests/sample/server/reader_life.h"

namespace {

using namespace CairnConfig;

class PaidAnswersTest : public ReaderLife {
protected:
    static constexpr int kStory = 602, kFirst = 206021, kEnding = 206023;

    Json::Object Start() {
        EXPECT_TRUE(Begins(kFirst));
        return Get(API_STORY_START, {{"scenario_id", kFirst}});
    }
};

TEST_F(PaidAnswersTest, AnswersBoughtTogetherRaiseTheLoveScoreOnlyWhenChosen) {
    server_->Set("all_choices", kStory);
    Get(API_GET_MYPAGE);
    // Loading the page above has put the offer into userData_. Its own price is sent back with the
    // exchange, so the test doesn't depend on the amount.
    const Json::Object offer = In(userData_, "exchange_all_choice_info");
    Get(API_POST_EXCHANGE_ALL_CHOICE,
        {{"m_gstory_id", kStory}, {"all_choice_heart_number", offer.at("all_choice_heart_number")}});
    // Counted after the purchase, so that the comparison below shows that choosing owned answers
    // costs nothing more.
    const int hearts = Hearts();
    const Json::Object start = Start();
    EXPECT_EQ(Number(start, "scenario_choice_score"), 4) << "buying answers doesn't raise the affection";
    EXPECT_FALSE(start.contains("scenario_choice_tutorial"))
        << "no hearts are given for an answer that the reader owns";
    const auto questions = Records(start, "scenario_choice_list");
    EXPECT_EQ(Choose(kStory, kFirst, questions.front()), 2);
    EXPECT_EQ(Choose(kStory, kFirst, questions.front()), 2) << "each answer counts once";
    EXPECT_EQ(Choose(kStory, kFirst, questions.back()), 0);
    EXPECT_EQ(Hearts(), hearts);
    EXPECT_TRUE(Begins(kEnding));
}

TEST_F(PaidAnswersTest, TheOfferOfAllAnswersEndsWhenAChapterWithPaidAnswersIsRead) {
    // The rows are read in this order. The offer depends on the story: it is gone after 201021 in
    // story 102, but there again in story 101, where it outlasts 201011 and ends with 201012.
    constexpr struct {
        int story, scenario;
        bool isOffered;
    } kWay[] = {{112, 201121, true}, {102, 201021, false}, {101, 201011, true}, {101, 201012, false}};
    for (const auto& [story, scenario, isOffered] : kWay)
        EXPECT_EQ(In(EndOf(story, scenario), "common_user_data").contains("exchange_all_choice_info"),
                  isOffered)
            << scenario;
}

TEST_F(PaidAnswersTest, ANewReaderGetsEnoughHeartsForTheFirstPaidAnswer) {
    // Nothing was bought before, unlike in the first test, so the start of the chapter brings
    // hearts: exactly the price of the first answer to the first question.
    const Json::Object start = Start();
    const Json::Object answer =
        Records(Records(start, "scenario_choice_list").front(), "choice_list").front();
    EXPECT_EQ(Number(In(start, "scenario_choice_tutorial"), "add_heart_number"),
              Number(answer, "heart_number"));
}

}  // namespace
