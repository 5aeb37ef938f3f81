// Loads pictures and files from the server:
//
//     if (const PictureRef picture = co_await CommonWebRequest::Texture(url)) jacket_->SetPicture(picture);
//
// A download is cancelled when the task that waits for it ends. Main thread only.
#pragma once

#include "platform/draw/picture.h"
#include "platform/media/integrity.h"
#include "platform/scene/task.h"

namespace CommonWebRequest {

struct LoadedPicture {
    PictureRef picture;     // null if it can't be loaded
    bool canRetry = false;  // the download failed, but may work later
    bool isServerBusy = false;

    operator PictureRef() const { return picture; }  // NOLINT: most callers need only the picture
};
// Loads a picture from the cache, or else from the server. Reports failed downloads to the server.
Task<LoadedPicture> Texture(std::string url);

// Loads the data at an address, and also saves it if there is a path. If it fails, the reader can retry;
// returns null when they give up.
Task<std::shared_ptr<const std::string>> Load(std::string url, std::filesystem::path savePath = {});

// Saves a file. With `popup`, the reader can retry after each failure; returns false when they give up.
// Without `popup`, there is one attempt, and the result is always true: check whether the file exists.
Task<bool> Download(std::string url, std::filesystem::path savePath, bool popup);

using FileList = std::vector<std::filesystem::path>;
using CanRead = bool (*)(const std::filesystem::path&);  // false if a file is damaged
// Returns the files that must be downloaded, because they don't exist or can't be read. A damaged file is
// returned only once in a run: if the new file is damaged, too, it is kept.
Task<FileList> MissingFiles(FileList files, CanRead canRead = Media::CanReadFile);
// True if the file needn't be downloaded, because it exists and can be read. A damaged file counts as missing
// only once in a run, as in MissingFiles.
Task<bool> HasFile(std::filesystem::path file, CanRead canRead = Media::CanReadFile);
// Downloads a file. If there is an old file, a failure leaves it as it is, and the reader isn't asked to
// retry. Returns whether the file exists.
Task<bool> FetchFile(std::string url, std::filesystem::path file, bool popup);

// Returns the path at which the file from this address is cached; empty if files from there are never cached.
std::filesystem::path GetSaveFilePath(const std::string& url);

}  // namespace CommonWebRequest
