// Unpacks zip archives.
#pragma once

#include "platform/scene/task.h"

namespace ZipFileUtility {

// Unpacks all files into the folder, in the background. Each file is written completely or not at all.
// Existing files are only replaced if `overwrite` is set. False if it fails; files that are already unpacked
// stay.
Task<bool> UnZip(std::filesystem::path archive, std::filesystem::path folder,
                 std::function<void(int done, int total)> onProgress, bool overwrite);

}  // namespace ZipFileUtility
