// One archive of a chapter's games: a zip from the server, unpacked into a folder of its name.
#pragma once

#include "platform/scene/task.h"

namespace Pirou::SeekStory {

class SeekStoryFileLoader {
public:
    enum class FileStatus { NeedsDownload, NeedsUnzip, Ready };

    SeekStoryFileLoader(std::filesystem::path saveDirectoryPath, std::string dataName)
        : saveDirectoryPath_(std::move(saveDirectoryPath)), dataName_(std::move(dataName)) {}

    const std::string& Name() const { return dataName_; }
    std::filesystem::path Folder() const { return saveDirectoryPath_ / dataName_; }
    std::filesystem::path saveArchivePath() const { return saveDirectoryPath_ / (dataName_ + ".zip"); }

    // The zip goes only once all of it is unpacked: where there is one, the folder isn't complete.
    FileStatus GetFileStatus() const;
    std::filesystem::path GetPathOfFile(
        std::string_view fileName) const;  // empty for one that lies elsewhere

    // Once unpacked, a file may be damaged: then all of them go, to be fetched anew.
    Task<> DeleteIfDamaged() const;
    Task<bool> DownloadZipFile(std::string url) const;
    Task<bool> UnzipFile(std::function<void(int done, int total)> onProgress) const;
    void Delete() const;  // so that it is fetched anew

private:
    void MakeRoom() const;

    std::filesystem::path saveDirectoryPath_;
    std::string dataName_;
};

}  // namespace Pirou::SeekStory
