/*
 * Collects the package in one string, in call order, so PushHeader must come first. A failure is
 * kept until Finish, which then returns it instead of the bytes.
 */
#include "story/model/package/package_writer.h"

#include "story/model/package/little_endian.h"

namespace ScriptEngine {

void PackageWriter::PushHeader(std::string_view header) {
    std::string letters(header);
    // Pads with zero bytes or cuts, as the reader takes exactly four.
    letters.resize(4);
    bytes_ += letters;
}

void PackageWriter::Push(std::string_view name, std::string_view data) {
    if (std::max(name.size(), data.size()) > LARGEST_LENGTH) {
        failure_ = Failure("An entry is too large for a package", std::string(name.substr(0, 100)));
        return;
    }
    for (const std::string_view part : {name, data}) {
        bytes_ += FormatLength(part.size());
        bytes_ += part;
    }
}

Result<std::string> PackageWriter::Finish() && {
    if (failure_) return std::move(*failure_);
    return std::move(bytes_);
}

}  // namespace ScriptEngine
