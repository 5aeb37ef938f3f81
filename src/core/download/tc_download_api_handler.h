// Keeps the resource packages of some download groups complete and up to date.
//
//     Tacet::TcDownloadUtility::TcDownloadApiHandler handler({title.dlGroupId, story.dlGroupId});
//     co_await handler.ConnectStartAsync(showProgress);
#pragma once

#include "core/download/dlc_version_list.h"
#include "core/download/tc_download_request.h"

namespace Tacet::TcDownloadUtility {

class TcDownloadApiHandler {
public:
    enum class Result {
        None,
        Downloading,  // all reports but the last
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
        int downloadedCount = 0;         // files before it
        int downloadRequestCount = 0;
    };
    using OnAction = std::function<void(const ProgressInfo&)>;

    // No groups: all that there are.
    explicit TcDownloadApiHandler(std::vector<int> groupList = {}) : groupList_(std::move(groupList)) {}

    // Reports while files are on their way, and once at the end. After a failure, the next call goes on where
    // this one stopped. The handler must outlive its tasks.
    Task<> ConnectStartAsync(OnAction onAction);
    Task<> DeleteStartAsync();  // takes the packages off the device

private:
    enum class ProcessStatus { ConnectApi, Download, Complete };

    Task<Result> ProcessConnectApi();
    Task<Result> ProcessDownload(std::function<void(float)> onProgress);
    void Expect(const DlcFile& file, const std::string& hash);
    void DeleteUnlisted(const std::vector<DlcFile>& files);
    std::vector<std::string> ListedHashes(const std::vector<DlcFile>& files) const;

    std::vector<int> groupList_;
    ProcessStatus processStatus_ = ProcessStatus::ConnectApi;
    Core::TcDownloadRequest request_;  // what is missing or out of date
    DlcVersionList dlcVersionList_;    // as it will be once that has arrived
};

}  // namespace Tacet::TcDownloadUtility
