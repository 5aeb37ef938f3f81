// The list of resource package files on the device, and their versions.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

namespace Tacet::TcDownloadUtility {

struct DlcFile : Json::Record {
    std::string filePath = Needed("file_path", NotNull);    // relative to the package folder
    std::string fileDir = Needed("file_dir", NotNull);      // the file's folder on the server
    std::string hash = Needed("hash", NotNull);             // MD5, in upper or lower case
    int downloadGroup = Needed("download_group", NotNull);  // files of a group are downloaded together

    // The file's path on the device. Nothing if it leads out of the package folder.
    std::optional<std::filesystem::path> LocalPath() const;
};

using DlcVersionList = std::map<std::string, DlcFile>;  // files by their filePath

Task<DlcVersionList> LoadVersionList();  // reads the stored list; empty if there is no valid one
Task<std::error_code> SaveVersionList(DlcVersionList list);

}  // namespace Tacet::TcDownloadUtility
