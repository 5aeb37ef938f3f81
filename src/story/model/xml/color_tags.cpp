/*
 * Converts between text with inline colour tags and a plain message with ActTextColor ranges.
 * Reading takes coloured runs from ColoredRuns one by one and copies the plain text between them;
 * writing walks the message once and puts the tags back. Strings are cut by UTF-8 bytes but the
 * ranges count UTF-16 units, so both directions keep the two positions side by side.
 */
#include "story/model/xml/color_tags.h"

#include "story/model/units/acts.h"
#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

constexpr std::string_view OPENING = "[COLOR";
constexpr std::string_view CLOSING = "[/COLOR]";
constexpr std::string_view OPENING_EXAMPLE = "[COLOR #ff0000]";
constexpr std::size_t NOWHERE = std::string_view::npos;

// Only `left` is converted, so `right` has to be upper case already. The cast is needed because
// toupper is undefined for most negative values.
bool SameLetter(char left, char right) { return std::toupper(static_cast<unsigned char>(left)) == right; }

std::size_t FindIgnoringCase(std::string_view text, std::string_view upperCase, std::size_t from) {
    // Clamped so that a start beyond the end finds nothing instead of forming an invalid iterator.
    const auto start = text.begin() + static_cast<std::ptrdiff_t>(std::min(from, text.size()));
    const auto found = std::search(start, text.end(), upperCase.begin(), upperCase.end(), SameLetter);
    return found == text.end() ? NOWHERE : static_cast<std::size_t>(found - text.begin());
}

// The colour code of the opening tag at `place`. Empty if there is no such tag.
std::string_view CodeAt(std::string_view text, std::size_t place) {
    const std::string_view tag = text.substr(place, OPENING_EXAMPLE.size());
    // The length is checked first, because the code from here on indexes into the tag. Any white
    // space may follow "[COLOR".
    if (tag.size() < OPENING_EXAMPLE.size() || !std::isspace(static_cast<unsigned char>(tag[OPENING.size()])))
        return {};
    const std::string_view code = tag.substr(OPENING.size() + 1, 7);
    // Letters beyond F pass too, so "#12345Z" is a valid code. The limit keeps bytes of non-ASCII
    // characters out in every locale.
    const auto isAlphanumeric = [](unsigned char letter) { return letter < 0x80 && std::isalnum(letter); };
    const bool valid =
        code[0] == '#' && tag.back() == ']' && std::all_of(code.begin() + 1, code.end(), isAlphanumeric);
    return valid ? code : std::string_view();
}

struct ColoredRun {
    std::size_t place;  // where its opening tag starts
    std::string_view code;
    std::string_view text;
    std::size_t end;  // where its closing tag ends
};

class ColoredRuns {
public:
    explicit ColoredRuns(std::string_view source) : source_(source) {}

    // The first coloured text whose opening tag starts at `from` or later.
    std::optional<ColoredRun> Next(std::size_t from) {
        for (std::size_t place = from; (place = FindIgnoringCase(source_, OPENING, place)) != NOWHERE;) {
            const std::string_view code = CodeAt(source_, place);
            if (code.empty()) {
                ++place;
                continue;
            }
            const std::size_t begin = place + OPENING_EXAMPLE.size();
            // The closing tag is searched again only when the last one lies behind, so successive
            // calls must not go backwards. An opening tag inside a run stays in its text: in
            // "[COLOR #ff0000]a[COLOR #00ff00]b[/COLOR]" the run is "a[COLOR #00ff00]b".
            if (closing_ < begin) closing_ = FindIgnoringCase(source_, CLOSING, begin);
            if (closing_ == NOWHERE) return std::nullopt;
            const std::string_view run = source_.substr(begin, closing_ - begin);
            const std::size_t lineBreak = run.find('\n');
            if (lineBreak == NOWHERE) return ColoredRun{place, code, run, closing_ + CLOSING.size()};
            place = begin + lineBreak;  // a coloured text can't span lines: search the next line
        }
        return std::nullopt;
    }

private:
    std::string_view source_;
    std::size_t closing_ = 0;  // where the next closing tag starts
};

}  // namespace

void ReadColorTags(std::string_view source, ArticleText& text) {
    std::string message;
    std::size_t length = 0;  // UTF-16 units in the message
    const auto append = [&](std::string_view part) {
        message += part;
        length += Utf16Length(part);
        // Returning the new length gives both ends of a range: "He saw [COLOR
        // #ff0000]red[/COLOR]." yields From 7 and To 10.
        return static_cast<int>(length);
    };
    ColoredRuns runs(source);
    std::size_t done = 0;
    while (const auto run = runs.Next(done)) {
        auto color = std::make_shared<ActTextColor>();
        color->ColorCode = run->code;
        color->From = append(source.substr(done, run->place - done));
        color->To = append(run->text);
        text.UnitsAdd(color);
        done = run->end;
    }
    append(source.substr(done));
    text.Message = std::move(message);
}

std::string WriteColorTags(const ArticleText& text) {
    const std::string_view message = text.Message ? std::string_view(*text.Message) : std::string_view();
    std::string tagged;
    std::size_t copied = 0;  // bytes of the message that were copied
    int length = 0;          // UTF-16 units of the message that were copied
    const auto copyUpTo = [&](int place) {
        while (length < place && copied < message.size()) {
            // Copies whole characters. A place inside a character of two units is passed: with
            // place 1, a leading emoji is copied entirely and the length becomes 2.
            const std::size_t start = copied++;
            while (copied < message.size() && (message[copied] & 0xC0) == 0x80) ++copied;
            tagged += message.substr(start, copied - start);
            length += static_cast<int>(Utf16Length(message.substr(start, copied - start)));
        }
    };
    for (const auto& unit : text.Units) {
        const auto* color = unit->As<ActTextColor>();
        // Colours are taken in the order of the units, and tags can't overlap: after a range from
        // 0 to 5, one from 3 to 8 is skipped, and so is a reversed one.
        if (!color || color->From < length || color->To < color->From) continue;
        copyUpTo(color->From);
        tagged += fmt::format("[COLOR {}]", color->ColorCode.value_or(""));
        copyUpTo(color->To);
        tagged += CLOSING;
    }
    return tagged.append(message.substr(copied));
}

}  // namespace ScriptEngine
