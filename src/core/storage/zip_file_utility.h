// Unpacks archives.
#pragma once

#include "platform/scene/task.h"

namespace ZipFileUtility {

// Unpacks all files into the folder without holding up the frames. A file is there whole or not at all; those
// that are there already stay as they are, unless `overwrite`. False when it failed: what came before the
// fault stays.
Task<bool> UnZip(std::filesystem::path archive, std::filesystem::path folder,
                 std::function<void(int done, int total)> onProgress, bool overwrite);

}  // namespace ZipFileUtility
