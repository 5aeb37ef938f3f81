// Reads the sample's content files. Each feature has its own; together they are all .json files below
// sample/content.
#pragma once

#include "core/json/json.h"
#include "sample/packer/mistake.h"

namespace StoryPacker {

struct ContentFile {
    std::filesystem::path path;
    Json::Value content;  // an object
};

// Reads a file, or all .json files below a folder, sorted by path. Files with invalid content are reported
// and left out.
std::vector<ContentFile> ReadContent(const std::filesystem::path& source, Mistakes& mistakes);

}  // namespace StoryPacker
