#include "core/storage/prefs_save_json_data.h"

#include <gmock/gmock.h>
#include <sys/syscall.h>
#include <unistd.h>

#include "core/storage/identity.h"
#include "core/storage/tc_permanent_data_core.h"
#include "platform/files/files.h"
#include "platform/files/preferences.h"
#include "tests/support/data_run.h"

static thread_local std::string onDisk;  // content of the last file that was flushed to the disk
// Replaces the system's fsync for all tests in this program, and calls it.
extern "C" int fsync(int file) {
    onDisk = Files::Read(fmt::format("/proc/self/fd/{}", file)).value_or("");
    return static_cast<int>(syscall(SYS_fsync, file));
}

namespace {

using namespace Tacet::TcPermanentData;
namespace Core = Tacet::Core::TcPermanentDataCore;

constexpr char kKey[] = "0123456789abcdef";

class BackupFileTest : public DataRun {
protected:
    BackupFileTest() {
        onDisk.clear();
        Core::SetIdentity({{"UID", "reader-1"}, {"INSTALL_TOKEN", "token"}, {"AES_KEY", kKey}});
    }

    static std::string Backup() {
        auto backup = PrefsSaveJsonData::Load();
        if (backup) backup->erase(Identity::kChecksumKey);
        return backup ? boost::json::serialize(*backup) : "none";
    }
    std::filesystem::path File() const { return Folder() / "Data" / "rsp"; }
};

TEST_F(BackupFileTest, ContainsTheImportantPreferences) {
    SetData("VOTE_ID", "1");
    EXPECT_EQ(Backup(), "none");
    SetData("RESUME_STORY_ID", "12");
    SetData("SUBSCRIPTIONS_MONTH_CHECK_3", "4");
    SetData("SUBSCRIPTIONS_MONTH", "4");
    EXPECT_EQ(Backup(),
              R"({"RESUME_STORY_ID":"12","UID":"reader-1","INSTALL_TOKEN":"token","PRIVATE_CODE":"",)"
              R"("AES_KEY":"0123456789abcdef","SUBSCRIPTIONS_MONTH_CHECK_3":"4"})");
}

TEST_F(BackupFileTest, RestoresLostPreferences) {
    SetData("POLICY_VERSION", "3");
    SetData("READING_STORY_FLAG", "1");
    const std::string before = Backup();
    Preferences::DeleteAll();
    BeginNewRun();
    EXPECT_EQ(GetData(KEY::UID), "");
    PrefsSaveJsonData::DeleteUidSave(*PrefsSaveJsonData::Load());
    EXPECT_EQ(GetData(KEY::UID), "reader-1");
    EXPECT_EQ(GetData(KEY::AES_KEY), kKey);
    EXPECT_EQ(GetData("POLICY_VERSION"), "3");
    EXPECT_EQ(GetData("READING_STORY_FLAG"), "1");
    EXPECT_EQ(Backup(), before);
}

TEST_F(BackupFileTest, IsCreatedFromThePreferences) {
    SetData("VOTE_ID", "1");
    SetData("RESUME_STORY_ID", "1");
    SetData("BULK_DOWNLOAD_DATA", "5,6");
    SetData("SUBSCRIPTIONS_MONTH_CHECK_3", "4");
    std::filesystem::remove(File());
    PrefsSaveJsonData::SaveFirst();
    EXPECT_EQ(Backup(),
              R"({"BULK_DOWNLOAD_DATA":"5,6","SUBSCRIPTIONS_MONTH_CHECK_3":"4",)"
              R"("UID":"reader-1","INSTALL_TOKEN":"token","PRIVATE_CODE":"","AES_KEY":"0123456789abcdef"})");
}

TEST_F(BackupFileTest, LeavesOutPreferencesThatNeedNoBackup) {
    PrefsSaveJsonData::RemakeJsonFIle(
        {{"VOTE_ID", "1"}, {"POLICY_VERSION", 3}, {"READING_STORY_FLAG", nullptr}});
    EXPECT_EQ(Backup(),
              R"({"POLICY_VERSION":"3","READING_STORY_FLAG":"",)"
              R"("UID":"reader-1","INSTALL_TOKEN":"token","PRIVATE_CODE":"","AES_KEY":"0123456789abcdef"})");
}

TEST_F(BackupFileTest, IsReplacedWhenDamaged) {
    for (const char* content : {"", "x", "夏", "00!!!!!!!!!!!!!", "11AAAA"}) {
        EXPECT_FALSE(Files::Write(File(), content));
        EXPECT_EQ(Backup(), "none") << content;
    }
    SetData("POLICY_VERSION", "3");
    EXPECT_THAT(Backup(), testing::HasSubstr("reader-1"));
}

// Doesn't wait for the disk, because a test writes hundreds of files.
void Overwrite(const std::filesystem::path& file, const std::string& bytes) {
    std::ofstream(file, std::ios::binary) << bytes;
}

TEST_F(BackupFileTest, TheAccountSurvivesDamageToThePreferencesOrTheirBackup) {
    SetData("POLICY_VERSION", "3");
    ASSERT_FALSE(PrefsSaveJsonData::Check());
    const std::string identity = boost::json::serialize(Core::GetIdentity());
    const std::filesystem::path preferences = Folder() / "preferences";
    const std::pair<std::filesystem::path, std::string> files[] = {
        {File(), Files::Read(File()).value()}, {preferences, Files::Read(preferences).value()}};
    const auto expectReader = [&](const std::string& damage) {
        BeginNewRun();
        PrefsSaveJsonData::Check();
        EXPECT_EQ(boost::json::serialize(Core::GetIdentity()), identity) << damage;
        EXPECT_TRUE(Identity::IsValid(PrefsSaveJsonData::Load().value_or(boost::json::object()))) << damage;
        TakeWarnings();
    };
    for (const auto& [file, whole] : files) {
        for (std::size_t i = 0; i <= whole.size(); ++i) {
            for (const auto& [name, content] : files) Overwrite(name, content);
            std::string damaged = whole;
            if (i < whole.size())
                damaged[i] = static_cast<char>(damaged[i] ^ 1);
            else
                damaged.clear();
            Overwrite(file, damaged);
            expectReader(fmt::format("{} at {}", file.filename().string(), i));
        }
    }
}

// Flushing a file can take a second on an old disk. But if a file isn't flushed, a power cut may leave an
// empty backup and outdated preferences.
TEST_F(BackupFileTest, IsFlushedToDiskOnlyForANewAccount) {
    const std::string reader = onDisk;
    SetData("POLICY_VERSION", "3");
    EXPECT_EQ(onDisk, reader);
    Overwrite(Folder() / "preferences", reader);
    Overwrite(File(), "");
    BeginNewRun();
    EXPECT_FALSE(PrefsSaveJsonData::Check());
    EXPECT_EQ(GetData(KEY::UID), "reader-1");
    EXPECT_THAT(Backup(), testing::HasSubstr("reader-1"));
}

TEST_F(BackupFileTest, IsNotOverwrittenIfTheAccountInThePreferencesIsIncomplete) {
    SetData("POLICY_VERSION", "3");
    Preferences::Delete("AES_KEY");
    BeginNewRun();
    SetData("POLICY_VERSION", "4");
    EXPECT_TRUE(PrefsSaveJsonData::Check());
    Overwrite(Folder() / "preferences", onDisk);  // the state after a power cut
    BeginNewRun();
    EXPECT_EQ(GetData(KEY::AES_KEY), kKey);
}

}  // namespace
