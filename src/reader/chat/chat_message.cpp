/*
 * Tells from a message's brackets how to show it, strips brackets for display and picks out the
 * pictures that belong to a line. ChatController calls KindOf on the raw text, and the entries
 * remove the brackets only afterwards, since the kind can't be told without them.
 */
#include "reader/chat/chat_message.h"

namespace {

constexpr std::array<std::string_view, 6> kBrackets{"「", "」", "（", "）", "(", ")"};

// True if there is text between the two brackets, without a line break.
bool HasBetween(std::string_view text, std::string_view open, std::string_view close) {
    for (std::size_t from = text.find(open); from != text.npos; from = text.find(open, from + 1)) {
        const std::size_t begin = from + open.size();
        // Starting one byte after `begin` demands some text, so "()" alone doesn't count.
        const std::size_t end = text.find(close, begin + 1);
        if (end != text.npos && text.substr(begin, end - begin).find('\n') == text.npos) return true;
    }
    return false;
}

}  // namespace

ChatMessageKind KindOf(std::string_view message) {
    // Speech is tested first, so 「（a）」 is speech and not a thought. An empty 「」 counts as speech,
    // too.
    if (HasBetween(message, "「", "」") || message.find("「」") != message.npos)
        return ChatMessageKind::Speech;
    if (HasBetween(message, "（", "）") || HasBetween(message, "(", ")")) return ChatMessageKind::Thought;
    return HasBetween(message, "<", ">") ? ChatMessageKind::Stamp : ChatMessageKind::Narration;
}

std::string RemoveKakko(std::string_view text) {
    std::string plain(text);
    for (const std::string_view bracket : kBrackets) {
        // `at` stays where it is after an erase, because the rest of the text has moved up to it.
        for (std::size_t at = plain.find(bracket); at != plain.npos; at = plain.find(bracket, at))
            plain.erase(at, bracket.size());
    }
    return plain;
}

ChatPictures::ChatPictures(const std::vector<std::string>& names) {
    for (const std::string& name : names) {
        if (name.find("_icon.png") != name.npos) icon = name;
        if (name.find("_heroine.png") != name.npos) heroine = name;
        if (name.find("_stamp.png") != name.npos) stamp = name;
    }
}
