// Builds a story package: a header of four letters, then named entries. The first is the script, the others
// are the story's resources under their file names.
#pragma once

#include "story/model/failure.h"

namespace ScriptEngine {

class PackageWriter {
public:
    void PushHeader(std::string_view header);                 // adds the four letters of the header
    void Push(std::string_view name, std::string_view data);  // adds an entry

    // The package, or a failure if an entry was too large.
    Result<std::string> Finish() &&;

private:
    std::string bytes_;
    std::optional<Failure> failure_;  // set if an entry was too large
};

}  // namespace ScriptEngine
