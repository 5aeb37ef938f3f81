// Readers' pages, including the user's own.

#include "interfaces/review.h"
#include "platform/ui/controls/pull_down.h"
#include "platform/ui/on_screen.h"
#include "review/page/reader_card.h"
#include "review/page/reader_lists.h"
#include "review/page/story_review_user_page_popup.h"
#include "shell/calls/common_web_request.h"
#include "state/user/user_dao.h"
#include "storydetail/popup/story_detail_popup.h"
#include "tests/review/review_run.h"

namespace {

// Opens readers' pages from the comments or directly, and looks at both the screen and the calls
// that reached the test server.
class ReaderPageTest : public ReviewRun {
protected:
    // The page must be open, since the result of Popup is dereferenced unchecked. IsOpen takes the
    // full name of the object, with "(Clone)", and also works for a closed popup.
    static Object& Page() { return *Popup("StoryReviewUserPagePopup"); }
    static bool IsOpen(const char* popup) { return Object::Find(popup) != nullptr; }
    static void OpenWriter(std::size_t entry) { Tap(*Entry(entry).Child("Blocks/Info")); }
    Json::Object Asked() const { return LastCall("/api/review_user_page_api.php"); }
    // Pictures arrive some time after their entries, so this waits instead of looking once.
    static bool HasPicture(const Object& texture) {
        return WaitUntil([&texture] { return texture.Get<Texture>()->GetPicture() != nullptr; });
    }
    // Opens the editor from the user's own page.
    static void Edit() {
        Review::ShowOwnPage();
        TapText("編集");
        // A failed ASSERT in a helper leaves the helper, not the test, so the calling test would
        // go on without the editor.
        ASSERT_TRUE(Sees("プロフィール規約")) << "the rules open at the first visit";
        Wait(1);
        CommonPopupManager::ClosePopup();
        ASSERT_TRUE(Sees("プロフィール編集"));
        Wait(1);
    }
};

TEST_F(ReaderPageTest, ClosingAWritersPageReturnsToTheComments) {
    Open();
    OpenWriter(0);
    ASSERT_TRUE(Sees("月曜の夜に読む人です。"));
    Wait(1);
    EXPECT_TRUE(HasPicture(*Page().Child("ScrollPanel/ReviewContainer/00002/Blocks/Info/Icon")));
    Wait(1);
    // The page is requested with the id of the tapped comment.
    EXPECT_EQ(Asked().at("u_story_review_id"), 1);
    EXPECT_FALSE(Page().Child("EditButton")->IsShown());
    // Counted before the tab changes, because opening the page has already made calls.
    const std::size_t calls = CountCalls("/api/review_user_page_api.php");
    TapText("BESTストーリー");
    Wait(1);
    EXPECT_EQ(CountCalls("/api/review_user_page_api.php"), calls) << "changing the tab needs no call";
    Tap(*Page().Child("ScrollPanel/BestStoryContainer/00001/Blocks/Info/Icon"));
    ASSERT_TRUE(WaitUntil([] { return IsOpen("StoryDetailPopup(Clone)"); }));
    Wait(2);
    // Closes the story's popup, which lies over the page. CloseButton then closes the page, and
    // the comments appear below it.
    CommonPopupManager::ClosePopup();
    Tap(*Page().Child("CloseButton"));
    EXPECT_TRUE(Shows("五分だけ、遅く帰りたくなる"));
}

// From a writer's page, the reader opens the comments on another story. Closing them leads back to the first
// story's comments.
TEST_F(ReaderPageTest, CommentsOnAnotherStoryShowThatStorysName) {
    Open();
    // Reads the label at the time of the call. `first` keeps a copy, because the same sheet later
    // shows another story's name.
    const auto story = [] { return Sheet().Child("Header/StoryLabel")->Get<Label>()->Text(); };
    const std::string first = story();
    OpenWriter(0);
    ASSERT_TRUE(Sees("月曜の夜に読む人です。"));
    TapText("BESTストーリー");
    Tap(*Page().Child("ScrollPanel/BestStoryContainer/00002/Blocks/Info/Icon"));
    // Looks for the popups afresh at each call. There are two in the end: the one from which the
    // comments were opened, and the other story's above it.
    const auto popups = [] {
        std::vector<const Object*> found;
        for (const auto* each : Root()->All<StoryDetailPopup>()) found.push_back(&each->Host());
        return found;
    };
    // The popup exists before its sheet is shown, so both are awaited before the button is used.
    ASSERT_TRUE(
        WaitUntil([&] { return popups().size() == 2 && popups().back()->Child("Sheet")->IsShown(); }));
    Wait(1);
    // Keeps the reply back long enough for the check one tick after the tap. With a quick reply,
    // the sheet could be visible again by then.
    server_->Delay(CairnConfig::API_REVIEW_LIST, std::chrono::milliseconds(200));
    popups().back()->Child("Sheet/ScrollPanel/Sections/ReviewButton")->Get<Button>()->Tap();
    Tick();
    EXPECT_FALSE(Sheet().IsShown()) << "the sheet is hidden while it shows another story";
    ASSERT_TRUE(WaitUntil([] { return Sheet().IsShown(); }));
    EXPECT_NE(story(), first);
}

TEST_F(ReaderPageTest, ALikeIsAddedEvenIfTheReaderSwitchesTabsBeforeTheReply) {
    Review::ShowWriterPage(1);
    ASSERT_TRUE(Sees("月曜の夜に読む人です。"));
    Wait(1);
    // The entry is used again after the tab has changed, so switching tabs may hide it but must
    // not destroy it.
    const Object& entry = *Page().Child("ScrollPanel/ReviewContainer/00001");
    const int before = entry.Get<ReviewEntry>()->Review().likeCount;
    // The reply must come after the change of tabs, or the test would prove nothing.
    server_->Delay(CairnConfig::API_REVIEW_LIKE, std::chrono::milliseconds(300));
    entry.Get<ReviewEntry>()->OnTapLike();
    TapText("BESTストーリー");
    Wait(1);
    EXPECT_EQ(entry.Get<ReviewEntry>()->Review().likeCount, before + 1);
}

TEST_F(ReaderPageTest, ThePageOfAPrivateReaderCannotBeOpened) {
    constexpr int kOfPrivateReader = 7;
    Review::ShowWriterPage(kOfPrivateReader);
    // The page opens with a notice in place of its content, and confirming the notice closes the
    // page, too.
    ASSERT_TRUE(Sees("非公開に設定されているため"));
    TapText("はい");
    EXPECT_TRUE(WaitUntil([] { return !IsOpen("StoryReviewUserPagePopup(Clone)"); }));
}

TEST_F(ReaderPageTest, ReadersSeeTheirPrivateCommentsOnTheirOwnPage) {
    ChangeReader([](Sample::User& user) {
        Json::Object& reviews = Sample::StatePart(user, "reviews");
        // The month of the edit date is story / 100: 101 gives 2024-01-01 and 601 gives
        // 2024-06-01, so 601 is the newest. Comment 101 is private and 201 contains a spoiler.
        for (const int story : {101, 201, 301, 401, 501, 601})
            reviews[std::to_string(story)] = {{"rating_number", 4},
                                              {"review_title", fmt::format("感想 {}", story)},
                                              {"comment", "また読みます。"},
                                              {"spoil_flag", story == 201 ? 1 : 0},
                                              {"private_flag", story == 101 ? 1 : 0},
                                              {"report_status", 1},
                                              {"edit_date", fmt::format("2024-0{}-01", story / 100)}};
        Sample::StatePart(user, "review_likes") = {{"1", 1}, {"3", 1}};
    });
    Review::ShowOwnPage();
    ASSERT_TRUE(Sees("感想 601"));
    Wait(2);
    // This flag asks for the reader's own page, where no comment id is needed to find the writer.
    EXPECT_EQ(Asked().at("profile_flag"), 1);
    EXPECT_TRUE(Sees("未設定")) << "the reader has no birthday yet";
    PullDown& order = *Page().Child("Tab/SortPullDown")->Get<PullDown>();
    Tap(order.Host());
    TapText("非公開設定優先");
    // The new order puts the private comment, 101, where it can be seen. In the first order it was
    // the oldest.
    ASSERT_TRUE(Sees("非公開設定中"));
    EXPECT_EQ(Asked().at("sort_type"), 3);
    // The list is fetched again in the new order, but the reader's details, already on the page,
    // aren't requested again.
    EXPECT_EQ(Asked().at("user_info_get_flag"), 0);
    TapText("ナイス！リスト");
    Wait(1);
    EXPECT_TRUE(Sees("投稿者:みずき"));
    EXPECT_EQ(Page().Child("ScrollPanel/LikeContainer/00001")->Get<ReviewEntry>()->Review().reviewId, 3)
        << "the latest like comes first";
    TapText("BESTストーリー");
    Wait(1);
}

TEST_F(ReaderPageTest, WritersCanReadTheirOwnHiddenComments) {
    struct Case {
        int status, spoiler;
        // Names of the panels that cover the comment: `cover` for other readers, `ownCover` for its writer.
        // "" if the comment is visible.
        const char *cover, *ownCover;
    };
    // Opened for its panel alone. The cases below fill the panel with reviews of their own.
    Review::ShowWriterPage(1);
    ASSERT_TRUE(Sees("月曜の夜に読む人です。"));
    const Object& panel = *Page().Child("ScrollPanel");
    const Object& blocks = *panel.Child("ReviewContainer");
    // The status outranks the spoiler flag: with status 2 and a spoiler, others see "Judge" and
    // not "Spoil". Status 3 covers the comment even for its writer.
    for (const auto& [status, spoiler, cover, ownCover] :
         {Case{1, 0, "", ""}, Case{1, 1, "Spoil", ""}, Case{2, 1, "Judge", ""},
          Case{3, 0, "Reject", "Reject"}}) {
        for (const bool isSelf : {false, true}) {
            SCOPED_TRACE(fmt::format("status {}, spoiler {}, own page {}", status, spoiler, isSelf));
            StoryReviewUserPageReviewDto review;
            review.mGstoryId = kStory;
            review.comment = "また読みます。";
            review.reportStatus = status;
            review.spoilFlag = spoiler;
            // Set in all cases, to show that the private flag by itself covers nothing here.
            review.privateFlag = 1;
            // Fills the lists without a call to the server. The second value decides whose page it
            // is, so one open page serves for both views.
            ReaderLists{panel, isSelf, {}}.ShowReviews({review}, 1, 1);
            const Object& text = *blocks.Child("00001/Blocks");
            const std::string_view expected = isSelf ? ownCover : cover;
            // The text and a cover exclude each other: without a cover the comment is visible,
            // otherwise exactly the expected panel is.
            EXPECT_EQ(text.Child("ReviewComment")->IsShown(), expected.empty());
            for (const char* each : {"Spoil", "Judge", "Reject"})
                EXPECT_EQ(text.Child(each)->IsShown(), each == expected) << each;
            // The label is filled on the writer's own page, except for a rejected comment, and
            // stays empty for other readers.
            EXPECT_EQ(text.Child("Info/Sender")->Get<Label>()->Text().empty(), !isSelf || status == 3);
            EXPECT_FALSE(text.Child("Info")->Get<Button>()) << "only the story's picture can be tapped";
        }
    }
}

TEST_F(ReaderPageTest, AnEditedProfileIsSavedOnlyAfterConfirmation) {
    Edit();
    const Object& form = *Popup("ProfileEditPopup")->Child("Form");
    // The hyphen makes the name invalid; the same name without it passes below.
    Type(*form.Child("NickNameInput"), "みお-");
    Type(*form.Child("IntroductionInput/Area"), "雨の日に読みます。");
    TapText("保存");
    ASSERT_TRUE(Sees("入力されたニックネームに"));
    TapText("はい");
    Wait(1);
    Type(*form.Child("NickNameInput"), "みお");
    TapText("保存");
    // The name is accepted now, so the check moves on to the birthday, which is still empty. One
    // problem is reported at a time.
    ASSERT_TRUE(Sees("入力された誕生日に"));
    TapText("はい");
    Wait(1);
    Type(*form.Child("BirthdayInput/YearInput"), "1999");
    Type(*form.Child("BirthdayInput/MonthInput"), "1");
    Type(*form.Child("BirthdayInput/DayInput"), "5");

    TapText("画像を\n選択してください");
    ASSERT_TRUE(Sees("花屋の約束"));
    const Object& icons = *Popup("ProfileEditPopup")->Child("Icons/ScrollPanel/Grid");
    EXPECT_TRUE(HasPicture(*icons.Child("007008/Icon")));
    TapText("未取得");
    TapText("タイトル順");
    Wait(1);
    // While the order is being chosen, the icons are switched off and the tabs covered, so that a
    // tap can't reach them through the panel.
    EXPECT_FALSE(icons.IsActive());
    EXPECT_TRUE(OnScreen::IsCovered(*Object::Find("AcquiredTab")));
    TapText("決定");
    Wait(1);
    EXPECT_TRUE(icons.IsActive());
    TapText("取得済み");
    // Back among the icons that the reader owns. Icon 007003 is sent as profile_image_id 3.
    TapIn("ProfileEditPopup", "Icons/ScrollPanel/Grid/007003");
    TapText("この画像で設定");
    TapText("保存");
    ASSERT_TRUE(Sees("この内容で保存しますか？"));
    Wait(1);
    EXPECT_TRUE(Sees("1999/01/05")) << "the year is shown, because it can't be changed later";
    EXPECT_NE(User().nickName, "みお") << "the name isn't saved yet";
    TapText("保存する");
    ASSERT_TRUE(Sees("完了しました"));
    TapText("はい");
    // The page leaves out the year, unlike the question before saving.
    ASSERT_TRUE(Sees("01月05日"));
    EXPECT_EQ(User().nickName, "みお");
    EXPECT_TRUE(Sees("雨の日に読みます。"));
    const Json::Object sent = LastCall(CairnConfig::API_PROFILE_EDIT);
    EXPECT_EQ(sent.at("profile_image_id"), 3);
    // Year, month and day form one number: 1999 * 10000 + 1 * 100 + 5 = 19990105. Month and day
    // are typed without leading zeros.
    EXPECT_EQ(sent.at("birthday"), 19990105);
    Wait(1);
}

// The name may come from the other profile form, which allows more characters.
TEST_F(ReaderPageTest, AnUnchangedNameIsNotValidated) {
    // Set before the form opens, because these are the names it starts with. The hyphen would be
    // refused in a newly typed name.
    EditUser().nickName = "Mary-Ann";
    EditUser().lastName = "勅使河原宮本";
    EditUser().firstName = "Anne Marie";
    Edit();
    const Object& form = *Popup("ProfileEditPopup")->Child("Form");
    Type(*form.Child("IntroductionInput/Area"), "雨の日に読みます。");
    Type(*form.Child("BirthdayInput/YearInput"), "1999");
    Type(*form.Child("BirthdayInput/MonthInput"), "1");
    Type(*form.Child("BirthdayInput/DayInput"), "5");
    TapText("保存");
    ASSERT_TRUE(Sees("この内容で保存しますか？"));
    // SetFault replaces the reply, here with a successful one whose user data contains the
    // birthday.
    server_->SetFault(CairnConfig::API_PROFILE_EDIT, 200,
                      Sample::Wire::Success({{"common_user_data", {{"birthday", 19990105}}}}));
    TapText("保存する");
    ASSERT_TRUE(Sees("完了しました"));
    const Json::Object sent = LastCall(CairnConfig::API_PROFILE_EDIT);
    // Unchanged names are still sent, and exactly as they were.
    EXPECT_EQ(sent.at("nickname"), "Mary-Ann");
    EXPECT_EQ(sent.at("last_name"), "勅使河原宮本");
    EXPECT_EQ(sent.at("first_name"), "Anne Marie");
    TapText("はい");
    EXPECT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_TUTORIAL_REGIST) > 0; }))
        << "the app reports that the birthday is final";
}

