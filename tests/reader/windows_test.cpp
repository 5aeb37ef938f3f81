/*
 * Checks the windows around the text of a story: the history, the error notice, the auto advance
 * mark, the spinner and the question whether to leave. Most tests call a dialog directly and then
 * touch it as a reader would. The last one also needs the test server, because leaving for the
 * home screen sends a log entry built from the session data.
 */
#include <gmock/gmock.h>

#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "reader/dialog/finish_dialog.h"
#include "shell/names/scene_name.h"
#include "story/engine/stage/display_manager.h"
#include "story/engine/views/error_dialog.h"
#include "story/engine/views/history_dialog.h"
#include "story/engine/views/indicators.h"
#include "story/engine/views/loading_dialog.h"
#include "tests/reader/play_screen.h"
#include "tests/support/server_screen.h"

namespace {

using namespace ScriptEngine;
using testing::ElementsAre;

class StoryDialogsTest : public PlayScreen {};

TEST_F(StoryDialogsTest, TheTextHistoryOpensAtItsLastLine) {
    auto* history = NHistoryDialog::Singleton();
    const ScrollView& list = *history->ScrollComponent;
    // A line without a speaker starts with a line break, which shows as an empty line in the
    // joined text.
    history->Show({"蓮\n閉店です。", "\n雨の音がする。", "蓮\n止みませんね。"});
    EXPECT_EQ(history->LabelComponent->Text(), "蓮\n閉店です。\n\n雨の音がする。\n蓮\n止みませんね。");
    EXPECT_FLOAT_EQ(list.Offset(), 0);
    Tick();
    for (const int lines : {4, 5, 6, 30}) {
        history->Show(std::vector<std::string>(lines, "蓮\n閉店の時間は、とっくに過ぎているんですけどね。"));
        // No tick lies between Show and this check, so Show itself must measure the new text and
        // scroll to its end.
        EXPECT_FLOAT_EQ(list.Offset(), list.MaxOffset()) << lines;
    }
    EXPECT_GT(list.MaxOffset(), 1000);
    Tick();
    // A drag inside the history scrolls it and must not count as the tap that closes it.
    Drag({400, 250}, {0, -120});
    EXPECT_LT(list.Offset(), list.MaxOffset());
    EXPECT_TRUE(history->IsShown());
    Wait(1);
    Touches::Press(0, {5, 5});
    Tick();
    EXPECT_FALSE(history->IsShown());
}

TEST_F(StoryDialogsTest, ShowsOneErrorAtATime) {
    auto* notice = NErrorDialog::Singleton();
    int retries = 0;
    const auto report = [&](int code) {
        Error::Item error = Error::Get(code);
        error.OnRetry.Add([&](const Error::Item&) { ++retries; });
        notice->ShowAsync(error);
    };
    report(Error::CONFIG_CLEAR);
    // Reported before a frame has passed, this error takes the place of the first. The one
    // reported three frames later finds the notice open and is dropped.
    report(Error::DOWNLOAD_STORY);
    Tick(3);
    report(Error::CONFIG_CLEAR);
    Tick(3);
    EXPECT_EQ(notice->LabelMessage->Text(), "通信エラーです。再度接続します。");
    Tap("RetryButton");
    // The second tap must not retry again: the callback runs once for an error, and after that the
    // notice accepts a new one.
    Tap("RetryButton");
    EXPECT_EQ(retries, 1);
    report(Error::CONFIG_CLEAR);
    Tick(3);
    EXPECT_EQ(notice->LabelMessage->Text(), "タイトルへ戻ります");
}

TEST_F(StoryDialogsTest, TappingTheAutoAdvanceIconChangesTheReadingSpeed) {
    // The test itself connects the engine's callback to the mark. Without this, switching auto
    // advance on would leave the mark hidden.
    Engine().OnShowForward = [](const auto& progress) { NAutoPlayDialog::Singleton()->Show(progress); };
    const Object& mark = NAutoPlayDialog::Singleton()->Host();
    EXPECT_FALSE(mark.IsActive());
    Wait(0.6f);  // until the menu is hidden
    handler_->OnAutoForward();
    std::vector<std::string> pictures;
    for (int i = 0; i < 4; ++i) {
        // Noted before the tap, so the fourth tap's effect isn't in the list. It leads from
        // autoplay_1 to the second speed, AUTO_NORMAL.
        pictures.push_back(mark.Get<Sprite>()->PictureName());
        Tap(mark);
    }
    EXPECT_THAT(pictures, ElementsAre("autoplay_1", "autoplay_2", "autoplay_3", "autoplay_1"));
    EXPECT_EQ(Speed(), TextSpeed::AUTO_NORMAL);
    Engine().OnShowForward(nullptr);
    EXPECT_FALSE(mark.IsActive());
}

TEST_F(StoryDialogsTest, TheSpinnerTurnsInEightSteps) {
    Object::Create("Display")->Add<DisplayManager>();
    auto* loading = Object::Create("Loading", Root())->Add<NLoadingDialog>();
    Tick(2);
    const Object* spinner = loading->Host().Child("loading");
    std::map<float, int> frames;
    // 8 steps of 5 frames make one full turn, so the counts are equal even if counting starts in
    // the middle of a step. The angles are map keys, so a turn that drifts slightly would add keys
    // and fail.
    for (int i = 0; i < 40; ++i) {
        Tick();
        ++frames[spinner->Rotation().z];
    }
    EXPECT_EQ(frames.size(), 8u);
    for (const auto& [angle, count] : frames) EXPECT_EQ(count, 5) << angle;
}

class LeavingStoryTest : public ServerScreen {};

TEST_F(LeavingStoryTest, ReturningToTheHomeScreenIsLogged) {
    BecomeUser();
    auto* handler = Object::Create("Story")->Add<StoryHandler>();
    std::vector<FinishDestination> ways;
    handler->Engine2Site.OnDispatchFinishSetting = [&](const FinishSetting& setting) {
        ways.push_back(setting.Destination);
    };
    // These four values come back in the log entry below, as its screen and its params.
    SessionData::Set(SessionDataKey::REAL_NOW_SCENE_NAME, SceneName::PlayScene);
    SessionData::Set(SessionDataKey::TITLE_ID, 1);
    SessionData::Set(SessionDataKey::STORY_PLAY_GSTORY_ID, 101);
    SessionData::Set(SessionDataKey::STORY_PLAY_SCENARIO_ID, 1011);
    auto* dialog = Layout::Load("Prefabs/Reader/Finish")->Instantiate(Root())->Get<NFinishDialog>();
    for (const char* button : {"CancelButton", "HomeButton"}) {
        dialog->Show();
        Tap(button);
        EXPECT_FALSE(dialog->IsShown());
    }
    // Both buttons close the dialog, but CancelButton reports no destination.
    EXPECT_THAT(ways, ElementsAre(FinishDestination::HOME));
    const auto reports = [this] { return server_->Calls(CairnConfig::API_EVENT_LOG); };
    // The entry is sent in the background, and front() needs at least one call.
    ASSERT_TRUE(WaitUntil([&] { return !reports().empty(); }));
    const auto fields = reports().front().fields;
    EXPECT_EQ(fields.at("screen"), "PlayScene");
    EXPECT_EQ(fields.at("button"), "ReturnTopButton");
    EXPECT_EQ(fields.at("params"), "|title=1|story=101|scenario=1011|");
}

}  // namespace
