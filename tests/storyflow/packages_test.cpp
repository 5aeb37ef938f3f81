/*
 * Checks which downloaded files are deleted and which are requested when a story's packages are
 * refreshed. The fixture writes small files into the folders of titles, gives the folders an age
 * and records the files in a version list. That list must be saved before the first refresh, which
 * decides by title, age and download group what stays.
 */
#include "core/download/dlc_version_list.h"
#include "core/net/tc_app_config.h"
#include "platform/files/files.h"
#include "shared/story/story_packages.h"
#include "tests/support/catalogue.h"
#include "tests/support/story_run.h"

namespace {

class StoryPackagesTest : public StoryRun {
protected:
    // Creates a package of a title that was opened this many days ago.
    void Keep(const std::string& folder, int group, int days) {
        const std::string path = folder + "/rain.ogg";
        ASSERT_FALSE(Files::Write(Packages() / path, "rain"));
        // The folder's own time tells when its title was last opened. It must be set after the
        // file is written, because creating a file in the folder updates it.
        std::filesystem::last_write_time(
            Packages() / folder, std::filesystem::file_time_type::clock::now() - std::chrono::days(days));
        list_[path].filePath = path;
        list_[path].downloadGroup = group;
    }
    // Names the folders whose listed files still exist, in the list's order and with a space after
    // each, as in "1 3 ".
    std::string Left() const {
        std::string left;
        for (const auto& [path, file] : list_)
            if (std::filesystem::exists(Packages() / path)) left += path.substr(0, path.find('/')) + " ";
        return left;
    }
    std::filesystem::path Packages() const { return Folder() / "dlc"; }

    Tacet::TcDownloadUtility::DlcVersionList list_;
};

TEST_F(StoryPackagesTest, DeletesFilesOfOldTitlesButNeverOfTheCurrentTitle) {
    Keep("1", 1, 90);
    Keep("2", 2, 90);
    Keep("3", 3, 5);
    Result(Tacet::TcDownloadUtility::SaveVersionList(list_));
    Finish(StoryPackages::Refresh(kTitle, kStory));
    EXPECT_EQ(Left(), "1 3 ");

    Keep("1", 1, 90);
    // Refreshing the first title must renew its 90 days, or the refresh of title 3 would delete it
    // as old.
    for (const int title : {kTitle, 3}) Finish(StoryPackages::Refresh(title, 0));
    EXPECT_EQ(Left(), "1 3 ") << "the title that was just read stays, although nothing new was downloaded";

    // With 0 days to keep, title 3 is already too old after five days.
    MasterDao::CheckConfigData(
        *Json::Parse(R"({"config_data": {"other": {"cache_story_resource_keep_days": 0}}})"));
    Finish(StoryPackages::Refresh(kTitle, kStory));
    EXPECT_EQ(Left(), "1 ");
    // remove deletes a folder only if it is empty and throws otherwise, so this also confirms that
    // no files were left inside.
    for (const char* gone : {"2", "3"}) std::filesystem::remove(Packages() / gone);
    Finish(StoryPackages::Refresh(kTitle, kStory));  // only files of the current title are left
    EXPECT_EQ(Left(), "1 ");
}

// The first chapter of a hidden story can be read before the story is bought.
TEST_F(StoryPackagesTest, FilesOfAHiddenStoryAreDownloadedToo) {
    // Differs from the title's own group, so its presence in the request can come only from the
    // hidden story.
    constexpr int kGroup = 55;
    const Json::Object hidden{{"st", MGstoryDao::TYPE_CAPITALIZATION}, {"dlgrid", kGroup}};
    Catalogue::Load({{"m_gstory", {{"hidden", Catalogue::Story(kStory, kTitle, hidden)}}}});
    Finish(StoryPackages::Refresh(kTitle, kStory));
    const auto calls = server_->Calls(Tacet::TcAppConfig::TACET_DOWNLOAD_API_URL);
    ASSERT_FALSE(calls.empty());
    EXPECT_EQ(calls.front().fields.at("download_group_list"), (Json::Array{kTitle, kGroup}));
}

}  // namespace
