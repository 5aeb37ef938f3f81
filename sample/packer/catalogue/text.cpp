/*
 * Loads authors' files as checked text, and turns text into JSON. Both steps return a value, or
 * add one mistake to the caller's set with the line where the trouble begins.
 */
#include "sample/packer/catalogue/text.h"

#include "platform/files/files.h"
#include "story/model/utf.h"

namespace StoryPacker {
namespace {

int LineAt(std::string_view text, std::size_t place) {
    return 1 + static_cast<int>(std::ranges::count(text.substr(0, place), '\n'));
}

}  // namespace

std::optional<std::string> ReadText(const std::filesystem::path& file, Mistakes& mistakes) {
    constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
    std::optional<std::string> text = Files::Read(file);
    if (!text) {
        mistakes.insert({file, 1, "can't be read"});
        return std::nullopt;
    }
    if (text->starts_with(kByteOrderMark)) text->erase(0, kByteOrderMark.size());
    const std::string valid = ScriptEngine::ValidUtf8(*text);
    if (valid == *text) return text;
    // The first byte that differs from the valid copy decides which line is reported.
    const auto wrong = std::ranges::mismatch(*text, valid).in1;
    mistakes.insert({file, LineAt(*text, static_cast<std::size_t>(wrong - text->begin())),
                     "this isn't UTF-8: save the file in that encoding"});
    return std::nullopt;
}

std::optional<Json::Value> ParseJson(const std::filesystem::path& file, std::string_view text,
                                     Mistakes& mistakes) {
    boost::json::stream_parser parser;
    boost::system::error_code error;
    const std::size_t read = parser.write(text, error);
    if (!error) parser.finish(error);
    if (!error) return parser.release();
    mistakes.insert({file, LineAt(text, read), fmt::format("this isn't JSON: {}", error.message())});
    return std::nullopt;
}

}  // namespace StoryPacker
