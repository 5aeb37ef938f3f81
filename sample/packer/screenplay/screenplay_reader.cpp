/*
 * Turns the text of a screenplay into statements, line by line. Each line is first freed of its
 * comment and its sign is corrected; the sign then decides which statement it becomes, and a line
 * without one is speech. Choices join the question directly before them, and speech can join the
 * text box above, so the result depends on the order of the lines. A mistake is noted with its
 * line and reading goes on, so that one run can report several.
 */
#include "sample/packer/screenplay/screenplay_reader.h"

#include <boost/algorithm/string/replace.hpp>
#include <ranges>

#include "story/model/units/json_values.h"
#include "story/model/utf.h"

namespace StoryPacker {
namespace {

using ScriptEngine::Trim;

constexpr std::string_view kColon = "：", kHeart = "♥";

// The rest of a line that starts with `sign`, or none.
std::optional<std::string> After(std::string_view sign, std::string_view line) {
    // `sign` includes its space, so "#tag" isn't taken for a title.
    if (!line.starts_with(sign)) return std::nullopt;
    return std::string(Trim(line.substr(sign.size())));
}

// Splits a text at spaces, including wide ones, which Japanese keyboards type.
std::vector<std::string> Words(std::string text) {
    boost::replace_all(text, "　", " ");
    std::istringstream stream(text);
    return {std::istream_iterator<std::string>(stream), {}};
}

// Reads one file. Call Read for its lines in order, then Take once.
class ScreenplayReader {
public:
    ScreenplayReader(const std::filesystem::path& file, Mistakes& mistakes) : mistakes_(mistakes) {
        screenplay_.file = file;
    }

    void Read(int number, std::string_view typed) {
        number_ = number;
        // The comment must go first: MendSign looks for "->" to recognize a choice, and would also
        // find one inside a comment.
        const std::string meant = MendSign(WithoutNote(Trim(typed)));
        const std::string_view line = meant;
        // Any line ends the text box, even an empty one or a comment. Only ReadSpeech sets this
        // again.
        const bool goesOn = std::exchange(inSpeech_, false);
        if (line.empty() || line.starts_with("//")) return;
        if (const auto title = After("# ", line)) {
            if (!screenplay_.title.empty()) Report("a second title: only the first line can have one");
            screenplay_.title = *title;
        } else if (const auto direction = After("> ", line)) {
            ReadDirection(Words(*direction));
        } else if (const auto choice = After("* ", line)) {
            ReadChoice(*choice);
        } else if (const auto label = After("== ", line)) {
            Add(Label{*label});
        } else if (const auto target = After("-> ", line)) {
            Add(Jump{*target});
        } else {
            ReadSpeech(line, goesOn);
        }
    }

    // Moves the screenplay out, so the reader can't be used afterwards. The `&&` makes callers
    // show this with std::move.
    Screenplay Take() && {
        if (screenplay_.title.empty())
            mistakes_.insert({screenplay_.file, 1, "the chapter has no title: begin it with \"# ...\""});
        return std::move(screenplay_);
    }

private:
    void Add(StatementContent act) { screenplay_.statements.push_back({number_, std::move(act)}); }
    void Report(std::string what) { mistakes_.insert({screenplay_.file, number_, std::move(what)}); }

    // Removes a comment after a text. Web addresses also contain "//", but not after a space or a Japanese
    // letter.
    std::string_view WithoutNote(std::string_view line) {
        // Starts at 1, so that there is a byte before the "//". Read itself skips lines that begin
        // with it.
        for (std::size_t note = line.find("//", 1); note != line.npos; note = line.find("//", note + 1)) {
            const char before = line[note - 1];
            // Bytes from 0x80 up belong to a letter outside ASCII. In "https:" the byte before the
            // slashes is a colon, so the search goes on.
            if (before != ' ' && static_cast<unsigned char>(before) < 0x80) continue;
            Report("readers would see this comment: put it into its own line, after \"//\"");
            return Trim(line.substr(0, note));
        }
        return line;
    }

    // Reports markup characters that were typed as wide letters or without their space, because the reader
    // would see them as text. Returns the corrected line. Not every such letter is a mistake: novels may have
    // a "＊" between their parts, and chats "#tags".
    std::string MendSign(std::string_view line) {
        // What was typed, and the sign that was meant.
        static constexpr std::pair<std::string_view, std::string_view> kSlips[] = {
            {"＃", "# "}, {"＞", "> "}, {"＊", "* "}, {"＝＝", "== "}, {"→", "-> "},
            {"#", "# "},  {">", "> "},  {"*", "* "},  {"==", "== "},   {"->", "-> "}};
        for (const auto& [slip, sign] : kSlips) {
            if (!line.starts_with(slip) || line.starts_with(sign)) continue;
            const bool isTitle = sign == "# ", isChoice = sign == "* ";
            // Before there is a title, "#cats" is reported and becomes the title "cats". After it,
            // the line stays text.
            if (isTitle && !screenplay_.title.empty()) continue;
            // "＊a -> b" is mended to "* a -> b", but a "＊" without an arrow stays text.
            if (isChoice && line.find("->") == line.npos) continue;
            const std::string_view rest = Trim(line.substr(slip.size()));
            if (!rest.empty()) {
                Report(fmt::format("\"{}\" must be \"{}\", with the space", slip, sign));
                // The mended line is read like any other, so that one slip doesn't cause more
                // reports, such as a missing title.
                return fmt::format("{}{}", sign, rest);
            }
            // A missing title is reported later.
            if (!isTitle) Report(fmt::format("there is nothing after \"{}\"", slip));
            // Read skips an empty line, so the lone sign doesn't end up in the story.
            return "";
        }
        return std::string(line);
    }

