/*
 * Walks a new reader through the introduction on the home scene: its pages come first, then a
 * choice of stories, prologues or genres, which leads to a story, a title or back home. The
 * fixture marks the introduction as unseen, SkipPages jumps to the choice, and Choose has to run
 * before that to set its kind. Replies are replaced, delayed or lost before the app asks for them.
 * IsIntroductionDone reads the state back from the server, because that state decides whether the
 * introduction returns at the next start.
 */
#include "account/tutorial/first_titles.h"
#include "core/net/api_paths.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/at_start.h"
#include "platform/device/installed_apps.h"
#include "platform/ui/lists/arrangement.h"
#include "sample/server/http/wire.h"
#include "shell/popups/popup_panel.h"
#include "tests/support/story_run.h"

namespace {

// The reader opens the home screen for the first time. Only the introduction opens there.
class FirstStepsTest : public StoryRun {
protected:
    FirstStepsTest() {
        AtStart::Run();
        Tacet::TcPermanentData::SetData(PrefsDataKey::TUTORIAL_SKIP_FLAG, "1");
        // The introduction opens on the home scene only while the server has it as unseen for this
        // reader.
        ChangeReader([](Sample::User& user) { Sample::SetTutorialSeen(user, 0, FirstLaunchApp, false); });
    }

    // Sets what the introduction offers first: "prologues" or "genres".
    void Choose(const char* kind) {
        // The setting reaches the app with the master data. A copy that is already loaded would
        // keep the old choice, so it is dropped and fetched again.
        server_->Set("first_choice", kind);
        MasterDao::Reset();
        Result(MasterDao::Using(CommonWebRequest::Api(CairnConfig::API_GET_MASTER_CHECK)));
    }
    // Ends at the choice that follows the pages. Tests wait for its text themselves, because it
    // differs with the kind that Choose has set.
    static void SkipPages() {
        Go(SceneName::HomeScene);
        TapText("スキップ");
    }
    // Loads the reader's state from the server first.
    bool IsIntroductionDone() {
        Result(CommonWebRequest::RefreshUser());
        // The user data has an entry for the introduction as long as it is still to be shown, so a
        // missing entry means that it is done.
        return !User().GetDtoTutorialDisplay(FirstLaunchApp, 0);
    }
};

TEST_F(FirstStepsTest, TheIntroductionLeadsIntoTheChosenStory) {
    Go(SceneName::HomeScene);
    ASSERT_TRUE(Sees("次へ"));
    EXPECT_TRUE(WaitUntil([] {
        return !Object::Find("TutprialIntro")->Child("BannerGrid/2/Loading")->IsShown();
    })) << "the last page has loaded before the reader opens it";
    // Pages are numbered from 0. The first two have a label to go on, while the third has the
    // button that ends the introduction.
    for (const char* page : {"0", "1"})
        Tap(*Object::Find("TutprialIntro")->Child(fmt::format("BannerGrid/{}/LabelNext", page)));
    // The button to continue pulses.
    const Object& heart = *Object::Find("TutprialIntro")->Child("BannerGrid/2/ButtonTitle/Heart");
    // Both ends of the pulse have to be reached, one after the other. A frame rarely falls exactly
    // on the peak, so a scale between 1.18 and 1.22 counts as 1.2.
    for (const float scale : {1.2f, 0.8f})
        EXPECT_TRUE(WaitUntil([&] { return std::abs(heart.Scale().x - scale) < 0.02f; })) << scale;
    TapText("はじめる");
    ASSERT_TRUE(Sees("おすすめのストーリーを集めたよ"));
    TapText("無料ではじめる");
    EXPECT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::TITLE_ID), 1);
    EXPECT_TRUE(IsIntroductionDone());
}

