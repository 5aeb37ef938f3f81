/*
 * Reads a whole text file and refuses it, with the line of the first wrong letter, unless
 * ValidUtf8 gives back the same bytes.
 */
#include "sample/content/text.h"

#include "platform/files/files.h"
#include "story/model/utf.h"

namespace Sample {

std::optional<std::string> ReadText(const std::filesystem::path& file, Mistakes& mistakes) {
    constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";
    std::optional<std::string> text = Files::Read(file);
    if (!text) {
        mistakes.insert({file, 1, "can't be read"});
        return std::nullopt;
    }
    if (text->starts_with(BYTE_ORDER_MARK)) text->erase(0, BYTE_ORDER_MARK.size());
    const std::string valid = ScriptEngine::ValidUtf8(*text);
    if (valid == *text) return text;
    const auto wrong = std::ranges::mismatch(*text, valid).in1;
    mistakes.insert({file, 1 + static_cast<int>(std::count(text->begin(), wrong, '\n')),
                     "these letters aren't UTF-8: save the file in that encoding"});
    return std::nullopt;
}

}  // namespace Sample
