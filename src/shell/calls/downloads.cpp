/*
 * Turns addresses into cached files and pictures, and works out which files must be fetched again.
 * Texture maps an address to a cache path, reads that file if it can, and otherwise downloads and
 * decodes the bytes. Load repeats a download until it succeeds or the reader gives up; Download
 * and FetchFile build on it. MissingFiles checks files in the background and remembers the damaged
 * ones it has returned, which changes the answers of later calls.
 */
#include "shell/calls/downloads.h"

#include "core/download/tc_download_utility.h"
#include "core/json/number.h"
#include "core/net/parsed_url.h"
#include "core/storage/file_utility.h"
#include "core/storage/string_utility.h"
#include "platform/device/date_time.h"
#include "platform/files/files.h"
#include "platform/run_state.h"
#include "platform/scene/run_in_background.h"
#include "platform/scene/task_lock.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/master/config.h"

namespace {

using ErrorCallDao::ERROR_TYPE;
using Tacet::TcDownloadResult;

// Null both for a file that can't be read and for bytes that can't be decoded, so Texture
// downloads the picture in either case.
PictureRef ReadPicture(const std::filesystem::path& file) {
    const auto bytes = Files::Read(file);
    return bytes ? Picture::Decode(*bytes) : nullptr;
}

LockedFiles picturesOnTheWay;
RunState<std::set<std::filesystem::path>> fetchedAgain;  // damaged files that MissingFiles has returned

}  // namespace

namespace CommonWebRequest {

std::filesystem::path GetSaveFilePath(const std::string& url) {
    using FileUtility::CACHE_TYPE;
    const ParsedUrl address(url);
    const StringUtility::Query values = StringUtility::ParseQueryString(address.query);
    const auto type =
        std::ranges::find(values, MasterDao::MCacheTypeParamName(), &StringUtility::Query::value_type::first);
    if (type == values.end()) return {};
    const auto cache = static_cast<CACHE_TYPE>(Json::Number(type->second));
    // Only the Daily cache is given the date number, so its path for the same address changes from
    // day to day.
    const std::string today = std::to_string(Dates::DateNumber(Dates::Now()));
    const auto folder = FileUtility::GetCacheDirPath(cache, cache == CACHE_TYPE::Daily ? today : "");
    if (folder.empty() || address.path.empty()) return {};
    // The first character is cut off because a path with a leading slash would count as absolute:
    // "/img/a.png" becomes "img/a.png".
    return Files::ResolveInside(folder, address.path.substr(1)).value_or(std::filesystem::path());
}

Task<LoadedPicture> Texture(std::string url) {
    if (url.empty()) co_return LoadedPicture{};  // there is no picture, so nothing has failed
    const std::filesystem::path file = GetSaveFilePath(url);
    // If several callers want the same picture at once, the first one downloads it. The others wait and then
    // read the file.
    TaskFileLock place(picturesOnTheWay);
    // Without a cache path there is nothing to lock or wait for, so such a call goes straight to
    // its own download.
    const bool isFirst = file.empty() || place.TryLock({file});
    if (!isFirst) HttpExchange::Prioritize(url);
    while (!isFirst && picturesOnTheWay->contains(file)) co_await NextFrame{};

    if (!file.empty()) {
        const auto read = [file] { return ReadPicture(file); };
        // If the file is damaged, the picture is downloaded again.
        if (PictureRef picture = co_await RunInBackground(read)) co_return LoadedPicture{picture};
    }
    const auto download =
        co_await Tacet::TcDownloadUtility::StartDownload(url, file, {}, HttpExchange::kPictureLimit);
    if (download.Result == TcDownloadResult::Success) {
        const auto decode = [bytes = download.bytes] { return Picture::Decode(*bytes); };
        const PictureRef picture = co_await RunInBackground(decode);
        // If the bytes can't be decoded, the picture is null but canRetry stays false, because the
        // download itself succeeded.
        co_return LoadedPicture{picture};
    }
    // Released before the report is sent, so that callers waiting for this file don't have to wait
    // for the report as well.
    place.Unlock();
    co_await ErrorCallDao::DoErrorCallPostAPI("IMAGE_NOT_AVAILABLE url=" + url, ERROR_TYPE::INFO);
    co_return LoadedPicture{.canRetry = download.mayRetry, .isServerBusy = download.isServerBusy};
}

Task<std::shared_ptr<const std::string>> Load(std::string url, std::filesystem::path savePath) {
    while (true) {
        const auto download = co_await Tacet::TcDownloadUtility::StartDownload(url, savePath);
        if (download.Result == TcDownloadResult::Success) co_return download.bytes;
        Task<bool> retry = CommonPopupManager::AskToRetry(download.isDeviceFull ? Message::LackSpace
                                                                                : Message::ApiErrorTimeout);
        // Timeouts aren't reported. After other failures, the report is awaited first and the
        // reader's answer second.
        if (download.Result != TcDownloadResult::ErrorDownloadTimeout)
            co_await ErrorCallDao::DoErrorCallPostAPI(fmt::format(Message::ErrorMaterial, url));
        if (!co_await std::move(retry)) co_return nullptr;
    }
}

Task<bool> Download(std::string url, std::filesystem::path savePath, bool popup) {
    if (popup) {
        const auto bytes = co_await Load(url, savePath);
        co_return bytes != nullptr;
    }
    co_await Tacet::TcDownloadUtility::StartDownload(url, savePath);
    co_return true;
}

Task<FileList> MissingFiles(FileList files, CanRead canRead) {
    // A file returned earlier as damaged is no longer checked while it exists. If it has been
    // deleted since, it stays in the list and is returned again.
    std::erase_if(files,
                  [](const auto& file) { return fetchedAgain->contains(file) && FileUtility::IsFile(file); });
    // Works on copies, away from the main thread, so canRead must not touch state that belongs to
    // that thread.
    const auto find = [files, canRead] {
        FileList missing;
        std::ranges::remove_copy_if(files, std::back_inserter(missing), canRead);
        return missing;
    };
    const FileList missing = files.empty() ? files : co_await RunInBackground(find);
    // Files that don't exist aren't remembered, so after their first download they still get a
    // check and, if damaged, one more download.
    std::ranges::copy_if(missing, std::inserter(*fetchedAgain, fetchedAgain->end()), FileUtility::IsFile);
    co_return missing;
}

// Asking uses up the one chance: after false for a damaged file, the next call returns true even
// if nobody has replaced it.
Task<bool> HasFile(std::filesystem::path file, CanRead canRead) {
    const FileList missing = co_await MissingFiles({std::move(file)}, canRead);
    co_return missing.empty();
}

Task<bool> FetchFile(std::string url, std::filesystem::path file, bool popup) {
    co_await Download(std::move(url), file, popup && !FileUtility::IsFile(file));
    // Download's own result says nothing here, as it is true without a popup even after a failure.
    co_return FileUtility::IsFile(file);
}

}  // namespace CommonWebRequest
