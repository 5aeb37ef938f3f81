/*
 * Decodes pictures from a story's package and puts joined pictures together from two halves.
 * ReadPicture splits the name, calls itself for each half and copies the results into one image.
 * If the name doesn't split or both halves are missing, it looks for a file with the whole name.
 * ReadPictureSize takes the same path without joining anything, so the two must change together.
 * Neither keeps state between calls.
 */
#include "story/engine/resources/story_pictures.h"

namespace ScriptEngine {
namespace {

std::string_view LoadFromScriptBody(const StoryBody& story, std::string_view name) {
    for (const auto& [file, resource] : story.Resources) {
        // The result points into the story's data, so it is valid only as long as the story. If
        // several files share a stem, the first one found wins.
        if (std::filesystem::path(file).stem() == name) return resource.Data;
    }
    return {};
}

// Splits "face+_a+_b" into "face", "_a" and "_b". Empty if the name has fewer parts.
std::vector<std::string> PartsOf(std::string_view name, char sign) {
    // Starts with one empty part, so that there is a last part to add letters to.
    std::vector<std::string> parts{""};
    if (name.starts_with(sign)) return {};
    for (const char letter : name) {
        if (letter == sign) {
            parts.emplace_back();
        } else {
            parts.back() += letter;
        }
    }
    // Longer names keep all their parts, but the callers use only the first three.
    return parts.size() < 3 ? std::vector<std::string>() : parts;
}

// Joins two pictures. If one of them is missing, its half stays empty. The second one is cut to the size of
// the first.
std::optional<::Image> Join(const std::optional<::Image>& first, const std::optional<::Image>& second,
                            bool vertically) {
    // The first picture sets the size of both halves, and the second does so only if the first is
    // missing.
    const auto& reference = first ? first : second;
    if (!reference) return std::nullopt;
    // Two halves of 100 x 200 give 100 x 400 if joined vertically, otherwise 200 x 200.
    const PixelSize size{reference->width, reference->height};
    ::Image joined(vertically ? size.width : 2 * size.width, vertically ? 2 * size.height : size.height);
    const auto copy = [&joined, size](const std::optional<::Image>& image, int left, int top) {
        if (!image) return;
        // Copies only the area that fits. In a half of 100 x 200, a picture of 120 x 80 fills the
        // upper 100 x 80.
        for (int y = 0; y < std::min(size.height, image->height); ++y)
            std::copy_n(image->Row(y), std::min(size.width, image->width), joined.Row(top + y) + left);
    };
    copy(first, 0, vertically ? size.height : 0);  // the first picture is at the bottom
    copy(second, vertically ? 0 : size.width, 0);
    return joined;
}

}  // namespace

std::optional<::Image> ReadPicture(const StoryBody& story, const std::string& name) {
    for (const char sign : {'+', '-'}) {
        const auto parts = PartsOf(name, sign);
        if (parts.empty()) continue;
        const std::string first = parts[0] + parts[1], second = parts[0] + parts[2];
        // Either half may itself be a joined name with the other sign. The parts no longer contain
        // this sign, so the calls come to an end.
        auto joined = Join(ReadPicture(story, first), ReadPicture(story, second), sign == '+');
        if (joined) return joined;
    }
    return ::Image::Decode(LoadFromScriptBody(story, name));
}

std::optional<PixelSize> ReadPictureSize(const StoryBody& story, const std::string& name) {
    for (const char sign : {'+', '-'}) {
        const auto parts = PartsOf(name, sign);
        if (parts.empty()) continue;
        auto size = ReadPictureSize(story, parts[0] + parts[1]);
        // The second half counts only if the first is missing, the same choice as in Join.
        if (!size) size = ReadPictureSize(story, parts[0] + parts[2]);
        if (size)
            return sign == '+' ? PixelSize{size->width, 2 * size->height}
                               : PixelSize{2 * size->width, size->height};
    }
    return ::Image::ReadSize(LoadFromScriptBody(story, name));
}

}  // namespace ScriptEngine
