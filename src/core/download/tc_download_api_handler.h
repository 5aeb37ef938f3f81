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
        ErrorApiMaintenanceParts,  // a part of the server is in maintenance
        ErrorApiForceUpdate,       // the app must be updated
        ErrorApiTransferred,       // the account now belongs to another device
        ErrorApiUnknown,
    };
    struct ProgressInfo {
        Result result = Result::None;
        float downloadFileProgress = 0;  // of the current file, from 0 to 1
        int downloadedCount = 0;         // finished files
        int downloadRequestCount = 0;    // files to download
    };
    // Is called with the progress and, at the end, the result.
    using OnAction = std::function<void(const ProgressInfo&)>;

    // `groupList`: the groups of packages to download. If it is empty, downloads all packages.
    explicit TcDownloadApiHandler(std::vector<int> groupList = {}) : groupList_(std::move(groupList)) {}

    // Downloads the packages. Calls onAction during the downloads, and once at the end. After a failure, the
    // next call continues with the failed file. The handler must outlive its tasks.
    Task<> ConnectStartAsync(OnAction onAction);
    Task<> DeleteStartAsync();  // deletes the packages of these groups from the device

private:
    enum class ProcessStatus { ConnectApi, Download, Complete };  // next step of ConnectStartAsync()

    Task<Result> ProcessConnectApi();  // asks the server which files the device needs
    Task<Result> ProcessDownload(std::function<void(float)> onProgress);  // downloads these files
    // Adds the file to the downloads unless the device has this version. `hash`: the MD5 of the device's
    // file; empty if there is none.
    void AddIfOutdated(const DlcFile& file, const std::string& hash);
    void DeleteUnlisted(const std::vector<DlcFile>& files);  // deletes all packages that aren't in `files`
    // Returns the MD5 of each file according to the stored list, without reading the file.
    std::vector<std::string> ListedHashes(const std::vector<DlcFile>& files) const;

    std::vector<int> groupList_;  // the groups of packages to download; empty: all
    ProcessStatus processStatus_ = ProcessStatus::ConnectApi;
    Core::TcDownloadRequest request_;  // files that are missing or out of date
    DlcVersionList dlcVersionList_;    // files and versions on the device after these downloads
};

}  // namespace Tacet::TcDownloadUtility
