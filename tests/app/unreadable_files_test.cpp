// The files with the reader's account exist, but can't be read for a while.
#include "app/start.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/files/preferences.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "tests/support/server_screen.h"

namespace {

using namespace Tacet::TcPermanentData;

// ExpectSameReader looks for this text first, so it tells whether a start got past the error
// messages.
constexpr char kStart[] = "タップしてはじめる";

// As long as this object exists, the files can't be read or written.
class Unreadable {
public:
    // Moves each file aside and puts a directory in its place, so opening the path as a file
    // fails. The inner directory keeps that directory from being empty, so a file can't simply be
    // renamed over it and a plain remove fails too. create_directories makes both levels at once.
    explicit Unreadable(std::vector<std::filesystem::path> files) : files_(std::move(files)) {
        for (const auto& file : files_) {
            std::filesystem::rename(file, Away(file));
            std::filesystem::create_directories(file / "in the way");
        }
    }
    // The directory has to go first, because a file can't be renamed onto a directory. Whatever
    // was put into it meanwhile is lost, and the old content comes back unchanged.
    ~Unreadable() {
        for (const auto& file : files_) {
            std::filesystem::remove_all(file);
            std::filesystem::rename(Away(file), file);
        }
    }
    // A copy would restore the files twice, and its remove_all would delete the files which the
    // first destructor had just put back.
    Unreadable(const Unreadable&) = delete;

private:
    // Depends on the path alone, so the destructor finds what the constructor moved: "preferences"
    // becomes "preferences.away" in the same folder.
    static std::filesystem::path Away(const std::filesystem::path& file) { return file.string() + ".away"; }

    std::vector<std::filesystem::path> files_;
};

class UnreadableFilesTest : public ServerScreen {
protected:
    // The account exists before the policy version is stored. Later runs are compared with both
    // values, so a new account or lost data shows up.
    UnreadableFilesTest() : user_(BecomeUser().id) { SetData(PrefsDataKey::POLICY_VERSION, "1"); }

    // A failed ASSERT ends only this helper, not the test that called it.
    void ExpectSameReader() {
        ASSERT_TRUE(Sees(kStart));
        EXPECT_EQ(ReaderId(), user_);
        EXPECT_EQ(GetData(PrefsDataKey::POLICY_VERSION), "1");
        // An app that has lost its account would ask the server for a new one, so there must be no
        // such call.
        EXPECT_TRUE(server_->Calls(Tacet::TcAppConfig::TACET_USER_REGISTRATION_API_URL).empty());
    }
    // Call this after the Unreadable object is gone. It shows that the files on disk are still
    // good, and not just what the app had in memory.
    void ExpectSameReaderNextTime() {
        BeginNewRun();
        App::Start();
        ExpectSameReader();
        Wait(1);
        EXPECT_FALSE(Sees("読み込めません", 0));
    }
    void GoHome() {
        TapText(kStart);
        ASSERT_TRUE(Arrives(SceneName::MainScene));
        Wait(2);
    }

    const std::string user_;
    const std::filesystem::path preferences_ = Folder() / "preferences", backup_ = Folder() / "Data/rsp";
};

TEST_F(UnreadableFilesTest, IfPreferencesAndBackupAreUnreadableTheAppDoesNotStart) {
    BeginNewRun();
    {
        // The block sets how long the files are blocked. The first retry happens inside it and
        // must fail, the second comes after it and must succeed.
        const Unreadable files({preferences_, backup_});
        App::Start();
        ASSERT_TRUE(Sees("データを\n読み込めません"));
        TapText(Message::ApiErrorButtonRetry);
        Wait(2);
        ASSERT_TRUE(Sees("データを\n読み込めません")) << "the error appears again after a failed retry";
    }
    TapText(Message::ApiErrorButtonRetry);
    ExpectSameReader();
    ExpectSameReaderNextTime();
    EXPECT_FALSE(TakeWarnings().empty());
}

TEST_F(UnreadableFilesTest, TheBackupRestoresTheAccountIfThePreferencesAreUnreadable) {
    // This value shows later that restoring the account from the backup didn't cost the reader the
    // other preferences.
    Preferences::Set("volume", 3);
    BeginNewRun();
    {
        const Unreadable files({preferences_});
        App::Start();
        ASSERT_TRUE(Sees("設定を\n読み込めません"));
        TapText("続ける");
        ExpectSameReader();
        GoHome();
    }
    ExpectSameReaderNextTime();
    EXPECT_EQ(Preferences::GetInt("volume"), 3);
    EXPECT_FALSE(TakeWarnings().empty());
}

TEST_F(UnreadableFilesTest, TheAppStartsIfOnlyTheBackupIsUnreadable) {
    BeginNewRun();
    {
        const Unreadable files({backup_});
        App::Start();
        ExpectSameReader();
        GoHome();
        // The preferences can still be written here, but a failed write to the backup alone is
        // enough for the message.
        SetData(PrefsDataKey::READING_STORY_FLAG, "1");
        ASSERT_TRUE(Sees("保存できませんでした"));
    }
    // Without preferences, the next start has to take the account from the backup, which proves
    // that the backup survived.
    Preferences::DeleteAll();
    ExpectSameReaderNextTime();
    EXPECT_FALSE(TakeWarnings().empty());
}

TEST_F(UnreadableFilesTest, FailedWritesAreReportedOnTheHomeScreen) {
    App::Start();
    ExpectSameReader();
    GoHome();
    {
        // Unlike in the other tests, the app has already started when the files become unreadable,
        // so the failure shows up when it saves.
        const Unreadable files({preferences_, backup_});
        SetData(PrefsDataKey::VOTE_ID, "1");
        ASSERT_TRUE(Sees("保存できませんでした"));
        TapText(Message::Yes);
        Wait(1);
        // Returns to the title while both files are still blocked. The same reader must be there
        // without a new registration.
        CommonSceneManager::LoadSceneSync(SceneName::TopScene);
        ExpectSameReader();
    }
    ExpectSameReaderNextTime();
    EXPECT_FALSE(TakeWarnings().empty());
}

}  // namespace
