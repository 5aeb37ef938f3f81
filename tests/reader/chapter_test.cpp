// A reader opens a chapter of the sample story, reads it to its end, and returns.

#include <gmock/gmock.h>

#include "account/profile/name_input_popup.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/story_end.h"
#include "interfaces/story_scripts.h"
#include "platform/device/screen_light.h"
#include "platform/device/service.h"
#include "platform/files/assets.h"
#include "platform/files/files.h"
#include "platform/scene/component_types.h"
#include "reader/menu/menu_dialog.h"
#include "reader/page/story_page.h"
#include "sample/server/http/wire.h"
#include "shell/texts/message.h"
#include "story/engine/site/site_config.h"
#include "story/engine/views/indicators.h"
#include "tests/support/story_reader.h"

namespace {

using namespace ScriptEngine;
using CairnConfig::API_STORY_END;
using CairnConfig::API_STORY_START;
using testing::UnorderedElementsAreArray;
using namespace SessionDataKey;

class ChapterTest : public StoryReader {
protected:
    ChapterTest() {
        Assets::AddFolder(SourceFolder() / "tests/reader/assets");
        SessionData::Set(SCENE_NAME, SceneName::HomeScene);
    }

    // Ends the script as if the reader had read all of it.
    static void End() {
        // The script must be running before its end can be reported. If this fails, only End
        // returns, and the calling test goes on to its own checks.
        ASSERT_TRUE(WaitUntil(IsPlaying));
        const auto* handler = StoryHandler::Singleton();
        handler->Engine2Site.OnEndScript(handler->GetConfig());
    }
    // Wraps the data in a reply that reports success; the doubled braces are how fmt writes single
    // ones. The reply also answers repeated calls, which the test of an invalid reply relies on.
    void AnswerTheEnd(std::string_view data) {
        server_->SetFault(API_STORY_END, 200, fmt::format(R"({{"result": true, "data": {}}})", data));
    }
};

TEST_F(ChapterTest, CanBeReadToItsEndWhicheverAnswerIsChosen) {
    for (int answer = 0; answer < 3; ++answer) {
        SCOPED_TRACE(fmt::format("answer {}", answer));
        // The server's list of calls grows through all three rounds, so these counts are also the
        // positions of this round's first calls.
        const std::size_t ends = CountCalls(API_STORY_END);
        const std::size_t starts = CountCalls(API_STORY_START);
        Open();
        const auto given = Read(answer, [&] { return CountCalls(API_STORY_END) > ends; });

        EXPECT_EQ(server_->Calls(API_STORY_START)[starts].fields.at("scenario_id"), kScenario);
        const Json::Object end = server_->Calls(API_STORY_END)[ends].fields;
        EXPECT_EQ(end.at("scenario_id"), kScenario);
        EXPECT_EQ(end.at("gstory_id"), "101");
        EXPECT_EQ(end.at("title_id"), kTitle);
        EXPECT_EQ(end.at("story_skip_flag"), 0);
        EXPECT_EQ(end.at("reward_chapter_appli_flag"), 1);
        std::vector<std::string> sent;
        // The answers are keyed by question sheet, and that order need not be the order of
        // reading, so they are compared without regard to order.
        for (const auto& [sheet, chosen] : end.at("choice_answer").as_object())
            sent.push_back(Json::TextOf(chosen));
        EXPECT_THAT(sent, UnorderedElementsAreArray(given));

        // The next chapter follows in the same scene.
        ASSERT_TRUE(WaitUntil([&] { return CountCalls(API_STORY_START) > starts + 1; }));
        // The first new call was for the chapter just read, and the second one must be for the
        // chapter after it.
        EXPECT_EQ(LastCall(API_STORY_START).at("scenario_id"), kScenario + 1);
        EXPECT_EQ(Scenes::Active(), "PlayScene");
    }
    const std::string next = std::to_string(kScenario + 1);
    EXPECT_TRUE(
        WaitUntil([&] { return Tacet::TcPermanentData::GetData(PrefsDataKey::RESUME_SCENARIO_ID) == next; }));
    EXPECT_EQ(Tacet::TcPermanentData::GetData(PrefsDataKey::READING_STORY_FLAG), "1");
}

TEST_F(ChapterTest, AsksForTheReadersNameFirst) {
    EditUser().firstName.clear();
    Enter({.gstoryId = kStory, .scenarioId = kScenario});
    ASSERT_TRUE(Sees("あなたの名前"));
    Tap(Vec2(20, 20));  // the page behind the popup
    // Gives the page time to react. If the popup let the tap through, the scene could have changed
    // by then.
    Wait(1);
    EXPECT_EQ(Scenes::Active(), "StoryScene");
    auto* popup = Object::FindFirst<NameInputPopup>();
    popup->firstNameInput->SetText("水野");
    popup->lastNameInput->SetText("澪");
    popup->OnPressOkButton();
    EXPECT_TRUE(Arrives(SceneName::PlayScene));
    // The title's music was downloaded with the script.
    EXPECT_TRUE(std::filesystem::exists(Folder() / "dlc/1/evening.ogg"));
}

TEST_F(ChapterTest, TheMenuIsVisibleOnTallAndWideScreens) {
    // An object counts as seen if hiding it changes the picture. Asking whether it is active would
    // not be enough, because a menu beyond the edge of the screen or behind something else is
    // active too. It is shown again so that the test can go on.
    const auto isSeen = [](Object& object) {
        const auto with = Picture();
        object.SetShown(false);
        const bool seen = !LooksLike(Picture(), with, 0.01f);
        object.SetShown(true);
        return seen;
    };
    for (const PixelSize phone : {PixelSize{480, 1040}, PixelSize{600, 800}}) {
        Window::OpenInMemory(phone);
        Go(SceneName::HomeScene);
        ASSERT_TRUE(Arrives(SceneName::HomeScene));
        Open();
        ASSERT_TRUE(WaitUntil(IsPlaying));
        Wait(3);  // until the loading screen has disappeared
        EXPECT_TRUE(isSeen(*NMenuDialog::Singleton()->Host().Child("Handle")));
        StoryHandler::Singleton()->OnAutoForward();
        EXPECT_TRUE(isSeen(NAutoPlayDialog::Singleton()->Host()));
    }
}

TEST_F(ChapterTest, AfterTheLastChapterANewReaderIsTakenToThePageOfTheTitle) {
    AnswerTheEnd(R"({"clear_flag": 1, "scenario_play_end_flag": 1})");
    Enter({.gstoryId = kStory, .scenarioId = kScenario + 2, .isFirstStory = true});
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
    // Reads until the play scene is left, not just until the end is reported, because this test is
    // about the scenes that follow.
    Read(0, [] { return Scenes::Active() != "PlayScene"; });
    EXPECT_TRUE(Arrives(SceneName::ClearPopupScene));
    EXPECT_TRUE(Arrives(SceneName::TitleScene)) << "a new reader is taken to the title's page";
}

// Each test runs twice. The parameter becomes the stored choice about payment questions: 0 means
// that the reader is asked, 1 that the question is skipped.
class MaintenanceTest : public ChapterTest, public testing::WithParamInterface<int> {};
INSTANTIATE_TEST_SUITE_P(PaysWithoutAQuestion, MaintenanceTest, testing::Values(0, 1));

// The price of the next chapter may have changed, so the reader is asked again whatever they chose before.
TEST_P(MaintenanceTest, RetryingAfterwardsDoesNotBuyTheNextChapter) {
    constexpr int kFirst = 203011, kPrice = 20;
    // The balance is exactly the price of one chapter, so an unwanted purchase would be possible
    // and would show as a balance of 0.
    SetReaderBalance(Sample::Currency::Point, kPrice);
    Enter({.gstoryId = kOverTime, .scenarioId = kFirst});
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
    SessionData::Set(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG, GetParam());
    server_->SetFault(API_STORY_END, Sample::Fault::Maintenance);
    server_->SetFault(CairnConfig::API_GET_COMMON_USER, 200,
                      Sample::Wire::Success({{"renew_data_flag", true}}));
    End();
    TapText("OK");
    ASSERT_TRUE(Sees("メンテナンス中です。"));
    // The fault is removed while the message is still open, so that the request repeated after OK
    // can succeed.
    server_->ClearFault(API_STORY_END);
    TapText("OK");
    const auto reader = [this] { return server_->GetUser(ReaderId()); };
    // The stored reading state shows that the retry has reached the server. Without this wait, the
    // balance might be compared before a purchase could have happened, and the test would prove
    // nothing.
    EXPECT_TRUE(WaitUntil([&] { return reader().StatePartOrNull("read").is_object(); }));
    EXPECT_EQ(BalanceOf(reader(), Sample::Currency::Point).Total(), kPrice);
}

TEST_F(ChapterTest, AfterAnInvalidReplyAtTheEndOfAChapterTheReaderCanRetryOrLeave) {
    Open();
    // The reply reports success, but its data are not accepted, so the reader must see the message
    // for a failed connection.
    AnswerTheEnd(R"({"title_id": 1})");
    End();
    ASSERT_TRUE(Sees("通信に失敗しました"));
    TapText(Message::ApiErrorButtonRetry);
    // The same message appears twice. Waiting for the second call first keeps the test from
    // mistaking the first message for the second.
    ASSERT_TRUE(WaitUntil([&] { return CountCalls(API_STORY_END) == 2; }));
    EXPECT_EQ(server_->Calls(API_STORY_END)[0].fields.at("scenario_id"),
              server_->Calls(API_STORY_END)[1].fields.at("scenario_id"));
    ASSERT_TRUE(Sees("通信に失敗しました"));
    EXPECT_TRUE(IgnoresEarlyTap(Message::ApiErrorButtonGiveup));
    TapText(Message::ApiErrorButtonGiveup);
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
}

TEST_F(ChapterTest, TheChoiceToSkipPaymentQuestionsAppliesOnlyToTheSameStory) {
    for (const int next : {kStory, kLetters}) {
        Open();
        SessionData::Set(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG, 1);
        // The next chapter's number is formed from its story's number, as in 101 * 10 + 1 = 1011.
        AnswerTheEnd(fmt::format(R"({{"next_script_id": "{}", "next_gstory_type_id": "{}"}})",
                                 ScriptId(next, next * 10 + 1), next));
        const std::size_t ends = CountCalls(API_STORY_END);
        End();
        ASSERT_TRUE(WaitUntil([&] { return CountCalls(API_STORY_END) > ends; }));
        // In the first round the flag must stay 1, so there is no change to wait for. The second
        // gives the reply time to take effect.
        Wait(1);
        EXPECT_EQ(SessionData::Get(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG), next == kStory ? 1 : 0);
    }
}

TEST_F(ChapterTest, AnUnreadableScriptIsDeletedAndTheHomeScreenOpens) {
    // The bad file is put where the chapter's script is stored before the chapter opens, so that
    // the reader comes upon it.
    const auto file = StoryScripts::File(kTitle, kStory, ScriptId());
    // A result of false means that the file was written. The length is given because the text
    // contains zero bytes, and a plain C string would end at the first of them.
    ASSERT_FALSE(Files::Write(file, std::string_view("QS4X\x09\0\0\0index.xml\x07\0\0\0<GAME/>", 28)));
    Open();
    ASSERT_TRUE(Sees("Unable to load file."));
    TapText(Message::Yes);
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_FALSE(std::filesystem::exists(file));
}

TEST_F(ChapterTest, TheServersReplyDecidesWhichOffersFollowTheStory) {
    using enum StoryOffer;
    // Each case pairs a reply with what must be left for the scenes after the story. Fields not
    // named in the expected value keep their defaults and are compared too, so a value that should
    // be absent is also noticed. In the third case, both next_popup_flag and
    // next_chapter_play_popup_flag are set, but only the next chapter may be offered.
    struct {
        const char* reply;
        StoryEnd left;
        int story = kStory;
    } const cases[] = {
        {R"({"scenario_play_end_flag": 1, "recommend_count": 1})",
         {.offers = {Recommendations}, .chapterId = kChapter}},
        {R"({"clear_flag": 1, "rating_popup_flag": 1, "gstory_type_id": 101, "next_popup_flag": 1,)"
         R"("next_scenario_id": "5", "next_gstory_type_id": "7", "recommend_count": 2})",
         {.offers = {StoreRating, NextStory, StoryRating},
          .chapterId = kChapter,
          .nextGstoryId = 7,
          .nextScenarioId = 5}},
        {R"({"scenario_play_end_flag": 1, "next_chapter_play_popup_flag": 1, "next_popup_flag": 1, )"
         R"("gstory_type_id": 104, "chapter_id": 3, "next_chapter_id": 4})",
         {.offers = {NextChapter}, .chapterId = 3, .nextChapterId = 4},
         104},  // the reader opened story 101, but finished a chapter of story 104
        {R"({"scenario_play_end_flag": 1, "recommend_count": 2, "serial_gstory_flag": 1, )"
         R"("next_gstory_type_id": "8", "next_scenario_id": "6"})",
         {.offers = {Recommendations, NextPart}, .nextGstoryId = 8, .nextScenarioId = 6}},
    };
    // Without a stored number of read stories, the first story would be followed by no recommendations.
    Tacet::TcPermanentData::SetData(PrefsDataKey::STORY_CLEAR_COUNT, "0");
    for (const auto& [reply, left, story] : cases) {
        SCOPED_TRACE(reply);
        Open();
        AnswerTheEnd(reply);
        End();
        ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
        const StoryEnd end = StoryFlow::LastStoryEnd();
        EXPECT_THAT(end.offers, UnorderedElementsAreArray(left.offers));
        EXPECT_EQ(std::tie(end.chapterId, end.nextChapterId, end.nextGstoryId, end.nextScenarioId),
                  std::tie(left.chapterId, left.nextChapterId, left.nextGstoryId, left.nextScenarioId));
        EXPECT_EQ(SessionData::Get(GSTORY_ID), story);
        EXPECT_EQ(SessionData::Get(SCENARIO_ID), kScenario) << "the opened chapter stays selected";
        // Empties the session so that nothing from this case reaches the next one, which starts
        // only after the home screen has opened.
        SessionData::DeleteAll();
        ASSERT_TRUE(Arrives(SceneName::HomeScene));
    }
}

TEST_F(ChapterTest, WhenAChatEndsNoOffersFromThePreviousStoryAppear) {
    // Leaves offers behind as if another story had just ended. If the chat did not discard them,
    // the scene after it could still act on them.
    StoryFlow::SetStoryEnd({.offers = {StoryOffer::NextPart, StoryOffer::Wait}});
    Enter({.gstoryId = kChat, .scenarioId = 201111});
    ASSERT_TRUE(Arrives(SceneName::PlaySceneChatMode));
    ASSERT_TRUE(WaitUntil(IsPlaying));
    const auto& page = *Object::FindFirst<StoryPage>();
    SessionData::Set(TITLE_NAME, std::string("閉店を告げる鐘が鳴る前に、川沿いの書店で"));
    page.ShowTitle();
    Wait(2);
    EXPECT_FALSE(page.title->IsTruncated()) << "the chapter number at the end of the title is visible";
    StoryHandler::Singleton()->Finish();
    ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_TIME_RELEASE_INFO), 0u);
    EXPECT_EQ(CountCalls(CairnConfig::API_STORY_END_NEXT_DETAIL), 0u);
}

