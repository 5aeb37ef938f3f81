// Whole files, read and written without holding up the frames. Main thread only.
#pragma once

#include "platform/scene/task.h"

namespace Tacet::TcLocalFileAccess {

// Replaces the file. Three files are written at a time; the others wait. A file that is being written by
// somebody else is left to them: device_or_resource_busy.
Task<std::error_code> WriteAsync(std::filesystem::path file, std::shared_ptr<const std::string> bytes);

Task<std::optional<std::string>> ReadAsync(std::filesystem::path file);  // nothing when it can't be read

}  // namespace Tacet::TcLocalFileAccess
