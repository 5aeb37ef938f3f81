#include "core/download/tc_download_api_handler.h"

#include <boost/algorithm/string/predicate.hpp>

#include "core/net/crypt.h"
#include "core/net/tc_http_web_request.h"
#include "core/storage/file_utility.h"
#include "platform/files/files.h"
#include "platform/log.h"
#include "platform/scene/run_in_background.h"

namespace Tacet::TcDownloadUtility {

namespace {

using Result = TcDownloadApiHandler::Result;

Result ResultOf(TcHttpWebRequest::ErrorStatus status) {
    using enum TcHttpWebRequest::ErrorStatus;
    switch (status) {
        case Timeout:
            return Result::ErrorApiTimeout;
        case Transferred:
            return Result::ErrorApiTransferred;
        case Maintenance:
            return Result::ErrorApiMaintenance;
        case MaintenanceParts:
            return Result::ErrorApiMaintenanceParts;
        case ForceUpdate:
            return Result::ErrorApiForceUpdate;
        default:
            return Result::ErrorApiUnknown;
    }
}

Result ResultOf(TcDownloadResult result) {
    using enum TcDownloadResult;
    switch (result) {
        case Success:
            return Result::Success;
        case ErrorDownloadTimeout:
            return Result::ErrorDownloadTimeout;
        case ErrorDownloadConnect:
            return Result::ErrorDownloadConnect;
        case ErrorStorage:
            return Result::ErrorDownloadStorage;
        default:
            return Result::ErrorDownloadUnknown;
    }
}

// Returns the MD5 of each file on the device, empty for missing files.
Task<std::vector<std::string>> CalcHashes(const std::vector<DlcFile>& files) {
    std::vector<std::filesystem::path> places;
    for (const DlcFile& file : files) places.push_back(file.LocalPath().value_or(""));
    const auto calc = [places] {
        std::vector<std::string> hashes;
        for (const std::filesystem::path& place : places) {
            const std::optional<std::string> bytes = Files::Read(place);
            hashes.push_back(bytes ? Crypt::CalcMD5(*bytes) : "");
        }
        return hashes;
    };
    co_return co_await RunInBackground(calc);
}

void Delete(const DlcFile& file) {
    if (const auto place = file.LocalPath()) FileUtility::DeleteFile(*place);
}

}  // namespace

Task<> TcDownloadApiHandler::ConnectStartAsync(OnAction onAction) {
    ProgressInfo info{.result = Result::Success};
    if (processStatus_ == ProcessStatus::ConnectApi) {
        info.result = co_await ProcessConnectApi();
        if (info.result == Result::Success) processStatus_ = ProcessStatus::Download;
    }
    if (processStatus_ == ProcessStatus::Download) {
        info.result = Result::Downloading;
        info.downloadRequestCount = static_cast<int>(request_.RequestCount());
        const auto report = [&](float progress) {
            info.downloadFileProgress = progress;
            info.downloadedCount = static_cast<int>(request_.DownloadedCount());
            onAction(info);
        };
        info.result = co_await ProcessDownload(report);
        if (info.result == Result::Success) processStatus_ = ProcessStatus::Complete;
    }
    onAction(info);
}

Task<Result> TcDownloadApiHandler::ProcessConnectApi() {
    dlcVersionList_ = co_await LoadVersionList();
    const ApiResponseInfo reply =
        co_await SendOnce(TcAppConfig::TACET_DOWNLOAD_API_URL,
                          {{"download_group_list", Json::Array(groupList_.begin(), groupList_.end())}});
    if (!reply.result) co_return ResultOf(reply.errorInfo.errorStatus);

    Json::Reader reader(*reply.data, TcAppConfig::TACET_DOWNLOAD_API_URL);
    const bool status = reader.Needed("status", Json::Rule::AsFlag);
    const bool isForceCalcHash = reader.Optional("is_force_calc_hash", Json::Rule::AsFlag);
    std::optional<std::vector<DlcFile>> files;
    reader.Nullable("dlc_list", Json::Rule::AllOrNothing).Into(files);
    if (!reader.Ok() || !status) co_return Result::ErrorApiUnknown;
    if (!files) co_return Result::Success;

    std::vector<std::string> hashes;
    if (isForceCalcHash && !dlcVersionList_.empty())
        hashes = ListedHashes(*files);
    else
        hashes = co_await CalcHashes(*files);
    if (groupList_.empty()) DeleteUnlisted(*files);
    for (std::size_t i = 0; i < files->size(); ++i) AddIfOutdated((*files)[i], hashes[i]);
    co_return Result::Success;
}

void TcDownloadApiHandler::AddIfOutdated(const DlcFile& file, const std::string& hashOnDevice) {
    const auto place = file.LocalPath();
    if (!place) return Log::Warning("A package has a file with an invalid path: \"{}\"", file.filePath);
    if (hashOnDevice.empty() || !boost::iequals(hashOnDevice, file.hash))
        request_.Add({.Url = TcAppConfig::TACET_DOWNLOAD_API_DLC_URL_ROOT() + file.fileDir + file.filePath,
                      .SavePath = *place,
                      .UrlParam = {{"v", file.hash}}});
    dlcVersionList_[file.filePath] = file;
}

void TcDownloadApiHandler::DeleteUnlisted(const std::vector<DlcFile>& files) {
    std::set<std::string_view> listed;
    for (const DlcFile& file : files) listed.insert(file.filePath);
    std::erase_if(dlcVersionList_, [&](const auto& entry) {
        if (listed.contains(entry.first)) return false;
        Delete(entry.second);
        return true;
    });
}

// A file that exists but isn't in the stored list counts as up to date.
std::vector<std::string> TcDownloadApiHandler::ListedHashes(const std::vector<DlcFile>& files) const {
    std::vector<std::string> hashes;
    for (const DlcFile& file : files) {
        const auto known = dlcVersionList_.find(file.filePath);
        const bool isThere = FileUtility::IsFile(file.LocalPath().value_or(""));
        hashes.push_back(!isThere ? "" : known == dlcVersionList_.end() ? file.hash : known->second.hash);
    }
    return hashes;
}

Task<Result> TcDownloadApiHandler::ProcessDownload(std::function<void(float)> onProgress) {
    Result result = Result::Success;
    if (!request_.IsAllCompleted()) {
        const auto note = [&result](const Core::TcDownloadData& download) {
            result = ResultOf(download.Result);
        };
        co_await request_.ConnectStartAsync(std::move(onProgress), note);
        if (!request_.IsAllCompleted()) co_return result;
    }
    const std::error_code error = co_await SaveVersionList(dlcVersionList_);
    if (error == std::errc::no_space_on_device) co_return Result::ErrorDownloadStorage;
    co_return error ? Result::ErrorDownloadUnknown : Result::Success;
}

Task<> TcDownloadApiHandler::DeleteStartAsync() {
    DlcVersionList list = co_await LoadVersionList();
    const std::size_t deleted = std::erase_if(list, [this](const auto& entry) {
        const bool isOurs =
            groupList_.empty() || std::ranges::count(groupList_, entry.second.downloadGroup) > 0;
        if (isOurs) Delete(entry.second);
        return isOurs;
    });
    if (deleted == 0) co_return;
    const std::error_code error = co_await SaveVersionList(std::move(list));
    if (error) Log::Warning("The list of packages can't be written: {}", error.message());
}

}  // namespace Tacet::TcDownloadUtility
