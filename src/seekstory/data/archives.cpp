// Downloads and unpacks the archives for a chapter's games.

#include "core/storage/file_utility.h"
#include "core/storage/session_data.h"
#include "platform/files/data_folder.h"
#include "platform/log.h"
#include "platform/run_state.h"
#include "seekstory/data/seek_story_scene_handler_data.h"
#include "state/master/config.h"
#include "state/master/master_dao.h"

namespace {

using Pirou::SeekStory::SeekStoryFileLoader;
using FileStatus = SeekStoryFileLoader::FileStatus;
using Loaders = std::vector<SeekStoryFileLoader>;
namespace fs = std::filesystem;

constexpr float kDownload = 0.2f;  // share of an archive's progress; the rest is for unpacking

// InitWithGetScriptApiResponse() replaces the contents of both. The other functions below only
// read or copy them.
RunState<SeekStorySceneHandlerData> data_;
RunState<Loaders> _fileLoaders;

fs::path ArchiveRootDir() { return DataFolder::Path() / "SeekStory"; }

// The ids come from the session, but the folder on disk comes from the id given to
// InitWithGetScriptApiResponse(), so both must mean the same story. For story 12 and archive "a1",
// the URL ends in "gstory/12/seek/a1.zip".
std::string GetArchiveURL(std::string_view archiveName) {
    const auto title = MasterDao::MTitleDao()->GetDto(SessionData::Get<int>(SessionDataKey::TITLE_ID));
    return fmt::format("{}contents/{}/gstory/{}/seek/{}.zip", MasterDao::SRC_DOMAIN(),
                       title ? title->domainName : "", SessionData::Get<int>(SessionDataKey::GSTORY_ID),
                       archiveName);
}

// False for names that lead to another folder.
bool IsFileName(const std::string& name) {
    // filename() returns "." and ".." unchanged, so the comparison alone would let them pass.
    // "a/b" fails it, because its filename is "b".
    return name != ".." && name != "." && fs::path(name).filename() == name;
}

void PurgeStory(const fs::path& story, const Loaders& current) {
    const int keepDays = MasterDao::MCacheStoryResourceKeepDays();
    for (const auto& archive : fs::directory_iterator(story)) {
        // The paths can be compared directly: the iterators extend ArchiveRootDir() by story and
        // archive name, just as Folder() is built.
        const bool isCurrent = std::ranges::count(current, archive.path(), &SeekStoryFileLoader::Folder) > 0;
        if (archive.is_directory() && !isCurrent &&
            FileUtility::IsDeleteCheck(FileUtility::LastUse(archive.path()), keepDays))
            FileUtility::DeleteDirectory(archive.path());
    }
    // A zip file that still waits to be unpacked isn't a directory, so the loop leaves it, and it
    // keeps the story's folder alive.
    if (fs::is_empty(story)) FileUtility::DeleteDirectory(story);
}

void PurgeOldArchives(const Loaders& current) {
    if (!fs::exists(ArchiveRootDir())) return;
    try {
        for (const auto& entry : fs::directory_iterator(ArchiveRootDir())) {
            if (entry.is_directory())
                PurgeStory(entry.path(), current);
            else
                FileUtility::DeleteFile(entry.path());
        }
    } catch (const fs::filesystem_error& error) {
        // A failed purge only leaves old files behind, so the download goes on.
        Log::Info("SeekStorySceneHandler: 古いファイルの削除に失敗: {}", error.what());
    }
}

// Unpacks the zip file if it is already there. Otherwise, or if that fails, downloads it and unpacks it.
Task<bool> Prepare(SeekStoryFileLoader archive, std::function<void(float)> add) {
    // The unpacker reports running counts, but add() takes increments, so `told` holds the last
    // count. With a total of 50, reports of 10 and then 25 add 0.8 * 10 / 50 = 0.16 and 0.8 * 15 /
    // 50 = 0.24.
    const auto onProgress = [add, told = 0](int done, int total) mutable {
        add((1 - kDownload) * static_cast<float>(done - std::exchange(told, done)) /
            static_cast<float>(total));
    };
    if (archive.GetFileStatus() == FileStatus::NeedsUnzip) {
        if (co_await archive.UnzipFile(onProgress)) co_return true;
    }
    // If unpacking failed above, UnzipFile() has already deleted the zip file and the folder, so
    // the download starts afresh.
    const std::string url = GetArchiveURL(archive.Name());
    if (!co_await archive.DownloadZipFile(url)) co_return false;
    add(kDownload);
    co_return co_await archive.UnzipFile(onProgress);
}

}  // namespace

namespace SeekStorySceneHandler {

void InitWithGetScriptApiResponse(const Json::Object& reply, int gStoryId) {
    data_ = SeekStorySceneHandlerData();
    data_->ApplyGetScriptApiResponse(reply);
    _fileLoaders->clear();
    const fs::path story = ArchiveRootDir() / std::to_string(gStoryId);
    for (const std::string& name : data_->GetRequiredArchiveNames()) {
        // A rejected name gets no loader, so LoaderOf() returns nullopt for it later.
        if (!IsFileName(name)) continue;
        _fileLoaders->emplace_back(story, name);
        FileUtility::MarkUse(_fileLoaders->back().Folder());
    }
}

// The next InitWithGetScriptApiResponse() replaces what this refers to, so a task that waits must
// copy what it needs first.
const SeekStorySceneHandlerData& Data() { return *data_; }

std::optional<SeekStoryFileLoader> LoaderOf(std::string_view archiveName) {
    const auto found = std::ranges::find(*_fileLoaders, archiveName, &SeekStoryFileLoader::Name);
    return found == _fileLoaders->end() ? std::nullopt : std::optional(*found);
}

Task<> DeleteDamagedArchives() {
    // A copy, because the list may be cleared and refilled while the loop waits.
    const Loaders archives = *_fileLoaders;
    for (const SeekStoryFileLoader& archive : archives) {
        // A deleted archive is no longer Ready, so this has to finish before
        // NeedsDownloadAndUnzip() is asked, or the damage goes unnoticed there.
        if (archive.GetFileStatus() == FileStatus::Ready) co_await archive.DeleteIfDamaged();
    }
}

bool NeedsDownloadAndUnzip() {
    return std::ranges::any_of(*_fileLoaders, [](const SeekStoryFileLoader& archive) {
        return archive.GetFileStatus() != FileStatus::Ready;
    });
}

Task<bool> DownloadAndUnzipArchivesTask(std::function<void(float)> onProgress) {
    const Loaders archives = *_fileLoaders;
    PurgeOldArchives(archives);
    // Shared, because `add` is copied into Prepare() and its callbacks, and all copies must add to
    // one sum. With 4 archives, a Ready one adds 0.25; a downloaded one adds 0.05 for the download
    // and 0.2 for unpacking.
    const auto progress = std::make_shared<float>(0.0f);
    const std::function<void(float)> add = [=, count = static_cast<float>(archives.size())](float share) {
        *progress += share / count;
        onProgress(*progress);
    };
    // Reports the start at once, since a download adds its share only when the whole zip file has
    // arrived.
    add(0);
    for (const SeekStoryFileLoader& archive : archives) {
        if (archive.GetFileStatus() == FileStatus::Ready) {
            add(1);
            continue;
        }
        // The first failure ends the task. Archives that are already unpacked stay, and the next
        // call skips them as Ready.
        if (!co_await Prepare(archive, add)) co_return false;
    }
    co_return true;
}

bool NeedsPlaySeek(const std::string& scriptId, SeekPlayTiming timing) {
    return data_->Find(scriptId, timing) != nullptr;
}

}  // namespace SeekStorySceneHandler
