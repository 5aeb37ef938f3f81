/*
 * Turns a path into parsed JSON objects, one for each usable file. FilesBelow lists the
 * candidates; each is then read, parsed and filled in by CompleteTitles before it joins the
 * result. A file that can't be read or parsed, or isn't an object, is skipped, and the others are
 * still read.
 */
#include "sample/packer/catalogue/content.h"

#include "sample/packer/catalogue/text.h"
#include "sample/packer/catalogue/titles.h"

namespace StoryPacker {
namespace {

namespace fs = std::filesystem;

std::vector<fs::path> FilesBelow(const fs::path& source) {
    // A path that isn't a folder is taken as it is, whatever its extension.
    if (!fs::is_directory(source)) return {source};
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(source))
        if (entry.path().extension() == ".json") files.push_back(entry.path());
    // The iterator has no fixed order; sorting makes each run read the files alike.
    std::sort(files.begin(), files.end());
    return files;
}

}  // namespace

std::vector<ContentFile> ReadContent(const fs::path& source, Mistakes& mistakes) {
    std::vector<ContentFile> files;
    for (const fs::path& path : FilesBelow(source)) {
        const auto text = ReadText(path, mistakes);
        auto content = text ? ParseJson(path, *text, mistakes) : std::nullopt;
        if (!content) continue;
        if (!content->is_object()) {
            mistakes.insert({path, 1, "the file must begin with {"});
            continue;
        }
        CompleteTitles(content->get_object());
        files.push_back({path, std::move(*content)});
    }
    return files;
}

}  // namespace StoryPacker
