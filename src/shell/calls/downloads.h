// Pictures and files of the server, for every screen:
//
//     if (const PictureRef picture = co_await CommonWebRequest::Texture(url)) jacket_->SetPicture(picture);
//
// A download ends with the object whose task waits for it. Main thread only.
#pragma once

#include "platform/draw/picture.h"
#include "platform/media/integrity.h"
#include "platform/scene/task.h"

namespace CommonWebRequest {

struct LoadedPicture {
    PictureRef picture;      // null when there is none to be had
    bool mayRetry = false;   // for now: later there may be one
    bool isRefused = false;  // likewise, as the server has too much to do

    operator PictureRef() const { return picture; }  // NOLINT: most want nothing else
};
// From the cache, or else from the server and into the cache. The server hears of one that isn't to be had.
Task<LoadedPicture> Texture(std::string url);

// What stands at an address, also saved to a file where one is given. The reader may try again as often as it
// fails: null when they have given up.
Task<std::shared_ptr<const std::string>> Load(std::string url, std::filesystem::path savePath = {});

// Saves a file. With `popup`, the reader may try again as often as it fails: false when they have given up.
// Without, one attempt is made, and true only says that it is over: look for the file.
Task<bool> Download(std::string url, std::filesystem::path savePath, bool popup);

// Which of these files are to be fetched: those that aren't on the device, and those that can't be read, each
// once in a run. If another is no better, it stays as it is.
using FileList = std::vector<std::filesystem::path>;
using CanRead = bool (*)(const std::filesystem::path&);
Task<FileList> MissingFiles(FileList files, CanRead canRead = Media::CanReadFile);
// The same for one file: false when it is to be fetched.
Task<bool> HasFile(std::filesystem::path file, CanRead canRead = Media::CanReadFile);
// As Download, but in place of a damaged file: where no other can be had, it stays, and nobody is asked.
// Returns whether there is a file.
Task<bool> FetchFile(std::string url, std::filesystem::path file, bool popup);

// The file in the cache that belongs to an address; empty for one that isn't to be cached.
std::filesystem::path GetSaveFilePath(const std::string& url);

}  // namespace CommonWebRequest
