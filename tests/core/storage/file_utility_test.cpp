#include "core/storage/file_utility.h"

#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "platform/device/date_time.h"
#include "platform/files/files.h"
#include "tests/support/data_run.h"

namespace {

using namespace FileUtility;

class FileUtilityTest : public DataRun {
protected:
    // Writes a file and sets its date to this many days ago.
    void Write(const std::string& name, int daysAgo = 0, std::size_t size = 1) const {
        ASSERT_FALSE(Files::Write(Folder() / name, std::string(size, 'x')));
        SetAge(name, daysAgo);
    }
    void SetAge(const std::string& name, int daysAgo) const {
        const auto now = std::filesystem::file_time_type::clock::now();
        std::filesystem::last_write_time(Folder() / name, now - std::chrono::days(daysAgo));
    }
    bool IsThere(const std::string& name) const { return std::filesystem::exists(Folder() / name); }
};

TEST_F(FileUtilityTest, ReturnsThePathOfEachCacheFolder) {
    EXPECT_EQ(GetCacheDirPath(CACHE_TYPE::dlc), Folder() / "dlc");
    EXPECT_EQ(GetCacheDirPath(CACHE_TYPE::Audio, "BGM"), Folder() / "Audio/BGM");
    EXPECT_EQ(GetCacheDirPath(CACHE_TYPE::Weekly, "../Data"), "");
    EXPECT_EQ(GetCacheDirPath(CACHE_TYPE(0)), "");
    EXPECT_EQ(GetCacheDirPath(CACHE_TYPE(11)), "");
    DataFolder::Set({});
    EXPECT_EQ(GetCacheDirPath(CACHE_TYPE::Weekly), "");
}

TEST_F(FileUtilityTest, DeletesOldFiles) {
    Write("Weekly/contents/old.png", 7);
    Write("Weekly/contents/new.png", 6);
    Write("Audio/BGM/old.mp3", 8);
    Write("Persistent/old.png", 800);
    CheckWeeklyDirectory(7);
    EXPECT_FALSE(IsThere("Weekly/contents/old.png"));
    EXPECT_TRUE(IsThere("Weekly/contents/new.png"));
    EXPECT_FALSE(IsThere("Audio/BGM/old.mp3"));
    EXPECT_TRUE(IsThere("Persistent/old.png"));
    CheckWeeklyDirectory(0);
    EXPECT_FALSE(IsThere("Weekly/contents/new.png"));
}

TEST_F(FileUtilityTest, DeletesTheDailyFoldersOfEarlierDays) {
    Dates::SetNow(*Dates::Parse("2024-05-01 00:00:10"));
    Write("Daily/20240430/a.png");
    Write("Daily/20240501/a.png");
    Write("Daily/a.png");
    CheckDailyDirectory();
    EXPECT_FALSE(IsThere("Daily/20240430"));
    EXPECT_TRUE(IsThere("Daily/20240501/a.png"));
    EXPECT_TRUE(IsThere("Daily/a.png"));
}

TEST_F(FileUtilityTest, DeletesTheSizeLimitedCacheWhenItReachesItsLimit) {
    Write("Size/a", 0, 600);
    Write("Size/below/b", 0, 400);
    EXPECT_EQ(GetDirectorySize(Folder() / "Size"), 1000);
    CheckSizeDirectory(1001);
    EXPECT_TRUE(IsThere("Size/a"));
    CheckSizeDirectory(1000);
    EXPECT_FALSE(IsThere("Size"));
}

TEST_F(FileUtilityTest, DeletesOldRoomFilesExceptThoseOfTheCurrentCharacter) {
    for (const char* chara : {"abc/chara/1", "abc/chara/2", "abc/chara/3", "def/chara/1"}) {
        const auto folder = fmt::format("MyRoom/common/myroom/top/{}", chara);
        Write(folder + "/a.png");
        SetAge(folder, 30);
    }
    SetAge("MyRoom/common/myroom/top/abc/chara/3", 2);
    Write("MyRoom/common/myroom/thumbnail/a.png");
    SetAge("MyRoom/common/myroom/thumbnail", 30);
    CheckMyroomDirectory(7, "abc", 1);
    const auto top = [this](const char* name) {
        return IsThere(fmt::format("MyRoom/common/myroom/top/{}", name));
    };
    EXPECT_TRUE(top("abc/chara/1"));
    EXPECT_FALSE(top("abc/chara/2"));
    EXPECT_TRUE(top("abc/chara/3"));
    EXPECT_FALSE(top("def/chara/1"));
    EXPECT_TRUE(top("def"));
    EXPECT_FALSE(IsThere("MyRoom/common/myroom/thumbnail"));
    CheckMyroomDirectory(7, "abc", 1);
    EXPECT_FALSE(top("def"));
}

TEST_F(FileUtilityTest, IgnoresFileNamesThatAreTooLong) {
    const auto place = GetCacheDirPath(CACHE_TYPE::Story, std::string(1000, 'x'));
    DeleteDirectory(place);
    DeleteFile(place);
    EXPECT_EQ(GetDirectorySize(place), 0);
}

TEST_F(FileUtilityTest, DeletesOnlyInsideTheDataFolder) {
    const TemporaryFolder other;
    ASSERT_FALSE(Files::Write(other.Path() / "Data/rsp", "x"));
    DeleteDirectory(other.Path() / "Data");
    DeleteFile(other.Path() / "Data/rsp");
    DeleteDirectory(Folder());
    DeleteDirectory(Folder() / ".." / other.Path().filename());
    EXPECT_EQ(TakeWarnings().size(), 4U);
    DataFolder::Set({});
    DeleteDirectory(other.Path() / "Data");
    AllDeleteDirectory();
    EXPECT_EQ(TakeWarnings().size(), 1U);
    EXPECT_TRUE(IsFile(other.Path() / "Data/rsp"));
    EXPECT_TRUE(std::filesystem::exists(Folder()));
}

TEST_F(FileUtilityTest, ClearsTheWholeCache) {
    for (const char* name : {"Persistent/a", "dlc/tc_dlc_version_list.dat", "Audio/BGM/a", "Data/rsp"})
        Write(name);
    PrefsCustomData::Set(PrefsDataKey::BULK_DOWNLOAD_DATA, 1);
    AllDeleteDirectory();
    for (const char* name : {"Persistent", "dlc", "Audio"}) EXPECT_FALSE(IsThere(name)) << name;
    EXPECT_TRUE(IsThere("Data/rsp"));
    EXPECT_FALSE(PrefsCustomData::IsCheckData(PrefsDataKey::BULK_DOWNLOAD_DATA, 1));
}

}  // namespace