    // Correct conditions are handled first, so any other use of "if", "else" or "end" as the first
    // word is a mistake. Other directions are kept as words, without a check here.
    void ReadDirection(std::vector<std::string> words) {
        if (words.empty()) return Report("an empty direction");
        if (words[0] == "if" && words.size() == 2) return Add(Condition{words[1]});
        if (words[0] == "else" && words.size() == 1) return Add(Else{});
        if (words[0] == "end" && words.size() == 1) return Add(EndOfCondition{});
        if (words[0] == "if")
            return Report("write a condition as \"> if mark\", for a choice with \"+mark\"");
        if (words[0] == "else" || words[0] == "end")
            return Report(fmt::format("\"> {}\" must be alone on its line", words[0]));
        Add(Direction{std::move(words)});
    }

    // Reads "text -> label +mark ♥3".
    void ReadChoice(const std::string& text) {
        // "Go -> park +brave ♥3" gives the text "Go", the label "park", the mark "brave" and the
        // price 3. Without an arrow, `target` stays empty and the choice is reported.
        const std::size_t arrow = text.find("->");
        const auto target =
            arrow == std::string::npos ? std::vector<std::string>{} : Words(text.substr(arrow + 2));
        // The price must be after the arrow.
        const bool isPriced = text.substr(0, arrow).find(kHeart) != std::string::npos;
        if (target.empty() || isPriced) return ReportBadChoice();
        if (Trim(text.substr(0, arrow)).empty()) return ReportBadChoice();
        Choice choice{number_, std::string(Trim(text.substr(0, arrow))), target[0]};
        for (const std::string& extra : target | std::views::drop(1)) {
            const bool isMark = extra.starts_with('+'), isPrice = extra.starts_with(kHeart);
            if (isMark) choice.mark = extra.substr(1);
            // An unreadable number becomes 0, so the next check reports it together with prices of
            // zero or less.
            if (isPrice) choice.hearts = ScriptEngine::ToInt(extra.substr(kHeart.size())).value_or(0);
            if (isPrice && choice.hearts <= 0)
                return Report(fmt::format("write a price as \"♥3\", with narrow digits: {}", extra));
            // Rejects a "+" without a name, and any word that is neither a mark nor a price.
            if (isMark ? choice.mark.empty() : !isPrice) return ReportBadChoice();
        }
        // Empty lines and comments add no statement, so they don't split a question. The question
        // has the line of its first choice, while each choice keeps its own.
        Statement* last = screenplay_.statements.empty() ? nullptr : &screenplay_.statements.back();
        if (!last || !std::holds_alternative<Question>(last->content)) Add(Question{});
        std::get<Question>(screenplay_.statements.back().content).choices.push_back(std::move(choice));
    }
    void ReportBadChoice() {
        Report("write a choice as \"* text -> label\", with \"+mark\" or \"♥3\" after the label if needed");
    }

    // A line starts a new text box if it has a speaker, or if the line above isn't part of a text. Otherwise
    // it continues the box above.
    void ReadSpeech(std::string_view line, bool goesOn) {
        inSpeech_ = true;
        const std::size_t colon = line.find(kColon);
        // A colon further along belongs to the text. A line that begins with the colon starts a
        // new box without a speaker.
        if (colon != std::string_view::npos &&
            ScriptEngine::Utf16Length(line.substr(0, colon)) <= kMaxSpeakerLength) {
            Add(Speech{std::string(Trim(line.substr(0, colon))),
                       {std::string(line.substr(colon + kColon.size()))}});
        } else if (goesOn) {
            // The text may start in the line after the speaker.
            auto& lines = std::get<Speech>(screenplay_.statements.back().content).lines;
            // "Anna：" followed by "Hello" gives the single line "Hello", without an empty one
            // before it. The last statement is a Speech here, because `goesOn` means that the line
            // above was speech.
            if (lines.back().empty()) lines.clear();
            lines.emplace_back(line);
        } else {
            Add(Speech{"", {std::string(line)}});
        }
    }

    Screenplay screenplay_;
    Mistakes& mistakes_;
    int number_ = 1;
    // Whether the line just read was speech, so that the next one may continue its box.
    bool inSpeech_ = false;
};

}  // namespace

// `file` isn't opened; it is only stored and named in mistakes.
Screenplay ReadScreenplay(const std::filesystem::path& file, std::string_view text, Mistakes& mistakes) {
    ScreenplayReader reader(file, mistakes);
    std::istringstream stream{std::string(text)};
    std::string line;
    // Counts every line, also skipped ones, so that mistakes show the line of the file.
    for (int number = 1; std::getline(stream, line); ++number) reader.Read(number, line);
    return std::move(reader).Take();
}

}  // namespace StoryPacker
