// The files that people write: stories, tables and drawings.
#pragma once

#include "core/json/json.h"
#include "sample/packer/mistake.h"

namespace StoryPacker {

// Without the mark that some editors put before a text. None, and a mistake, where it can't be read or isn't
// UTF-8.
std::optional<std::string> ReadText(const std::filesystem::path& file, Mistakes& mistakes);

// None, and a mistake with its line, where the file's text isn't JSON.
std::optional<Json::Value> ParseJson(const std::filesystem::path& file, std::string_view text,
                                     Mistakes& mistakes);

}  // namespace StoryPacker