// This flag is set while a new reader reads the story that the introduction has started. After that story,
// the page of its title opens.
TEST_F(FirstStepsTest, StartingAnotherStoryClearsTheTutorialFlag) {
    // Without a first name, the story asks for one before it begins. This stops the reader at a
    // point where the flag is set and the story is still unread.
    EditUser().firstName.clear();
    SkipPages();
    TapText("無料ではじめる");
    ASSERT_TRUE(Sees("あなたの名前"));
    EXPECT_TRUE(SessionData::Get(SessionDataKey::TUTORIAL_START_FLAG));
    TapIn("NameInputPopup", "CloseButton");
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    // Entering a story by another way than the introduction has to clear the flag. Otherwise the
    // end of this story would be treated like the end of the first one.
    Enter({.gstoryId = kStory});
    EXPECT_FALSE(SessionData::Get(SessionDataKey::TUTORIAL_START_FLAG));
}

TEST_F(FirstStepsTest, AnEmptyIntroductionIsSkipped) {
    server_->Set("first_steps", 0);
    Go(SceneName::HomeScene);
    // No popup is open before the introduction loads either, so a count of 0 means something only
    // after the app has got as far as asking for the titles.
    ASSERT_TRUE(
        WaitUntil([this] { return !server_->Calls(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API).empty(); }));
    EXPECT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }));
    Wait(1);
    // A popup could still open late, so the count is checked again after a pause.
    EXPECT_EQ(*PopupPanel::popupCount, 0);
    EXPECT_FALSE(IsIntroductionDone()) << "the introduction opens again at the next start";
}

TEST_F(FirstStepsTest, AfterAConnectionErrorLoadingCanBeRetried) {
    // Each of the two calls loses one reply. The first retry loads the pages, and the second one,
    // after skipping them, loads the titles.
    server_->LoseReply(CairnConfig::API_GET_TUTORIAL_INTRODUCTION, Sample::ConnectionBreak::Within);
    server_->LoseReply(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API, Sample::ConnectionBreak::Within);
    Go(SceneName::HomeScene);
    TapText("リトライ");
    TapText("スキップ");
    TapText("リトライ");
    EXPECT_TRUE(Sees("おすすめのストーリーを集めたよ"));
}

TEST_F(FirstStepsTest, TheIntroductionContinuesWithoutPicturesThatCannotBeLoaded) {
    // Pictures are now requested from a local port where no server is expected, so they fail while
    // calls to the API still work. The retry fails as well, and giving up has to lead to the pages
    // instead of closing them.
    MasterDao::CheckConfigData({{"config_data", {{"other", {{"src_domain", "http://127.0.0.1:1/"}}}}}});
    Go(SceneName::HomeScene);
    TapText("リトライ");
    TapText("諦める");
    EXPECT_TRUE(Sees("次へ"));
}

TEST_F(FirstStepsTest, APlaceholderReplacesAPictureMissingOnTheServer) {
    // The reply itself is valid and has status 200, so the missing picture is the one thing that
    // goes wrong.
    const Json::Array pages{{{"item_file_name", "nowhere.png"}}};
    server_->SetFault(CairnConfig::API_GET_TUTORIAL_INTRODUCTION, 200,
                      Sample::Wire::Success({{"tutorial_info_list", pages}}));
    Go(SceneName::HomeScene);
    // A single page is also the last one, so it has the button to start instead of the one to go
    // on.
    ASSERT_TRUE(Sees("はじめる"));
    const Object& page = *Object::Find("TutprialIntro")->Child("BannerGrid/0");
    EXPECT_TRUE(WaitUntil([&page] { return page.Child("NoPicture")->IsShown(); }));
    // The introduction itself is the one open popup, so the missing picture has caused no error
    // message.
    EXPECT_EQ(*PopupPanel::popupCount, 1);
}

