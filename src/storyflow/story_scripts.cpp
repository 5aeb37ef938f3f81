/*
 * Works out where a script lies on the server and in the cache, and downloads it if it isn't
 * cached. Url and File return an empty value for ids they can't use, and Fetch takes that as
 * nothing to do. Both end in the same file name, such as 12.bytes for the id 12.
 */
#include "storyflow/story_scripts.h"

#include "core/storage/file_utility.h"
#include "platform/files/files.h"
#include "shell/calls/downloads.h"
#include "state/master/master_dao.h"

namespace {

std::string FileName(std::string_view scriptId) { return fmt::format("{}.bytes", scriptId); }

// Slashes would lead to another folder, and ?, # and % have a meaning of their own in a URL.
bool IsFileName(std::string_view scriptId) {
    return !scriptId.empty() && scriptId.find_first_of("/\\?#%") == std::string_view::npos;
}

}  // namespace

std::string StoryScripts::Url(int titleId, int gstoryId, std::string_view scriptId) {
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    if (!title || !IsFileName(scriptId)) return {};
    return fmt::format("{}contents/{}/gstory/{}/scripts/{}", MasterDao::SRC_DOMAIN(), title->domainName,
                       gstoryId, FileName(scriptId));
}

std::filesystem::path StoryScripts::Folder(int titleId, int gstoryId) {
    return FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::Story,
                                        fmt::format("{}/{}", titleId, gstoryId));
}

std::filesystem::path StoryScripts::File(int titleId, int gstoryId, std::string_view scriptId) {
    if (!IsFileName(scriptId)) return {};
    return Files::Inside(Folder(titleId, gstoryId), FileName(scriptId)).value_or(std::filesystem::path());
}

Task<bool> StoryScripts::Fetch(std::string url, std::filesystem::path file) {
    // True here means that no download is needed, not that the file exists: an empty URL or path
    // also gives true.
    if (url.empty() || file.empty() || FileUtility::IsFile(file)) co_return true;
    co_return co_await CommonWebRequest::Download(url, file, true);
}
