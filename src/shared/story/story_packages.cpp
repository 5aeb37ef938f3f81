/*
 * Brings the packages of the opened story up to date and then clears out those of titles left
 * unused for too long. Refresh runs the steps in order: collect the groups in use, download them,
 * mark the title's folder as used, then delete old groups that the opened story doesn't share.
 */
#include "shared/story/story_packages.h"

#include "core/json/number.h"
#include "core/storage/file_utility.h"
#include "state/master/master_dao.h"

namespace {

using Tacet::TcDownloadUtility::TcDownloadApiHandler;

// A group id of 0 means that there is no package. The result can be empty, or hold the same group
// twice if title and story share it.
std::vector<int> GroupsOf(int titleId, int gstoryId) {
    std::vector<int> groups;
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    const auto story = MasterDao::MGstoryDao()->GetAnyDto(gstoryId);
    if (title && title->dlgroupId != 0) groups.push_back(title->dlgroupId);
    if (story && story->dlgroupId != 0) groups.push_back(story->dlgroupId);
    return groups;
}

// Returns the titles whose folders weren't used for longer than the server's limit.
std::vector<int> ForgottenTitles(const std::filesystem::path& root, int currentTitle) {
    std::vector<int> titles;
    std::error_code ignored;  // there may be no packages yet
    for (const auto& entry : std::filesystem::directory_iterator(root, ignored)) {
        // Folders are named after title ids, so an entry whose name gives no positive number is
        // passed over.
        const int title = Json::Number(entry.path().filename().string());
        if (!entry.is_directory() || title <= 0 || title == currentTitle) continue;
        if (FileUtility::IsDeleteCheck(FileUtility::LastUse(entry), MasterDao::MCacheStoryResourceKeepDays()))
            titles.push_back(title);
    }
    return titles;
}

std::vector<int> GroupsToDelete(const std::vector<int>& titles, const std::vector<int>& inUse) {
    std::vector<int> groups;
    for (const int title : titles) {
        groups.push_back(title);
        for (const auto& story : MasterDao::MGstoryDao()->GetDtoListTitle(title))
            if (story->dlgroupId != 0) groups.push_back(story->dlgroupId);
    }
    // Groups can be shared between titles, so those of the opened story must stay. With groups 5
    // and 7 collected and 7 in use, only 5 is deleted.
    std::erase_if(groups, [&](int group) { return std::ranges::count(inUse, group) != 0; });
    return groups;
}

}  // namespace

Task<> StoryPackages::Refresh(int titleId, int gstoryId, OnProgress onProgress) {
    const std::vector<int> groups = GroupsOf(titleId, gstoryId);
    if (!onProgress) onProgress = [](const TcDownloadApiHandler::ProgressInfo&) {};
    TcDownloadApiHandler packages(groups);
    co_await packages.ConnectStartAsync(onProgress);

    const auto root = FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::dlc);
    // Renews the title's last use, from which ForgottenTitles later works out whether its folder
    // is too old.
    FileUtility::MarkUse(root / std::to_string(titleId));
    const std::vector<int> forgotten = GroupsToDelete(ForgottenTitles(root, titleId), groups);
    if (forgotten.empty()) co_return;  // an empty list would delete all groups
    TcDownloadApiHandler old(forgotten);
    co_await old.DeleteStartAsync();
}
