// Reads a story package: a header of four letters, then named entries.
#pragma once

#include "story/model/failure.h"

namespace ScriptEngine {

struct PackageEntry {
    std::string Name;
    std::string_view Data;

    std::string Text() const;  // the data as valid UTF-8
};

class PackageReader {
public:
    // The bytes must outlive this object and its entries.
    explicit PackageReader(std::string_view bytes) : bytes_(bytes) {}

    // Returns the header for the caller to check, and moves on to the entries. It is shorter than usual if
    // the data is cut short.
    std::string_view CheckHeader();

    // Reads the next entry. None at the end, or if the entry can't be read.
    std::optional<PackageEntry> Take();

    bool HasMore() const { return position_ < bytes_.size(); }

    // Faults in the entries so far. Take also returns an entry whose data is cut short, and adds that fault
    // here.
    const std::vector<Failure>& Problems() const { return problems_; }

private:
    std::string_view Read(std::size_t length);
    std::optional<std::size_t> ReadLength();

    std::string_view bytes_;
    std::size_t position_ = 0;
    std::vector<Failure> problems_;
};

}  // namespace ScriptEngine
