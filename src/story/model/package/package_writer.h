// Builds a story package. Its first entry is the script, the others are the story's resources under their
// file names.
#pragma once

#include "story/model/failure.h"

namespace ScriptEngine {

class PackageWriter {
public:
    void PushHeader(std::string_view header);  // four letters
    void Push(std::string_view name, std::string_view data);

    // The package, or a failure if an entry was too large.
    Result<std::string> Finish() &&;

private:
    std::string bytes_;
    std::optional<Failure> failure_;
};

}  // namespace ScriptEngine