TEST_F(ChapterTest, TheShortcutOnTheDevicesHomeScreenReloadsAnOpenChat) {
    Enter({.gstoryId = kChat, .scenarioId = 201111});
    ASSERT_TRUE(Arrives(SceneName::PlaySceneChatMode));
    // The shortcut is not told below which story to open, so the test first waits until the chat
    // is stored as the one to resume.
    ASSERT_TRUE(WaitUntil(
        [] { return Tacet::TcPermanentData::GetData(PrefsDataKey::RESUME_SCENARIO_ID) == "201111"; }));
    const TypeInfo& type = *Types::Find("LoadStory");
    (*type.FindMethod("Load"))(*type.add(*Object::Create("LoadStory")), "");
    // The chat was already open, so its own scene would prove nothing. The scene in between shows
    // that it is loaded again.
    ASSERT_TRUE(Arrives(SceneName::StorySceneNovel));
    EXPECT_TRUE(Arrives(SceneName::PlaySceneChatMode));
}

TEST_F(ChapterTest, TheFilmOfTheLastChapterIsDownloadedInAdvance) {
    Open();
    // The test reads no line, so the film must arrive while the reader is still at the beginning.
    EXPECT_TRUE(WaitUntil([this] { return std::filesystem::exists(Folder() / "dlc/1/river-night.mp4"); }));
}