TEST_F(FirstStepsTest, TheIntroductionCanBeSkippedWhileItsPicturesLoad) {
    // The delay keeps the first page in its loading state long enough to check it and to tap the
    // button.
    server_->Delay("/contents/first/story.png", std::chrono::seconds(3));
    Go(SceneName::HomeScene);
    ASSERT_TRUE(Sees("スキップ"));
    EXPECT_TRUE(Object::Find("TutprialIntro")->Child("BannerGrid/0/Loading")->IsShown());
    TapText("スキップ");
    EXPECT_TRUE(Sees("おすすめのストーリーを集めたよ"));
}

TEST_F(FirstStepsTest, ADismissedIntroductionReturnsAtTheNextStart) {
    SkipPages();
    ASSERT_TRUE(Sees("おすすめのストーリーを集めたよ"));
    TapIn("SelectStoryTutorialPanel", "Sheet/CloseButton");
    // The flag is part of the session data. It holds the introduction back when the home scene
    // opens again in this run, but the server still has it as unseen.
    ASSERT_TRUE(WaitUntil([] { return SessionData::Get<bool>(SessionDataKey::PROLOGUE_TUTORIAL_FLAG); }));
    Go(SceneName::HomeScene);
    Wait(1);
    EXPECT_FALSE(Sees("スキップ", 3));
    EXPECT_FALSE(IsIntroductionDone()) << "the introduction opens again at the next start";
    // Asking for a story's script is enough for the server to regard the introduction as done, so
    // no scene has to be opened for it.
    Result(CommonWebRequest::Api(
        CairnConfig::API_GET_SCRIPT,
        {{"title_id", kTitle}, {"gstory_id", kStory}, {"chapter_id", 0}, {"scenario_id", 0}}));
    EXPECT_TRUE(IsIntroductionDone()) << "a reader who has started a story needs no introduction";
}

TEST_F(FirstStepsTest, AcceptsTitleIdsSentAsText) {
    const auto title = [](const char* id, const char* flag) {
        return Json::Object{{"m_title_id", id},          {"caption", ""},
                            {"sort_number", "1"},        {"display_flag", flag},
                            {"thumbnail_file_name", ""}, {"webview_file_name", ""}};
    };
    // The titles come as an object with the IDs as keys, and their numbers are strings. The
    // display flag "1" marks a title for beginners, "2" one that isn't. Both have the sort number
    // "1", and title 1 is expected to stay in front.
    const Json::Object titles{{"1", title("1", "1")}, {"2", title("2", "2")}};
    server_->SetFault(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API, 200,
                      Sample::Wire::Success({{"tutorial_title_list", titles}}));
    const auto read = Result(TutorialTitleListDao::Using());
    ASSERT_EQ(read.size(), 2);
    EXPECT_TRUE(read.front().IsForBeginners());
    EXPECT_FALSE(read.back().IsForBeginners());
}

// If an earlier reply was valid, an invalid reply only hides the titles.
TEST_F(FirstStepsTest, AnInvalidFirstReplyLeadsBackToTheTitleScreen) {
    constexpr const char* kPath = CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API;
    // This is well-formed JSON that reports success, but its data is a string instead of an
    // object.
    constexpr char kNone[] = R"({"result": true, "data": "titles"})";
    server_->SetFault(kPath, 200, kNone);
    // No reply has been valid so far, so this call ends in a popup that leads back to the title
    // screen. Begin is used because it doesn't wait for a result.
    Begin(TutorialTitleListDao::Using());
    EXPECT_TRUE(Sees("TOPに戻ります"));
    server_->ClearFault(kPath);
    EXPECT_FALSE(Result(TutorialTitleListDao::Using()).empty());
    // The same reply as at first, but now a valid one has come before it, so the result is an
    // empty list and not an error.
    server_->SetFault(kPath, 200, kNone);
    EXPECT_TRUE(Result(TutorialTitleListDao::Using()).empty());
}

