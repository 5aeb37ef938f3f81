/*
 * Moves one archive between its states on disk. The state is read from the files each time and not
 * stored, so it outlasts a restart. A download puts the zip file beside the folder, unpacking
 * removes it as the last step, and a failure there deletes both, which leads back to
 * NeedsDownload.
 */
#include "seekstory/data/seek_story_file_loader.h"

#include "core/storage/file_utility.h"
#include "core/storage/zip_file_utility.h"
#include "platform/files/files.h"
#include "shell/calls/downloads.h"

namespace Pirou::SeekStory {

SeekStoryFileLoader::FileStatus SeekStoryFileLoader::GetFileStatus() const {
    // Checked first, because an interrupted unpacking may already have left an ".evidence" file in
    // the folder.
    if (FileUtility::IsFile(saveArchivePath())) return FileStatus::NeedsUnzip;
    // With an error code, a missing folder yields no entries instead of an exception, and so
    // NeedsDownload.
    std::error_code error;
    for (std::filesystem::directory_iterator entry(Folder(), error), end; !error && entry != end;
         entry.increment(error))
        if (entry->path().extension() == ".evidence") return FileStatus::Ready;
    return FileStatus::NeedsDownload;
}

std::filesystem::path SeekStoryFileLoader::GetPathOfFile(std::string_view fileName) const {
    return Files::ResolveInside(Folder(), fileName).value_or(std::filesystem::path());
}

Task<> SeekStoryFileLoader::DeleteIfDamaged() const {
    CommonWebRequest::FileList files = FileUtility::AllFiles(Folder());
    const CommonWebRequest::FileList damaged = co_await CommonWebRequest::MissingFiles(std::move(files));
    // One damaged file costs the whole archive, since the server's zip file is fetched only as a
    // whole.
    if (!damaged.empty()) Delete();
}

// A damaged disk may have such files.
void SeekStoryFileLoader::DeleteFilesInPlaceOfFolders() const {
    // A file in place of any of these folders would keep the folder from being created.
    for (const auto& folder : {saveDirectoryPath_.parent_path(), saveDirectoryPath_, Folder()})
        FileUtility::DeleteFile(folder);
}

Task<bool> SeekStoryFileLoader::DownloadZipFile(std::string url) const {
    DeleteFilesInPlaceOfFolders();
    const bool isFetched = co_await CommonWebRequest::Download(url, saveArchivePath(), true);
    co_return isFetched;
}

Task<bool> SeekStoryFileLoader::UnzipFile(std::function<void(int, int)> onProgress) const {
    DeleteFilesInPlaceOfFolders();
    // The target is the story's folder, but GetFileStatus() looks in Folder(), so the files must
    // arrive in a subfolder named after the archive.
    const bool isUnpacked =
        co_await ZipFileUtility::UnZip(saveArchivePath(), saveDirectoryPath_, onProgress, true);
    if (isUnpacked)
        FileUtility::DeleteFile(saveArchivePath());
    else
        Delete();
    co_return isUnpacked;
}

void SeekStoryFileLoader::Delete() const {
    // The folder goes first: if this is interrupted, a remaining zip file still marks the archive
    // as not Ready.
    FileUtility::DeleteDirectory(Folder());
    FileUtility::DeleteFile(saveArchivePath());
}

}  // namespace Pirou::SeekStory
