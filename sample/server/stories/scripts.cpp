/*
 * NumberOf appends six digits to a script's id and FileOf cuts six characters off a requested
 * name, so `kDigits` and `kSums` must change together.
 */
#include "sample/server/stories/scripts.h"

#include "platform/files/files.h"

namespace {

constexpr int kDigits = 6;  // number of digits in a script's checksum
constexpr std::int64_t kSums = 1'000'000;

}  // namespace

namespace Sample::Scripts {

std::int64_t NumberOf(const Request& request, const StoryPosition& chapter) {
    const std::int64_t script = chapter.GetChapter().scriptId;
    const auto text =
        Files::Read(request.contentFolder / fmt::format("contents/{}/gstory/{}/scripts/{}.bytes",
                                                        chapter.title->folder, chapter.story->id, script));
    // Without a text there is nothing to sum up, and the plain id is returned.
    if (!text) return script;
    // Script 12 with the sum 345 becomes 12000345: multiplying keeps the leading zeros, so that
    // FileOf can cut a fixed length.
    return script * kSums + static_cast<std::int64_t>(std::hash<std::string>()(*text) % kSums);
}

std::filesystem::path FileOf(const std::filesystem::path& asked) {
    const std::string name = asked.stem();
    if (asked.parent_path().filename() != "scripts" || name.size() <= kDigits) return asked;
    return asked.parent_path() / (name.substr(0, name.size() - kDigits) + asked.extension().string());
}

}  // namespace Sample::Scripts
