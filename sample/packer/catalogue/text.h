// Reads text and JSON files that authors write, and reports their mistakes.
#pragma once

#include "core/json/json.h"
#include "sample/packer/mistake.h"

namespace StoryPacker {

// The file's text without a byte order mark. If it can't be read or isn't UTF-8, reports a mistake and
// returns none.
std::optional<std::string> ReadText(const std::filesystem::path& file, Mistakes& mistakes);

// Parses a JSON text. If it is invalid, reports a mistake with its line and returns nothing.
std::optional<Json::Value> ParseJson(const std::filesystem::path& file, std::string_view text,
                                     Mistakes& mistakes);

}  // namespace StoryPacker
