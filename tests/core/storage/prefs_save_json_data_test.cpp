#include "core/storage/prefs_save_json_data.h"

#include <gmock/gmock.h>

#include "core/storage/tc_permanent_data_core.h"
#include "platform/files/files.h"
#include "platform/files/preferences.h"
#include "tests/support/data_run.h"

namespace {

using namespace Tacet::TcPermanentData;
namespace Core = Tacet::Core::TcPermanentDataCore;

class BackupFileTest : public DataRun {
protected:
    BackupFileTest() {
        Core::SetData(KEY::UID, "reader-1");
        Core::SetData(KEY::AES_KEY, "key");
    }

    static std::string Backup() {
        const auto backup = PrefsSaveJsonData::Load();
        return backup ? boost::json::serialize(*backup) : "none";
    }
    std::filesystem::path File() const { return Folder() / "Data" / "rsp"; }
};

TEST_F(BackupFileTest, FollowsThePreferencesThatMatter) {
    SetData("VOTE_ID", "1");
    EXPECT_EQ(Backup(), "none");
    SetData("RESUME_STORY_ID", "12");
    SetData("SUBSCRIPTIONS_MONTH_CHECK_3", "4");
    SetData("SUBSCRIPTIONS_MONTH", "4");
    EXPECT_EQ(Backup(), R"({"RESUME_STORY_ID":"12","UID":"reader-1","INSTALL_TOKEN":"","PRIVATE_CODE":"",)"
                        R"("AES_KEY":"key","SUBSCRIPTIONS_MONTH_CHECK_3":"4"})");
}

TEST_F(BackupFileTest, BringsLostPreferencesBack) {
    SetData("POLICY_VERSION", "3");
    SetData("READING_STORY_FLAG", "1");
    const std::string before = Backup();
    Preferences::DeleteAll();
    StartAgain();
    EXPECT_EQ(GetData(KEY::UID), "");
    PrefsSaveJsonData::DeleteUidSave(*PrefsSaveJsonData::Load());
    EXPECT_EQ(GetData(KEY::UID), "reader-1");
    EXPECT_EQ(GetData(KEY::AES_KEY), "key");
    EXPECT_EQ(GetData("POLICY_VERSION"), "3");
    EXPECT_EQ(GetData("READING_STORY_FLAG"), "1");
    EXPECT_EQ(Backup(), before);
}

TEST_F(BackupFileTest, IsWrittenFromThePreferences) {
    SetData("VOTE_ID", "1");
    SetData("RESUME_STORY_ID", "1");
    SetData("BULK_DOWNLOAD_DATA", "5,6");
    SetData("SUBSCRIPTIONS_MONTH_CHECK_3", "4");
    std::filesystem::remove(File());
    PrefsSaveJsonData::SaveFirst();
    EXPECT_EQ(Backup(), R"({"BULK_DOWNLOAD_DATA":"5,6","SUBSCRIPTIONS_MONTH_CHECK_3":"4",)"
                        R"("UID":"reader-1","INSTALL_TOKEN":"","PRIVATE_CODE":"","AES_KEY":"key"})");
}

TEST_F(BackupFileTest, IsFreedOfWhatNeedsNoBackup) {
    PrefsSaveJsonData::RemakeJsonFIle(
        {{"VOTE_ID", "1"}, {"POLICY_VERSION", 3}, {"READING_STORY_FLAG", nullptr}});
    EXPECT_EQ(Backup(), R"({"POLICY_VERSION":"3","READING_STORY_FLAG":"",)"
                        R"("UID":"reader-1","INSTALL_TOKEN":"","PRIVATE_CODE":"","AES_KEY":"key"})");
}

TEST_F(BackupFileTest, ReplacesADamagedOne) {
    for (const char* content : {"", "x", "夏", "00!!!!!!!!!!!!!", "11AAAA"}) {
        EXPECT_FALSE(Files::Replace(File(), content));
        EXPECT_EQ(Backup(), "none") << content;
    }
    SetData("POLICY_VERSION", "3");
    EXPECT_THAT(Backup(), testing::HasSubstr("reader-1"));
}

}  // namespace
