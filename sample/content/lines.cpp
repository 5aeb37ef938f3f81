/*
 * Walks a JSON text and builds a tree that holds line numbers instead of values. ReadLines feeds
 * the parser single characters and counts the lines, while the parser calls the Handler, which
 * notes where members and elements stand. A key that stands twice is noted and reading goes on,
 * but the first mistake in the grammar ends it. Explain then turns the refused character, the one
 * before it and the Handler's state into words.
 */
#include "sample/content/lines.h"

#include <boost/json/basic_parser_impl.hpp>

namespace Sample {
namespace {

using boost::json::error_code;
using boost::json::string_view;

// What the parser tells while it reads. It knows no lines: it is given one character at a time.
class Handler {
public:
    // As std::size_t, -1 is the largest number there is, so these sizes set no practical limit.
    static constexpr std::size_t max_object_size = -1, max_array_size = -1, max_key_size = -1,
                                 max_string_size = -1;

    explicit Handler(std::vector<LineMistake>& mistakes) : mistakes_(mistakes) {}

    bool on_document_begin(error_code&) { return true; }
    bool on_document_end(error_code&) { return true; }
    bool on_object_begin(error_code&) { return Open('}'); }
    bool on_object_end(std::size_t, error_code&) { return Close(); }
    bool on_array_begin(error_code&) { return Open(']'); }
    bool on_array_end(std::size_t, error_code&) { return Close(); }
    bool on_key_part(string_view part, std::size_t, error_code&) {
        key_ += part;
        return true;
    }
    bool on_key(string_view part, std::size_t, error_code&) {
        key_ += part;
        const auto [member, isNew] = open_.back()->members.try_emplace(key_, Lines{line, {}, {}});
        if (!isNew)
            mistakes_.push_back(
                {line, fmt::format("\"{}\" stands here twice, first in line {}", key_, member->second.line)});
        member_ = &member->second;
        key_.clear();
        return true;
    }
    bool on_string_part(string_view, std::size_t, error_code&) { return true; }
    bool on_string(string_view, std::size_t, error_code&) { return Add(); }
    bool on_number_part(string_view, error_code&) { return true; }
    bool on_int64(std::int64_t, string_view, error_code&) { return Add(); }
    bool on_uint64(std::uint64_t, string_view, error_code&) { return Add(); }
    bool on_double(double, string_view, error_code&) { return Add(); }
    bool on_bool(bool, error_code&) { return Add(); }
    bool on_null(error_code&) { return Add(); }
    bool on_comment_part(string_view, error_code&) { return true; }
    bool on_comment(string_view, error_code&) { return true; }

    const std::vector<Lines*>& Unclosed() const { return open_; }
    char Closing() const { return closing_.empty() ? '\0' : closing_.back(); }  // what the last one waits for
    bool HasKey() const { return member_; }  // whose value is still to come

    Lines root;
    int line = 1;

private:
    // Finds the entry for the next value: that of the waiting key, the root, or a new element of
    // the innermost list. Taking member_ clears it, so that the value after this one can't land
    // there too. The pointers in open_ stay valid though elements is a vector: a list grows only
    // while it is the innermost, when none of its own elements is open.
    Lines& Place() {
        if (member_) return *std::exchange(member_, nullptr);
        if (open_.empty()) return root;
        return open_.back()->elements.emplace_back(Lines{line, {}, {}});
    }
    bool Add() {
        Place();
        return true;
    }
    bool Open(char closing) {
        open_.push_back(&Place());
        closing_ += closing;
        return true;
    }
    bool Close() {
        open_.pop_back();
        closing_.pop_back();
        return true;
    }

    std::vector<LineMistake>& mistakes_;
    std::string key_;
    Lines* member_ = nullptr;  // that waits for its value
    std::vector<Lines*> open_;
    std::string closing_;
};

// The beginning of a line's rest, of whole letters.
std::string Excerpt(std::string_view text) {
    constexpr std::size_t kLong = 40;  // bytes
    text = text.substr(0, text.find('\n'));
    if (text.size() <= kLong) return std::string(text);
    // Byte 40 is the first to be cut off. If it continues a letter, the cut moves back to where
    // that letter begins: one in bytes 39 and 40 leaves 39 bytes.
    std::size_t end = kLong;
    while ((text[end] & 0xC0) == 0x80) --end;
    return std::string(text.substr(0, end)) + "…";
}

// The parser stopped at a character, behind others that were right.
LineMistake Explain(std::string_view text, std::size_t at, const Handler& handler) {
    const int line = handler.line;
    const std::size_t before = at == 0 ? text.npos : text.find_last_not_of(" \t\r\n", at - 1);
    const char last = before == text.npos ? '\0' : text[before];
    const char here = text[at];
    const int lineBefore =
        line - static_cast<int>(std::count(text.begin() + static_cast<std::ptrdiff_t>(before + 1),
                                           text.begin() + static_cast<std::ptrdiff_t>(at), '\n'));
    if (here == '\n' || here == '\r') return {line, "a text isn't closed with \""};
    if (last == ',' && (here == '}' || here == ']'))
        return {lineBefore, fmt::format("a comma stands before the closing {}", here)};
    const std::string rest = Excerpt(text.substr(at));
    if ((here == '}' || here == ']') && handler.Closing() != here && !handler.HasKey())
        return {line, fmt::format("what line {} opens isn't closed before this {}",
                                  handler.Unclosed().back()->line, rest)};
    if (last == '"' && handler.HasKey()) return {line, fmt::format("a : is missing before {}", rest)};
    const bool begins = here == '"' || here == '{' || here == '[';
    if (begins && last != ',' && last != ':' && last != '{' && last != '[')
        return {lineBefore, fmt::format("a comma is missing at the end, before {}", rest)};
    if (last == '"' && here != ':') return {line, fmt::format("a \" is missing or too many before {}", rest)};
    return {line, fmt::format("this can't be read: {}", rest)};
}

}  // namespace

Lines ReadLines(std::string_view text, std::vector<LineMistake>& mistakes) {
    boost::json::basic_parser<Handler> parser({}, mistakes);
    Handler& handler = parser.handler();
    error_code error;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (parser.done() && !std::isspace(static_cast<unsigned char>(text[i]))) {
            mistakes.push_back(
                {handler.line, fmt::format("the file has ended before this: {}", Excerpt(text.substr(i)))});
            return std::move(handler.root);
        }
        // One character at a time keeps handler.line right in the calls that the parser makes
        // meanwhile.
        parser.write_some(true, &text[i], 1, error);
        if (error) {
            mistakes.push_back(Explain(text, i, handler));
            return std::move(handler.root);
        }
        // Counted after the write: a number ends only when the character behind it is read, and it
        // must still get the line where it stands.
        if (text[i] == '\n') ++handler.line;
    }
    // With false and no characters, the parser learns that the text is over, so a value that is
    // still open becomes an error.
    parser.write_some(false, "", 0, error);
    if (error) {
        const auto& open = handler.Unclosed();
        mistakes.push_back(
            {handler.line, open.empty() ? "the file is empty"
                                        : fmt::format("what line {} opens isn't closed", open.back()->line)});
    }
    return std::move(handler.root);
}

}  // namespace Sample
