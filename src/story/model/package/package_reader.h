// Walks through a story package: a header of four letters, then named entries.
#pragma once

#include "story/model/failure.h"

namespace ScriptEngine {

struct PackageEntry {
    std::string Name;
    std::string_view Data;

    std::string Text() const;  // the data as UTF-8
};

class PackageReader {
public:
    // The bytes must outlive the reader and its entries.
    explicit PackageReader(std::string_view bytes) : bytes_(bytes) {}

    // Reads the header. Shorter when the data is.
    std::string_view CheckHeader();

    // The next entry; none at the end and where no entry can be read.
    std::optional<PackageEntry> Take();

    // Whether data is left.
    bool HasMore() const { return place_ < bytes_.size(); }

    // What was wrong with the entries so far. An entry that the end of the data cuts short is taken as it is.
    const std::vector<Failure>& Problems() const { return problems_; }

private:
    std::string_view Read(std::size_t length);
    std::optional<std::size_t> ReadLength();

    std::string_view bytes_;
    std::size_t place_ = 0;
    std::vector<Failure> problems_;
};

}  // namespace ScriptEngine
