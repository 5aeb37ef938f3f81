// Tests the rating and the comment for the story that was read.

#include "interfaces/story_end.h"
#include "platform/files/assets.h"
#include "shared/story/star_row.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/master/function_dao.h"
#include "storyflow/texts.h"
#include "tests/support/story_run.h"

namespace {

using namespace SessionDataKey;

// Drives the popups at the end of a story with taps and typed text, then checks the scene that
// follows and the rating sent to the test server. The constructor prepares the window, the session
// and a reader whose state has an entry for what was read. Finish then opens the popups, and a
// comment needs Write before Post, because Post confirms the editor that Write has filled. Without
// a tap on a star, the tests expect a rating of 5.
class RatingTest : public StoryRun {
protected:
    RatingTest() {
        Assets::AddFolder(SourceFolder() / "tests/storyflow/assets");
        Window::OpenInMemory({800, 450});
        SessionData::Delete(SCENE_NAME);
        SessionData::Set(GSTORY_ID, kStory);
        ChangeReader([](Sample::User& user) { user.state["read"] = Json::Object{{"201013", 1}}; });
    }
    // Replaces only the offers, so a nextGstoryId set before this call is kept for the scene that
    // opens here. A failed ASSERT_TRUE leaves this helper but not the test that called it.
    static void Finish(std::vector<StoryOffer> offers = {StoryOffer::StoryRating}) {
        SessionData::Edit(STORY_END).offers = std::move(offers);
        Go(SceneName::ClearPopupScene);
        ASSERT_TRUE(Sees(Message::ReviewMessage));
        Wait(2);
    }
    static void Write() {
        ASSERT_TRUE(Sees("おすすめコメントを書く"));
        Wait(1);
        const Object& editor = *Popup("StoryReviewEditWidePopup");
        Type(*editor.Child("TitleInput"), "窓のむこう");
        Type(*editor.Child("CommentInput/Area"), "最後の駅まで、あっという間でした。");
    }
    static void Post() {
        TapText("投稿");
        ASSERT_TRUE(Sees("この内容で投稿しますか？"));
        TapText("投稿する");
        ASSERT_TRUE(Sees("完了しました"));
        TapText("はい");
    }
};

TEST_F(RatingTest, AFailedRatingCanBeSentAgain) {
    Finish();
    // The rating starts at 5, so a tap on the fifth star is expected to take one away and send 4.
    // A tap on the third sends 3, as the next test shows.
    Tap(*Object::Find("ReviewPopup")->Child("Rating/Stars/5"));
    server_->Refuse(CairnConfig::API_STORY_RATING_REGIST, 500, "いまはできません。");
    TapText(Message::ReviewCloseButton);
    ASSERT_TRUE(Sees("いまはできません"));
    // The error popup has to go before the same button is tapped again, this time with a
    // successful reply.
    CommonPopupManager::ClosePopup();
    server_->SetFault(CairnConfig::API_STORY_RATING_REGIST, 200,
                      R"({"result": true, "data": {"rating_status": 1}})");
    TapText(Message::ReviewCloseButton);
    ASSERT_TRUE(Sees(Message::RatingMessage));
    EXPECT_EQ(LastCall(CairnConfig::API_STORY_RATING_REGIST).at("rating_number"), 4);
    TapText(Message::Yes);
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
}

TEST_F(RatingTest, ACommentIncludesTheRating) {
    Finish();
    Tap(*Object::Find("ReviewPopup")->Child("Rating/Stars/3"));
    TapText(Message::ReviewWriteButton);
    Write();
    TapText("コメント利用規約");
    ASSERT_TRUE(Sees("みんなが気持ちよく読めるように"));
    Wait(1);
    CommonPopupManager::ClosePopup();
    TapIn("StoryReviewEditWidePopup", "SpoilButton");
    Post();
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_EQ(LastCall(CairnConfig::API_REVIEW_REGIST).at("rating_number"), 3);
    // The rating travels inside the comment's request, so no separate one may be sent.
    EXPECT_TRUE(server_->Calls(CairnConfig::API_STORY_RATING_REGIST).empty());
}

TEST_F(RatingTest, TheNextStoryPanelShowsTheStarsGivenInAComment) {
    SessionData::Edit(STORY_END).nextGstoryId = kLetters;
    Finish({StoryOffer::StoryRating, StoryOffer::NextStory});
    const Object& panel = *Object::Find("NextStoryPopup");
    Tap(*panel.Child("RecommendButton"));
    Write();
    TapIn("StoryReviewEditWidePopup", "Stars/2");
    Post();
    // The panel stays open beneath the editor, so its reference is used again here. The disabled
    // button is awaited before the stars are read.
    EXPECT_TRUE(WaitUntil([&panel] { return !panel.Child("RecommendButton")->Get<Button>()->IsEnabled(); }));
    EXPECT_EQ(panel.Child("Stars")->Get<StarRow>()->Rating(), 2);
}

TEST_F(RatingTest, TheNextStoryOpensWithoutWaitingForTheRating) {
    SessionData::Edit(STORY_END).nextGstoryId = kLetters;
    Finish({StoryOffer::StoryRating, StoryOffer::NextStory});
    // Even a failed rating must not keep PlayScene from opening.
    server_->SetFault(CairnConfig::API_STORY_RATING_REGIST, Sample::Fault::InternalError);
    Tap(*Object::Find("NextStoryPopup")->Child("ReadButton"));
    EXPECT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(LastCall(CairnConfig::API_STORY_RATING_REGIST).at("rating_number"), 5);
}

TEST_F(RatingTest, OnlyStarsAreShownIfCommentsAreDisabled) {
    MFunctionLDto reviews;
    // This row turns comments off, and it has to be in place before Finish opens the popup.
    reviews.functionLId = FunctionDao::FUNCTION_L_REVIEW;
    FunctionDao::Singleton().SetFunctionLData({reviews});
    Finish();
    TapText(Message::OK);
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_EQ(LastCall(CairnConfig::API_STORY_RATING_REGIST).at("rating_number"), 5);
}

}  // namespace