TEST_F(FirstStepsTest, InvalidTitlesAreSkipped) {
    const auto offer = [this](const Json::Value& titles) {
        server_->SetFault(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API, 200,
                          Sample::Wire::Success({{"tutorial_title_list", titles}}));
    };
    const auto title = [](int id) {
        return Json::Object{{"m_title_id", id},          {"caption", ""},
                            {"sort_number", id},         {"display_flag", 1},
                            {"thumbnail_file_name", ""}, {"webview_file_name", ""}};
    };
    // The first entry is a string instead of an object and the last has an unknown ID, so title 2
    // alone is left.
    offer({{"1", "a title"}, {"2", title(2)}, {"3", title(99)}});  // the catalogue doesn't have the last one
    const auto offered = Result(TutorialTitleListDao::Using());
    ASSERT_EQ(offered.size(), 1);
    EXPECT_EQ(offered.front().titleId, 2);
    offer(Json::Array());
    EXPECT_TRUE(Result(TutorialTitleListDao::Using()).empty()) << "an empty list isn't an error";
    // Unlike an empty list, a list whose entries are all invalid leaves nothing to offer and is
    // reported to the reader.
    offer({{"1", "a title"}});
    SkipPages();
    ASSERT_TRUE(Sees("読み込めませんでした"));
    TapText("はい");
    EXPECT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; })) << "no popup covers the home";
    // The first offer gives two warnings, for the string and for title 99. The empty list gives
    // none and the last offer one: 2 + 0 + 1 = 3.
    EXPECT_EQ(TakeWarnings().size(), 3);
}

TEST_F(FirstStepsTest, IfOlderAppsAreInstalledOnlyTheirTitlesAreOffered) {
    // Reports titles 1, 3 and 6 as missing, whatever it is asked. The others, such as title 2,
    // which is tapped below, therefore count as installed.
    struct Apps : InstalledApps {
        std::string FindMissing(const std::string&) const override {
            return R"({"1": "", "3": "", "6": ""})";
        }
    };
    SetService<InstalledApps>(std::make_unique<Apps>());
    SkipPages();
    ASSERT_TRUE(Sees("ようこそ！Pirouへ！"));
    EXPECT_TRUE(Sees("灯台のふたり")) << "titles that aren't for beginners are offered, too";
    EXPECT_FALSE(Sees("月曜の夜、書店で", 0));
    TapText("冬の伯爵と薔薇の契約");
    // A title chosen this way opens its page, not its story as in the usual introduction, and
    // still completes the introduction.
    ASSERT_TRUE(Arrives(SceneName::TitleScene));
    EXPECT_TRUE(IsIntroductionDone());
}

TEST_F(FirstStepsTest, AnsweringQuestionsRecommendsATitle) {
    SkipPages();
    ASSERT_TRUE(Sees("質問に答えて"));
    TapText("質問に答えて、一冊に出会う");
    for (const char* question : {"今夜は、どんな気分ですか？", "どんな人に惹かれますか？"}) {
        // The questions appear one after the other in the same popup. Waiting for the text of each
        // keeps the tap from hitting an answer to the one before.
        ASSERT_TRUE(Sees(question));
        const Object& answers = *Popup("TitleRecommendPopup")->Child("Question/ContentGrid");
        // The explicit type selects the child by its position instead of its name, so this is the
        // second answer.
        Tap(*answers.Child(std::size_t{1}));
    }
    ASSERT_TRUE(Sees("毎晩、向かいの席にいる人の話"));
    TapText("無料ではじめる");
    EXPECT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::TITLE_ID), 6);
    EXPECT_TRUE(IsIntroductionDone());
}

