/*
 * Walks through the bytes with a single position that only moves forward. An entry is a name and
 * its data, each preceded by its length, and Take reads these four parts in order. Names are
 * copied, whereas data stays a view.
 */
#include "story/model/package/package_reader.h"

#include "story/model/package/little_endian.h"
#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

constexpr std::size_t HEADER_SIZE = 4;

}  // namespace

std::string PackageEntry::Text() const { return ValidUtf8(Data); }

std::string_view PackageReader::CheckHeader() { return Read(HEADER_SIZE); }

std::string_view PackageReader::Read(std::size_t length) {
    // Near the end, the part is shorter than requested. Advancing by its real size keeps the
    // position within the data, so `substr` can't throw.
    const std::string_view part = bytes_.substr(position_, length);
    position_ += part.size();
    return part;
}

std::optional<std::size_t> PackageReader::ReadLength() {
    const std::size_t start = position_;
    const auto length = ParseLength(Read(LENGTH_SIZE));
    if (!length)
        problems_.emplace_back("An entry of the package has no valid length", fmt::format("byte {}", start));
    return length;
}

std::optional<PackageEntry> PackageReader::Take() {
    // One to three leftover bytes count as the end and aren't reported, although HasMore is still
    // true.
    if (bytes_.size() - position_ < LENGTH_SIZE) return std::nullopt;
    const auto nameLength = ReadLength();
    if (!nameLength) return std::nullopt;
    PackageEntry entry{ValidUtf8(Read(*nameLength)), {}};
    const auto dataLength = ReadLength();
    if (!dataLength) return std::nullopt;
    entry.Data = Read(*dataLength);
    if (entry.Data.size() < *dataLength) {
        problems_.emplace_back(
            fmt::format("\"{}\" is cut short: {} of {} bytes", entry.Name, entry.Data.size(), *dataLength),
            fmt::format("byte {}", position_));
    }
    return entry;
}

}  // namespace ScriptEngine
