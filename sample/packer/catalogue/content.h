// What the sample's content files say. Each feature has its own: all .json below sample/content are read as
// one.
#pragma once

#include "core/json/json.h"
#include "sample/packer/mistake.h"

namespace StoryPacker {

struct ContentFile {
    std::filesystem::path path;
    Json::Value content;  // an object
};

// A file, or all those below a folder, in the order of their paths. What isn't JSON is a mistake, and left
// out.
std::vector<ContentFile> ReadContent(const std::filesystem::path& source, Mistakes& mistakes);

}  // namespace StoryPacker
