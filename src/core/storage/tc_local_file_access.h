// Reads and writes whole files in the background. Main thread only.
#pragma once

#include "platform/scene/task.h"

namespace Tacet::TcLocalFileAccess {

// Replaces the file. Three files can be written at once; others wait. If another task is already writing this
// file, it fails with device_or_resource_busy.
Task<std::error_code> WriteAsync(std::filesystem::path file, std::shared_ptr<const std::string> bytes);

Task<std::optional<std::string>> ReadAsync(std::filesystem::path file);  // nothing if it can't be read

}  // namespace Tacet::TcLocalFileAccess
