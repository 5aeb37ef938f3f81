/*
 * Splits a text with tags into plain text and parts of one look each. Each closed bracket is tried
 * as a tag on a copy of the reader's state. If the tag is known, the part so far ends in the old
 * look before the copy takes over. So the parts cover the text without gaps, and none is empty.
 */
#include "platform/draw/markup.h"

namespace {

struct Reader {
    TextLook look;
    std::vector<Color> colors{kWhite};

    // Returns whether it was a known tag.
    bool Take(std::string_view tag) {
        if (tag == "-") {
            // The first colour stays, so back() below is valid however many "[-]" come.
            if (colors.size() > 1) colors.pop_back();
        } else if (const auto color = tag.starts_with('#') ? std::nullopt : Color::Parse(tag)) {
            colors.push_back(*color);
        } else if (bool* flag = FindFlag(tag.substr(tag.starts_with('/')))) {
            *flag = !tag.starts_with('/');
        } else {
            return false;
        }
        look.color = colors.back();
        return true;
    }
    bool* FindFlag(std::string_view name) {
        if (name == "b") return &look.isBold;
        if (name == "u") return &look.isUnderlined;
        return name == "s" ? &look.isStrikethrough : nullptr;
    }
};

}  // namespace

MarkedText ReadMarkup(std::string_view text, bool isBold, bool isPlain) {
    MarkedText result;
    Reader reader;
    reader.look.isBold = isBold;
    const auto endPart = [&] {
        const std::size_t begin = result.parts.empty() ? 0 : result.parts.back().end;
        if (result.text.size() > begin) result.parts.push_back({result.text.size(), reader.look});
    };
    for (std::size_t at = 0; at < text.size(); ++at) {
        // An unclosed bracket is text.
        const std::size_t end = text[at] == '[' && !isPlain ? text.find(']', at) : text.npos;
        if (end != text.npos) {
            // endPart still needs the old look: "a[b]c" gives parts ending at 1 and 2.
            Reader next = reader;
            if (next.Take(text.substr(at + 1, end - at - 1))) {
                endPart();
                reader = std::move(next);
                at = end;
                continue;
            }
        }
        if (text[at] != '\r') result.text += text[at] == '\t' ? ' ' : text[at];
    }
    endPart();
    return result;
}
