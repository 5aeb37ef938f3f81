// An archive for a chapter's games: a zip file from the server, unpacked into a folder with the same name.
#pragma once

#include "platform/scene/task.h"

namespace Pirou::SeekStory {

class SeekStoryFileLoader {
public:
    enum class FileStatus { NeedsDownload, NeedsUnzip, Ready };

    SeekStoryFileLoader(std::filesystem::path saveDirectoryPath, std::string dataName)
        : saveDirectoryPath_(std::move(saveDirectoryPath)), dataName_(std::move(dataName)) {}

    const std::string& Name() const { return dataName_; }  // without ".zip"
    std::filesystem::path Folder() const { return saveDirectoryPath_ / dataName_; }
    std::filesystem::path saveArchivePath() const { return saveDirectoryPath_ / (dataName_ + ".zip"); }

    // NeedsUnzip while the zip file exists: it is deleted when everything is unpacked.
    FileStatus GetFileStatus() const;
    // The path of an unpacked file. Empty if the name leads out of the folder.
    std::filesystem::path GetPathOfFile(std::string_view fileName) const;

    // Deletes the archive if one of its files is damaged, so that it is downloaded again.
    Task<> DeleteIfDamaged() const;
    Task<bool> DownloadZipFile(std::string url) const;
    Task<bool> UnzipFile(std::function<void(int done, int total)> onProgress) const;
    void Delete() const;

private:
    void DeleteFilesInPlaceOfFolders() const;

    std::filesystem::path saveDirectoryPath_;
    std::string dataName_;
};

}  // namespace Pirou::SeekStory
