/*
 * Checks written lines against the reader's text box and turns them into one string for the app.
 * The checks return the first problem as a message; the formatting doesn't repeat them, so they
 * have to come first. Both sides measure with CellsOf, which understands names in braces and
 * asterisks, but not the placeholders and colour tags that replace them. Widths are therefore
 * measured before anything is replaced.
 */
#include "sample/packer/stage/text_box.h"

#include <regex>

#include "platform/draw/graphemes.h"
#include "story/model/xml/words.h"

namespace StoryPacker {
namespace {

constexpr std::size_t kCells = 23;  // letters per line
constexpr std::size_t kLines = 3;
constexpr std::size_t kChoiceLetters = 18;

// Fills the rest of a line in the text box, which has a cell for each character. The filler has no width, so
// that views without cells, such as the backlog, show no gap.
constexpr std::string_view kFiller = "\u200B";

struct Word {
    std::string_view written;
    std::string_view inScript;
    std::size_t cells;
};

constexpr std::size_t kLongestName = 5;  // letters that a reader's name may have
constexpr std::array kNames{Word{"{姓}", "[USER_LAST_NAME]", kLongestName},
                            Word{"{名}", "[USER_FIRST_NAME]", kLongestName}};

bool HoldsName(std::string_view line) {
    return std::any_of(kNames.begin(), kNames.end(), [line](const Word& name) {
        return line.find(name.written) != std::string_view::npos;
    });
}

// Counts letters as the reader sees them: an asterisk takes no cell, and a name counts with its
// greatest length. For example, "*{名}*さん" has 7 letters; without the asterisks 5 are left, and the
// name adds 5 - 3 = 2, which gives 7.
std::size_t CellsOf(std::string_view line) {
    const auto lettersOf = [](std::string_view text) { return Graphemes::Boundaries(text).size() - 1; };
    std::size_t cells = lettersOf(line) - std::count(line.begin(), line.end(), '*');
    for (const Word& name : kNames) {
        const std::size_t written = lettersOf(name.written);
        for (std::size_t at = line.find(name.written); at != std::string_view::npos;
             at = line.find(name.written, at + 1))
            cells += name.cells - written;
    }
    return cells;
}

// Searches on behind the inserted text, so a replacement isn't replaced again. `from` must not be
// empty, or the loop wouldn't end.
std::string Replaced(std::string text, std::string_view from, std::string_view to) {
    for (std::size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
    return text;
}

// Colours the words between asterisks: "*word*".
std::string Coloured(std::string text) {
    constexpr std::array<std::string_view, 2> kTags{"[COLOR #ff9cc6]", "[/COLOR]"};
    std::size_t index = 0;
    // The first * opens the colour, the second closes it, and so on. An odd number would leave it
    // open; CheckFit refuses that in each line.
    for (std::size_t at = text.find('*'); at != std::string::npos; at = text.find('*', at))
        text.replace(at, 1, kTags[index++ % 2]);
    return text;
}

}  // namespace

std::optional<std::string> CheckFit(const std::vector<std::string>& lines) {
    if (lines.size() > kLines)
        return fmt::format("{} lines, but the text box holds {}", lines.size(), kLines);
    for (const std::string& line : lines) {
        const std::size_t cells = CellsOf(line);
        if (cells > kCells)
            return fmt::format("{} letters in a line, but the text box holds {}: {}", cells, kCells, line);
        if (std::count(line.begin(), line.end(), '*') % 2 != 0) return "a * without a second one: " + line;
        if (line.find("**") != line.npos) return "there is nothing between these two *: " + line;
        // Compares addresses, because an earlier line may have the same text as the last.
        // FormatText fills a line as if the name had 5 letters, so a shorter name would pull up
        // what follows.
        if (&line != &lines.back() && HoldsName(line))
            return "the reader's name must be in the last line: its length would shift the lines below";
    }
    return std::nullopt;
}

std::optional<std::string> CheckBraces(std::string_view line) {
    for (const std::string_view wide : {"｛", "｝"})
        if (line.find(wide) != line.npos)
            return fmt::format("the reader's names are {} and {}, without wide braces", kNames[0].written,
                               kNames[1].written);
    for (std::size_t at = line.find('{'); at != std::string_view::npos; at = line.find('{', at + 1)) {
        const std::size_t end = line.find('}', at);
        // Without a closing brace, the word is the rest of the line, which can't equal a name.
        const std::string_view word = line.substr(at, end == line.npos ? end : end - at + 1);
        if (std::ranges::find(kNames, word, &Word::written) == kNames.end())
            return fmt::format("the reader's names are {} and {}, not {}", kNames[0].written,
                               kNames[1].written, word);
    }
    // Here each { has begun a complete name, so unequal counts mean a surplus }, as in "{姓}}".
    if (std::ranges::count(line, '{') != std::ranges::count(line, '}'))
        return fmt::format("a }} without its {{: the reader's names are {} and {}", kNames[0].written,
                           kNames[1].written);
    return std::nullopt;
}

// Needs the text as written, because FormatText itself adds such placeholders and tags.
std::optional<std::string> CheckSquareBrackets(const std::string& line) {
    static const std::regex MARK("\\[([0-9]+|NEXT|/?COLOR[^\\]]*|USER_[A-Z_]+)\\]");
    std::smatch found;
    if (!std::regex_search(line, found, MARK)) return std::nullopt;
    return fmt::format("readers wouldn't see {}, because the app takes it for a placeholder: use ［{}］",
                       found.str(), found.str(1));
}

std::string FormatText(const std::vector<std::string>& lines) {
    std::string text;
    for (const std::string& line : lines) {
        text += line;
        if (&line == &lines.back()) break;
        // The lines are joined without a line break, so the filler is what makes the next one
        // start at the left edge. A line of 20 letters gets 3 fillers, an empty one 23.
        for (std::size_t cell = CellsOf(line); cell < kCells; ++cell) text += kFiller;
    }
    for (const Word& name : kNames) text = Replaced(std::move(text), name.written, name.inScript);
    return Coloured(std::move(text));
}

std::string FormatTitle(const std::string& number, const std::string& title) {
    const std::string words = fmt::format("{}{}*{}*", number, number.empty() ? "" : "\u3000", title);
    // The limit keeps the unsigned subtraction below from wrapping around for a long title. With 9
    // letters, (23 - 9) / 2 = 7 fillers precede the title.
    const std::size_t letters = std::min(CellsOf(words), kCells);
    std::string space;
    for (std::size_t cell = 0; cell < (kCells - letters) / 2; ++cell) space += kFiller;
    // The empty first line becomes a full row of filler, which moves the title to the second of
    // three lines.
    return FormatText({"", space + words});
}

std::string FormatPageText(const std::vector<std::string>& lines, bool isSpeech) {
    std::string text = fmt::format("{}", fmt::join(lines, ""));
    std::erase(text, '*');
    for (const Word& name : kNames) text = Replaced(std::move(text), name.written, name.inScript);
    return isSpeech ? "「" + text + "」" : text;
}

std::string FormatParagraph(const std::string& text) {
    // Speech from FormatPageText starts with the first of these, so it isn't indented.
    constexpr std::array<std::string_view, 3> kBrackets{"「", "『", "（"};
    const bool isBracketed = std::ranges::any_of(
        kBrackets, [&text](std::string_view bracket) { return text.starts_with(bracket); });
    // The app removes spaces at the start of a text, unless they follow a speaker. So the text gets a speaker
    // without a name.
    return isBracketed ? text : fmt::format("{}\u3000{}", ScriptEngine::NO_NAME_PLACEHOLDER, text);
}

std::optional<std::string> CheckChoiceFit(const std::string& text) {
    if (text.find('{') != std::string::npos || text.find("｛") != std::string::npos)
        return "a choice can't contain the reader's name";
    if (text.find('*') != std::string::npos)
        return "a choice can't have coloured words: the reader would see the *";
    const std::size_t letters = CellsOf(text);
    if (letters <= kChoiceLetters) return std::nullopt;
    return fmt::format("{} letters, but a choice holds {}", letters, kChoiceLetters);
}

}  // namespace StoryPacker
