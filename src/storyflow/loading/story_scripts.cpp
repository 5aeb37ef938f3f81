/*
 * Works out where a script lies on the server and on the disk, and downloads it for a waiting
 * reader or in advance. Both ways lead through DownloadScript(), where a lock on the file keeps
 * two downloads of the same script apart. A download that the reader waits for stops those in
 * advance. The latter are tried again after a pause, and end when the reader leaves the story.
 */
#include "interfaces/story_scripts.h"

#include "core/download/tc_download_utility.h"
#include "core/storage/file_utility.h"
#include "platform/files/files.h"
#include "platform/scene/task_lock.h"
#include "shell/calls/downloads.h"
#include "shell/language/translations.h"
#include "shell/names/story_scenes.h"
#include "shell/resident/resident_object.h"
#include "state/master/master_dao.h"
#include "storyflow/loading/materials.h"

namespace {

std::string FileName(std::string_view scriptId) { return fmt::format("{}.bytes", scriptId); }

// The id becomes part of a path and of a URL. A slash or backslash could lead to another folder,
// "?" and "#" would end the URL's path, and "%" would begin an escape.
bool IsFileName(std::string_view scriptId) {
    return !scriptId.empty() && scriptId.find_first_of("/\\?#%") == std::string_view::npos;
}

constexpr Seconds kPause{30};  // pause before a failed download is tried again

LockedFiles onTheWay;
RunState<TaskHandle> inAdvance;  // downloads scripts that may be read next

// Downloads a script. `isWanted`: the reader is waiting for it, and is told of a failure.
Task<bool> DownloadScript(int titleId, int gstoryId, std::string scriptId, std::filesystem::path file,
                          bool isWanted) {
    const std::string url = StoryScripts::Url(titleId, gstoryId, scriptId);
    // Counts as settled, since another attempt would fail in the same way; false would keep
    // DownloadInAdvance() in its loop. The caller can't conclude from true that the file exists.
    if (url.empty() || file.empty()) co_return true;
    TaskFileLock place(onTheWay);
    while (!place.TryLock({file})) co_await NextFrame{};
    // Comes after the lock: if this very script is being downloaded in advance, the reader waits
    // for that download instead of losing it.
    if (isWanted) inAdvance->Stop();  // frees the connection for this download
    // Checked under the lock, because the download waited for above may just have brought the
    // file. A damaged package doesn't count and is downloaded again.
    if (co_await CommonWebRequest::HasFile(file, StoryMaterials::IsValidPackage)) co_return true;
    const std::string translated =
        co_await TranslationHelper::GetTranslatedPath(url, titleId, gstoryId, isWanted);
    if (translated.empty()) co_return false;
    if (isWanted) co_return co_await CommonWebRequest::FetchFile(translated, file, true);
    // A missing file or a full disk can't be fixed by trying again.
    const auto download = co_await Tacet::TcDownloadUtility::StartDownload(translated, file);
    // True means here that there is no point in another attempt, not that the file has arrived.
    co_return !download.mayRetry;
}

// Takes the scripts in the given order, one at a time. The next one begins once DownloadScript()
// has returned true for the one before.
Task<> DownloadInAdvance(int titleId, int gstoryId, std::vector<std::string> scriptIds) {
    for (const std::string& id : scriptIds) {
        const auto file = StoryScripts::File(titleId, gstoryId, id);
        while (!co_await DownloadScript(titleId, gstoryId, id, file, false)) co_await kPause;
    }
}

Task<> EndWithStory(TaskHandle fetching) {
    while (fetching.IsRunning() && StoryScenes::IsInStory()) co_await NextFrame{};
    fetching.Stop();
}

}  // namespace

std::string StoryScripts::Url(int titleId, int gstoryId, std::string_view scriptId) {
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    if (!title || !IsFileName(scriptId)) return {};
    // The domain must end with a slash, as none is added. Story 12 and script 55 end in
    // "/gstory/12/scripts/55.bytes".
    return fmt::format("{}contents/{}/gstory/{}/scripts/{}", MasterDao::SRC_DOMAIN(), title->domainName,
                       gstoryId, FileName(scriptId));
}

std::filesystem::path StoryScripts::Folder(int titleId, int gstoryId) {
    return FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::Story,
                                        fmt::format("{}/{}", titleId, gstoryId));
}

std::filesystem::path StoryScripts::File(int titleId, int gstoryId, std::string_view scriptId) {
    if (!IsFileName(scriptId)) return {};
    return Files::ResolveInside(Folder(titleId, gstoryId), FileName(scriptId))
        .value_or(std::filesystem::path());
}

Task<bool> StoryScripts::Fetch(int titleId, int gstoryId, std::string scriptId, std::filesystem::path file) {
    return DownloadScript(titleId, gstoryId, std::move(scriptId), std::move(file), true);
}

// Call this while a story is open, otherwise EndWithStory() stops the downloads at once. A new
// list replaces the previous one, whose watcher then ends with it.
void StoryScripts::FetchInAdvance(int titleId, int gstoryId, std::vector<std::string> scriptIds) {
    auto& resident = Resident();
    inAdvance->Stop();
    inAdvance = resident.Start(DownloadInAdvance(titleId, gstoryId, std::move(scriptIds)));
    resident.Start(EndWithStory(inAdvance));
}
