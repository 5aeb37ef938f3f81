// Whole files, in and out.
#pragma once

#include "story/model/failure.h"

namespace ScriptEngine {

Result<std::string> ReadFile(const std::filesystem::path& path);

// The file is there in full or, after a failure, as it was before.
Result<void> WriteFile(const std::filesystem::path& path, std::string_view bytes);

}  // namespace ScriptEngine
