// The reader plays a game and then reads its chapter. The server must get the right calls.

#include "interfaces/seekstory.h"
#include "sample/server/readers/belongings.h"
#include "seekstory/data/seek_story_scene_handler_data.h"
#include "seekstory/screens/find_friend_main_controller.h"
#include "seekstory/screens/find_friend_root.h"
#include "seekstory/screens/seek_story_sound_player.h"
#include "seekstory/texts.h"
#include "shell/texts/message.h"
#include "tests/support/sound.h"
#include "tests/support/story_reader.h"

namespace {

using CairnConfig::API_STORY_END;
using CairnConfig::API_STORY_START;
using Pirou::SeekStory::FindFriendMainController;
using Pirou::SeekStory::FindFriendRoot;

// Gives the reader story kHat on the server before a test enters it.
class SeekStoryFlowTest : public StoryReader {
protected:
    static constexpr int kHatScenario = 201031;

    SeekStoryFlowTest() {
        // The base class must have loaded the user already, because the ID is taken from the first
        // recorded call and front() needs at least one.
        server_->ChangeUser(server_->Calls(CairnConfig::API_GET_COMMON_USER).front().userId,
                            [](Sample::User& user) { Sample::SetOwned(user, Sample::Goods::Story, kHat); });
    }
};

TEST_F(SeekStoryFlowTest, TheStoryWaitsUntilItsGameIsFinished) {
    Enter({.gstoryId = kHat, .scenarioId = kHatScenario});
    ASSERT_TRUE(WaitUntil([] { return FindFriendRoot::Singleton() != nullptr; }));
    // Gives the story time to run ahead if it doesn't wait for its game. By then the start must
    // have been reported, but no text may have been shown and no end reported.
    Wait(5);
    EXPECT_FALSE(server_->Calls(API_STORY_START).empty());
    EXPECT_TRUE(server_->Calls(API_STORY_END).empty());
    EXPECT_TRUE(ScriptEngine::StoryHandler::Singleton()->PlayerTextHistory().empty());

    // Finishes the game without playing it. Only after this can Read get as far as the call that
    // reports the end.
    FindFriendRoot::Singleton()->Get<FindFriendMainController>()->onCompleteEvidence();
    Read(0, [this] { return !server_->Calls(API_STORY_END).empty(); });
    EXPECT_EQ(FindFriendRoot::Singleton(), nullptr);
    const Json::Object end = server_->Calls(API_STORY_END).front().fields;
    EXPECT_EQ(end.at("scenario_id"), kHatScenario);
    EXPECT_EQ(end.at("gstory_id"), "103");
}

TEST_F(SeekStoryFlowTest, AGameAfterTheScriptDelaysTheStorysEnd) {
    Enter({.gstoryId = kHat, .scenarioId = kHatScenario});
    ASSERT_TRUE(WaitUntil([] { return FindFriendRoot::Singleton() != nullptr; }));
    // Replaces the reply while the first game is still open, so that script 1031 now has a game
    // with play_timing 1, which is played after the script.
    SeekStorySceneHandler::InitWithGetScriptApiResponse({{"seek_play_data_list",
                                                          {{{"script_id", ScriptId(kHat, 1031)},
                                                            {"play_timing", 1},
                                                            {"resource_archive_name", "hat"},
                                                            {"data_file_name_1", "hat"},
                                                            {"data_file_name_2", "hat"}}}}},
                                                        kHat);
    const auto find = [] {
        FindFriendRoot::Singleton()->Get<FindFriendMainController>()->onCompleteEvidence();
    };
    find();
    // Gives the first game time to disappear. Otherwise its root could satisfy the next condition
    // at once, and the second game would not be tested.
    Tick();
    Read(0, [] { return FindFriendRoot::Singleton() != nullptr; });
    // The script is over now, but the end must not be reported while the second game is open.
    Wait(3);
    EXPECT_TRUE(server_->Calls(API_STORY_END).empty());
    find();
    EXPECT_TRUE(WaitUntil([this] { return !server_->Calls(API_STORY_END).empty(); }));
}

class SeekStoryMusic : public SeekStoryFlowTest, public SoundRun {};

TEST_F(SeekStoryMusic, PlaysDuringTheGameUnlessItIsTurnedOff) {
    Enter({.gstoryId = kHat, .scenarioId = kHatScenario});
    ASSERT_TRUE(WaitUntil([] { return FindFriendRoot::Singleton() != nullptr; }));
    // Throws away what was recorded before the game appeared, so that the peak below comes from
    // new samples.
    TakeSamples();
    EXPECT_TRUE(WaitUntil([this] { return Peak(TakeSamples()) > 0.01f; }));

    // Novels have no volume setting, but their music can be turned off.
    auto* story = ScriptEngine::StoryHandler::Singleton();
    const auto setting = story->Setting();
    setting->PlayMode = ScriptEngine::PlaySetting::E_PlayMode::novel;
    setting->BgmOnOFf = false;
    story->OnReceivePlaySetting(setting);
    const auto music = SeekStorySceneHandler::LoaderOf("hat")->GetPathOfFile("clues.mp3");
    // Starts music after the setting has changed, so the silence can't come from a lack of music
    // to play.
    FindFriendRoot::Singleton()->Host().First<Pirou::SeekStory::SeekStorySoundPlayer>()->PlayBGM(music);
    Wait(3);
    // These samples can still contain sound from before the change. Only the wait that follows is
    // measured, and its peak must be exactly 0.
    TakeSamples();
    Wait(1);
    EXPECT_EQ(Peak(TakeSamples()), 0);
}

TEST_F(SeekStoryFlowTest, AMissingGameCanBeDownloadedAgain) {
    using namespace SeekStorySceneHandler;
    // The game is started here without entering the story, so the session data is set by hand.
    SessionData::Set(SessionDataKey::TITLE_ID, kTitle);
    SessionData::Set(SessionDataKey::GSTORY_ID, kHat);
    // In the first pass the retry fails, the reader gives up, is asked again and skips the game,
    // which ends the task. In the second pass the retry finds the archive and the game opens.
    for (const char* archive : {"lost", "hat"}) {
        InitWithGetScriptApiResponse({{"seek_play_data_list",
                                       {{{"script_id", 1},
                                         {"resource_archive_name", archive},
                                         {"data_file_name_1", "hat"},
                                         {"data_file_name_2", "hat"}}}}},
                                     kHat);
        const TaskHandle game = Caller().Start(PlaySeekTask("1", SeekPlayTiming::Before));
        ASSERT_TRUE(Sees(Message::SkipSeekStory));
        TapText(Message::ApiErrorButtonRetry);
        // Compares the text, since == on two char pointers would compare addresses.
        if (archive == std::string_view("hat")) {
            EXPECT_TRUE(WaitUntil([] { return FindFriendRoot::Singleton() != nullptr; }));
            return;
        }
        TapText(Message::ApiErrorButtonGiveup);
        TapText(Message::SkipSeekStory);
        EXPECT_TRUE(WaitUntil([&] { return !game.IsRunning(); }));
    }
}

}  // namespace
