// Which files of the resource packages are on the device, and in which version.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

namespace Tacet::TcDownloadUtility {

struct DlcFile : Json::Record {
    std::string filePath = Needed("file_path", NotNull);  // below the package folder
    std::string fileDir = Needed("file_dir", NotNull);    // where the server keeps it
    std::string hash = Needed("hash", NotNull);           // MD5, in capitals or not
    int downloadGroup = Needed("download_group", NotNull);

    // Nothing for a path that would lead out of the package folder.
    std::optional<std::filesystem::path> Place() const;
};

using DlcVersionList = std::map<std::string, DlcFile>;  // by path

Task<DlcVersionList> LoadVersionList();  // empty where there is none that can be read
Task<std::error_code> SaveVersionList(DlcVersionList list);

}  // namespace Tacet::TcDownloadUtility
