/*
 * Follows a comment from the editor to the server: writing, checking, posting, editing and
 * reporting. The editor hands its text to a second popup, which asks the server to check it and
 * enables its send button only if the text passes. After a post the list of comments opens again,
 * and the editor then starts from the saved comment. The helpers reach the editor, that second
 * popup and the number of posts.
 */
#include <gmock/gmock.h>

#include "review/edit/story_review_edit_popup.h"
#include "shared/story/star_row.h"
#include "shell/popups/prefab_paths.h"
#include "tests/review/review_run.h"

using testing::Contains;
using testing::SizeIs;

namespace {

class ReviewEditTest : public ReviewRun {
protected:
    // Marks the story as finished.
    void Finish(int lastScenario = 201013) {
        ChangeReader([lastScenario](Sample::User& user) {
            // Replaces the whole record of chapters read, so the given chapter is the only one
            // left.
            user.state["read"] = Json::Object{{std::to_string(lastScenario), 1}};
        });
    }
    static Object& Editor() { return *Popup("StoryReviewEditPopup"); }
    // Needs an open list of comments and a reader who has finished the story; otherwise the button
    // is disabled.
    static void Write() {
        Tap(*Sheet().Child("Header/ReviewButton"));
        ASSERT_TRUE(Sees("おすすめコメントを書く"));
        Wait(1);
    }
    // The same popup serves for posts, reports and the rules, so these helpers work for both posts
    // and reports.
    static const Object& OfCheck(std::string_view part) {
        return *Popup("StoryReviewCheckPopup")->Child("Check")->Child(part);
    }
    static std::string Note() { return OfCheck("Note").Get<Label>()->Text(); }
    static bool MaySend() { return OfCheck("RegistButton").Get<Button>()->IsEnabled(); }
    // Counts attempts, including those that the server refused.
    std::size_t Sent() const { return CountCalls(CairnConfig::API_REVIEW_REGIST); }
};

TEST_F(ReviewEditTest, OnlyReadersWhoFinishedTheStoryCanComment) {
    Open();
    const Button& write = *Sheet().Child("Header/ReviewButton")->Get<Button>();
    EXPECT_FALSE(write.IsEnabled());
    Finish();
    // Changing the order loads the list again, and with it the news that the reader has finished
    // the story. Until then the button stays disabled.
    TapText("新着順");
    EXPECT_TRUE(WaitUntil([&] { return write.IsEnabled(); }));
}

TEST_F(ReviewEditTest, ShowsTheRatingGivenAfterTheStory) {
    Finish();
    // The rating is saved before the comments open, and the editor must take it over as its first
    // value.
    EXPECT_TRUE(Result(CommonWebRequest::Api(CairnConfig::API_STORY_RATING_REGIST,
                                             {{"gstory_id", kStory}, {"rating_number", 3}})));
    Open();
    Write();
    EXPECT_EQ(Editor().Child("Stars")->Get<StarRow>()->Rating(), 3);
}

TEST_F(ReviewEditTest, TheStorysPictureLoadsInBothOrientations) {
    for (const auto& [path, size] :
         {std::tuple(CairnConfig::POPUP_STORY_REVIEW_EDIT, PixelSize{480, 854}),
          std::tuple(CairnConfig::POPUP_STORY_REVIEW_EDIT_WIDE, PixelSize{800, 450})}) {
        Window::OpenInMemory(size);
        // The design size follows the window, so each layout is shown in its own orientation.
        Root()->Get<UIRoot>()->SetDesignSize({size.width, size.height});
        const Object& editor = *CommonPopupManager::ShowPopup(path);
        editor.Get<StoryReviewEditPopup>()->ShowPopup(kStory, 4, {});
        const Texture& picture = *editor.Child("Texture")->Get<Texture>();
        EXPECT_TRUE(WaitUntil([&] { return picture.GetPicture() != nullptr; })) << path;
        Wait(1);
    }
}

TEST_F(ReviewEditTest, APostedCommentCanBeEdited) {
    Finish();
    Open();
    Write();
    const Button& post = *Editor().Child("EditButton")->Get<Button>();
    EXPECT_FALSE(post.IsEnabled()) << "the text is still empty";
    Type(*Editor().Child("TitleInput"), "灯りの消しかた");
    Type(*Editor().Child("CommentInput/Area"), "バカみたいに泣きました。");
    // 12 letters: six in バカみたいに, five in 泣きました, and the full stop. Counted in bytes it would be
    // 36.
    EXPECT_TRUE(Sees("12/1000字"));
    Tap(*Editor().Child("Stars/4"));
    Tap(*Editor().Child("SpoilButton"));
    TapText("投稿");
    ASSERT_TRUE(Sees("不適切な言葉"));
    Wait(1);
    EXPECT_FALSE(MaySend());
    TapText("キャンセル");

    Type(*Editor().Child("CommentInput/Area"), "子どもみたいに泣きました。");
    TapText("投稿");
    ASSERT_TRUE(Sees("投稿する"));
    // Refuses a single call: the second attempt below goes through without any change to the
    // server.
    server_->Refuse(CairnConfig::API_REVIEW_REGIST, 500, "いまはできません。");
    TapText("投稿する");
    ASSERT_TRUE(Sees("いまはできません"));
    CommonPopupManager::ClosePopup();
    Wait(1);
    EXPECT_TRUE(MaySend()) << "the text can be sent again after a failure";
    TapText("投稿する");
    ASSERT_TRUE(Sees("完了しました"));
    TapText("はい");
    ASSERT_TRUE(Shows("五分だけ、遅く帰りたくなる")) << "the list opens again";
    // One refused attempt and one successful one.
    EXPECT_EQ(Sent(), 2U);
    // Puts the new comment first, where Entry(0) finds it.
    TapText("新着順");
    ASSERT_TRUE(Shows("灯りの消しかた"));
    Wait(1);
    EXPECT_EQ(Entry(0).Get<ReviewEntry>()->Review().ratingNumber, 4);
    EXPECT_EQ(Entry(0).Get<ReviewEntry>()->Review().spoilFlag, 1);

    Write();
    EXPECT_EQ(Editor().Child("CommentInput/Area")->Get<InputField>()->Text(), "子どもみたいに泣きました。");
    // Tapped once, before the loop. The second round opens a new editor and must still send 1, so
    // the flag has to come back from the saved comment; a further tap would switch it off.
    Tap(*Editor().Child("PrivateButton"));
    for (const char* edition : {"first", "second"}) {
        TapText("投稿");
        TapText("投稿する");
        ASSERT_TRUE(Sees("完了しました"));
        const Json::Object sent = LastCall(CairnConfig::API_REVIEW_REGIST);
        EXPECT_EQ(sent.at("private_flag"), 1) << edition;
        TapText("はい");
        ASSERT_TRUE(Shows("五分だけ、遅く帰りたくなる"));
        Wait(1);
        Write();
    }
}

TEST_F(ReviewEditTest, TappingTheLastFilledStarLowersTheRatingByOne) {
    Finish();
    Open();
    Write();
    auto& editor = *Editor().Get<StoryReviewEditPopup>();
    Type(*Editor().Child("TitleInput"), "a");
    Type(*Editor().Child("CommentInput/Area"), "b");
    // By the rule in the test's name, the taps give the ratings 3, 2, 1, 0 and 1. If a tap simply
    // set the rating, the result would also be 1, but after 3, 3, 2, 1.
    for (const int star : {3, 3, 2, 1, 1}) Editor().Child("Stars")->Get<StarRow>()->OnTapStar(star);
    editor.OnTapEdit();
    // The check is called in the background, and LastCall needs a call to read.
    ASSERT_TRUE(WaitUntil([this] { return !server_->Calls(CairnConfig::API_REVIEW_CHECK).empty(); }));
    EXPECT_EQ(LastCall(CairnConfig::API_REVIEW_CHECK).at("rating_number"), 1);
}

TEST_F(ReviewEditTest, OnlyTextsThatTheServerAcceptsCanBePosted) {
    struct Case {
        int result;
        const char* note;
    };
    constexpr char kFailed[] = "内容を確認できませんでした。\nしばらくしてから、もう一度お試し下さい。";
    Finish();
    Open();
    // Result 1 lets the text pass, so its note is about the private flag. Results 2 and 4 name
    // what is wrong, and 9, which has no text of its own, gets the general message.
    for (const auto& [result, note] : {Case{1, "この内容は非公開に設定されています"},
                                       Case{2, "コメントタイトル、内容が記載されていません"},
                                       Case{4, "コメント内容に個人情報が含まれています"}, Case{9, kFailed}}) {
        SCOPED_TRACE(result);
        server_->SetFault(CairnConfig::API_REVIEW_CHECK, 200,
                          Sample::Wire::Success({{"result_code", result}, {"review_policy", nullptr}}));
        // Opened without the editor, because the editor wouldn't let some of these results come
        // about with so short a text.
        StoryReviewCheckPopup::ShowPopup(
            {.gstoryId = kStory, .reviewTitle = "a", .reviewComment = "b", .isPrivate = true}, {});
        ASSERT_TRUE(Sees("この内容で投稿しますか？"));
        EXPECT_EQ(Note(), note);
        EXPECT_EQ(MaySend(), result == 1);
        EXPECT_EQ(OfCheck("Marks/Private").Position().x, 0) << "this is the only mark";
        CommonPopupManager::ClosePopup();
        Wait(2);
    }
}

TEST_F(ReviewEditTest, ACommentCanBeReportedOnlyWithAReason) {
    Open();
    TapText("コメントを通報");
    ASSERT_TRUE(Sees("おすすめコメントの通報"));
    EXPECT_TRUE(Sees("投稿者名"));
    EXPECT_TRUE(Sees("コメント内容"));
    TapText("通報");
    ASSERT_TRUE(Sees("通報理由が選択されていません"));
    // The popup opens even without a reason, but says what is missing and can't send.
    EXPECT_FALSE(MaySend());
    TapText("キャンセル");
    TapText("個人情報");
    TapText("その他");
    // Counted after the attempt without a reason, so the difference belongs to the complete report
    // alone.
    const std::size_t checks = CountCalls(CairnConfig::API_REVIEW_CHECK);
    TapText("通報");
    ASSERT_TRUE(Sees("この内容で通報しますか？"));
    Wait(1);
    EXPECT_THAT(server_->Calls(CairnConfig::API_REVIEW_CHECK), SizeIs(checks + 1));
    TapText("通報する");
    ASSERT_TRUE(Sees("完了しました"));
    TapText("はい");
    EXPECT_TRUE(Sees("通報しました"));
    const Json::Object sent = LastCall(CairnConfig::API_REVIEW_REPORT);
    EXPECT_EQ(sent.at("u_story_review_id"), 1);
    // Two reasons were tapped, but a single type is sent: choosing a reason replaces the one
    // before.
    EXPECT_EQ(sent.at("report_type"), 4);
}

TEST_F(ReviewEditTest, TheRulesForCommentsCanBeOpened) {
    Finish();
    Open();
    Write();
    TapText("コメント利用規約");
    EXPECT_TRUE(Sees("みんなが気持ちよく読めるように"));
    TapText("閉じる");
    // The rules are shown in the check popup, so this is the popup that has to disappear.
    EXPECT_TRUE(WaitUntil([] { return !Popup("StoryReviewCheckPopup"); }));
}

}  // namespace