TEST_F(FirstStepsTest, IfTheRecommendedTitleIsUnknownTheReaderCanChooseAgain) {
    // The answer leads to no further question, and it recommends title 99, which the catalogue
    // doesn't have.
    const Json::Object answer{{"answer_image_name", ""},
                              {"next_m_title_recommend_question_id", 0},
                              {"title_id", 99},
                              {"title_caption", ""}};
    server_->SetFault(
        CairnConfig::API_GET_TITLE_RECOMMEND, 200,
        Sample::Wire::Success({{"title_recommend_info", {{"question_list", Json::Array{answer}}}}}));
    SkipPages();
    TapText("質問に答えて、一冊に出会う");
    ASSERT_TRUE(WaitUntil([] { return Popup("TitleRecommendPopup") != nullptr; }));
    const Object& answers = *Popup("TitleRecommendPopup")->Child("Question/ContentGrid");
    // The popup can exist before its answers have been filled in, so the test waits for the one
    // answer from the reply above.
    ASSERT_TRUE(WaitUntil([&] { return answers.ChildCount() == 1; }));
    Tap(*answers.Child(std::size_t{0}));
    EXPECT_TRUE(Sees("おすすめのストーリーを集めたよ"));
}

TEST_F(FirstStepsTest, APrologueBeginsOnlyAfterConfirmation) {
    Choose("prologues");
    SkipPages();
    ASSERT_TRUE(Sees("皆に読まれている大人気作品"));
    for (const char* title : {"1", "2"}) {
        Tap(*Popup("SelectPrologueTutorialPanel")
                 ->Child(fmt::format("Sheet/ScrollPanel/Grid/{}/Button", title)));
        // The choice of title 1 is taken back, while title 2 stays open for the confirmation. The
        // story that starts has to be title 2, so the first tap must leave no trace.
        if (*title == '1') TapText("選び直す");
    }
    EXPECT_TRUE(Sees("冬の伯爵と薔薇の契約"));
    TapText("この\nストーリーを読む");
    EXPECT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::TITLE_ID), 2);
    EXPECT_TRUE(IsIntroductionDone());
}

TEST_F(FirstStepsTest, GenresCanBeChosenByHandOrAutomatically) {
    Choose("genres");
    SkipPages();
    ASSERT_TRUE(Sees("気になるジャンル"));
    Wait(2);
    const auto picked = [] {
        int count = 0;
        // The grid may also have children without a check mark. They are passed over.
        for (const Object* genre : Popup("SelectTutorialPanel")->First<Grid>()->Host().Children())
            if (const Object* check = genre->Child("Check")) count += check->IsShown();
        return count;
    };
    const auto& finish = *Popup("SelectTutorialPanel")->Child("Sheet/ConfirmButton")->Get<Button>();
    const auto tapGenre = [](const char* id) {
        Tap(*Popup("SelectTutorialPanel")->First<Grid>()->Host().Child(id));
    };
    EXPECT_FALSE(finish.IsEnabled());
    // If the second automatic choice were added to the first, up to 6 genres would be checked
    // instead of 3.
    for (int i = 0; i < 2; ++i) {
        Tap(*Object::Find("AutoSelectButton"));
        EXPECT_EQ(picked(), 3) << "a new choice replaces the last one";
    }
    EXPECT_TRUE(finish.IsEnabled());
    tapGenre("4");
    tapGenre("4");
    tapGenre("4");
    // The automatic choice may or may not have included genre 4, so the number after the taps is
    // read from the screen instead of being assumed.
    const auto chosen = static_cast<std::size_t>(picked());
    const auto starts = [this] { return CountCalls(CairnConfig::API_GET_HOME); };
    // The home has already been loaded in this test, so only a count above this one shows that it
    // is loaded again.
    const std::size_t before = starts();
    TapText("完了");
    ASSERT_TRUE(WaitUntil([&] { return starts() > before; })) << "the home is loaded again";
    EXPECT_TRUE(IsIntroductionDone());
    const Json::Object sent = LastCall(CairnConfig::API_TUTORIAL_SELECT_REGIST);
    // Genres picked by hand and automatically are sent in separate lists. Together they have to
    // match the check marks, so a genre that was lost or sent in both lists would change the sum.
    EXPECT_EQ(sent.at("selected_id").as_array().size() + sent.at("auto_selected_id").as_array().size(),
              chosen);
}

}  // namespace