TEST_F(ReaderPageTest, AProfileEditedInTheMenuAppearsOnTheReadersPage) {
    // Saves the profile through the menu's API, without the page's own form, and waits for the
    // result before the page opens.
    Result(CommonWebRequest::Api(
        CairnConfig::API_POST_PROFILE,
        {{"nickname", "みお"}, {"first_name", "[b]澪"}, {"last_name", "早瀬"}, {"birthday", 19990105}}));
    Review::ShowOwnPage();
    EXPECT_TRUE(Sees("みお"));
    const Label& name = *Object::Find("PlayerName")->Child("Label")->Get<Label>();
    // The label treats [b] as markup unless it is escaped. If the brackets still appear once the
    // tags are removed, they were taken as text.
    EXPECT_NE(name.TextWithoutTags().find("[b]澪"), std::string::npos) << "brackets in a name aren't tags";
    EXPECT_TRUE(Sees("01月05日"));
}

TEST_F(ReaderPageTest, ABoughtIconCanBeChosenForTheProfile) {
    Edit();
    TapText("画像を\n選択してください");
    ASSERT_TRUE(Sees("花屋の約束"));
    TapText("未取得");
    ASSERT_TRUE(Sees("夜の橋"));
    const Object& icons = *Popup("ProfileEditPopup")->Child("Icons/ScrollPanel/Grid");
    ASSERT_TRUE(HasPicture(*icons.Child("007012/Icon")));
    // Info opens the description and Price starts the exchange: two separate targets on the same
    // icon.
    Tap(*icons.Child("007012/Info"));
    ASSERT_TRUE(Sees("ふたりで渡るまで消えない。"));
    TapText("閉じる");
    Tap(*icons.Child("007012/Price"));
    ASSERT_TRUE(Sees("で交換しますか？"));
    EXPECT_TRUE(Sees(fmt::format("所持ポイント：{}pt", User().TotalPoint())));
    TapText("交換する");
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    TapText("閉じる");
    // The purchase must update the open grid: the price disappears from the icon, and it can be
    // set at once without opening the form again.
    EXPECT_TRUE(WaitUntil([&icons] { return !icons.Child("007012/Price")->IsShown(); }));
    EXPECT_TRUE(Sees("この画像で設定"));
}

TEST(ReaderCard, ShowsOnlyCompleteBirthdays) {
    EXPECT_EQ(BirthdayText(19990105), "01月05日");
    // 0 stands for no birthday. 990105 has six digits and so lacks a full year, which makes it
    // just as incomplete.
    for (const int none : {0, 990105}) EXPECT_EQ(BirthdayText(none), "未設定");
}

}  // namespace