TEST_F(ChapterTest, PausingTheAppStopsAutoAdvance) {
    Open();
    ASSERT_TRUE(WaitUntil(IsPlaying));
    auto* handler = StoryHandler::Singleton();
    handler->OnAutoForward();
    EXPECT_FALSE(handler->Progress()->IsManual());
    Frames::Pause(true);
    Frames::Pause(false);
    // Resuming the app must not switch auto-advance on again, so this is checked after the pause
    // has ended.
    EXPECT_TRUE(handler->Progress()->IsManual());
}

TEST_F(ChapterTest, TheScreenStaysOnOnlyDuringAutoAdvance) {
    // Static, because the member functions of a local class cannot use ordinary variables of the
    // function around it.
    static bool isLit;
    struct Light : ScreenLight {
        void KeepOn(bool on) override { isLit = on; }
    };
    SetService<ScreenLight>(std::make_unique<Light>());
    Open();
    ASSERT_TRUE(WaitUntil(IsPlaying));
    Wait(0.1f);  // until the menu is hidden
    StoryHandler::Singleton()->OnAutoForward();
    EXPECT_TRUE(isLit);
    NMenuDialog::Singleton()->Show();
    EXPECT_FALSE(isLit);
    EXPECT_FALSE(NAutoPlayDialog::Singleton()->Host().IsActive());
}

TEST_F(ChapterTest, FastForwardingDoesNotShortenFades) {
    Open();
    ASSERT_TRUE(WaitUntil(IsPlaying));
    StoryHandler::Singleton()->OnFastForward();
    // The f matters: EXPECT_EQ compares exactly, and the double 0.6 is a different number from the
    // float.
    EXPECT_EQ(Site::EffectConfig::Instance().ShutterSpan, 0.6f);
    EXPECT_EQ(Site::EffectConfig::Instance().FadeSpan, 1);
}

}  // namespace
