// The files that people write: stories, tables and drawings.
#pragma once

#include "sample/content/mistake.h"

namespace Sample {

// Without the mark that some editors put before a text. None, and a mistake, where it can't be read or isn't
// UTF-8.
std::optional<std::string> ReadText(const std::filesystem::path& file, Mistakes& mistakes);

}  // namespace Sample
