// Downloads the resource packages of some download groups, and updates them.
//
//     Tacet::TcDownloadUtility::TcDownloadApiHandler handler({title.dlgroupId, story.dlgroupId});
//     co_await handler.ConnectStartAsync(onProgress);
#pragma once

#include "core/download/dlc_version_list.h"
#include "core/download/tc_download_request.h"

namespace Tacet::TcDownloadUtility {

class TcDownloadApiHandler {
public:
    enum class Result {
        None,         // not started
        Downloading,  // the result in all reports except the last one
        Success,
        ErrorDownloadTimeout,
        ErrorDownloadConnect,
        ErrorDownloadStorage,
        ErrorDownloadUnknown,
        ErrorApiTimeout,
        ErrorApiMaintenance,
        ErrorApiMaintenanceParts,
        ErrorApiForceUpdate,
        ErrorApiTransferred,
        ErrorApiUnknown,
    };
    struct ProgressInfo {
        Result result = Result::None;
        float downloadFileProgress = 0;  // of the current file, from 0 to 1
        int downloadedCount = 0;
        int downloadRequestCount = 0;  // all files of this download
    };
    using OnAction = std::function<void(const ProgressInfo&)>;

    // An empty `groupList` stands for all packages.
    explicit TcDownloadApiHandler(std::vector<int> groupList = {}) : groupList_(std::move(groupList)) {}

    // Calls onAction during the downloads, and once at the end with the result. After a failure, the next
    // call continues with the failed file. The handler must outlive its tasks.
    Task<> ConnectStartAsync(OnAction onAction);
    Task<> DeleteStartAsync();  // deletes the packages of these groups from the device

private:
    enum class ProcessStatus { ConnectApi, Download, Complete };

    Task<Result> ProcessConnectApi();  // asks the server which files the device needs
    Task<Result> ProcessDownload(std::function<void(float)> onProgress);
    void AddIfOutdated(const DlcFile& file, const std::string& hashOnDevice);  // MD5; empty: no such file
    void DeleteUnlisted(const std::vector<DlcFile>& files);
    std::vector<std::string> ListedHashes(const std::vector<DlcFile>& files) const;

    std::vector<int> groupList_;
    ProcessStatus processStatus_ = ProcessStatus::ConnectApi;
    Core::TcDownloadRequest request_;
    DlcVersionList dlcVersionList_;  // files and versions on the device after these downloads
};

}  // namespace Tacet::TcDownloadUtility
