/*
 * Translates between the XML tree of a script and a QStory. ReadScript descends from the game to
 * its sheets, texts and choices, and the first Failure on the way ends the whole reading;
 * WriteScript builds the same tree from the top down and can't report a failure. Both directions
 * share the tables of element names and words below, so a new name, flag or word needs only an
 * entry there. Values without a word in the tables, such as None, are saved by leaving their
 * element out.
 */
#include "story/model/legacy/qstory_script.h"

#include <boost/algorithm/string.hpp>

#include "story/model/xml/nodes.h"
#include "story/model/xml/values.h"

namespace ScriptEngine::Legacy {
namespace {

using Text = QStory::Text;

// The number of letters is also the limit for choices: WriteSelector stops after the eighth.
constexpr std::string_view LETTERS = "abcdefgh";  // each choice has elements such as "select_a"
constexpr std::string_view NEXT = "[NEXT]";       // ends a line of a text

// Ties an element's name to the member of Text that holds its value, so that one loop can read or
// write all fields of the same type.
template <class Value>
struct TextField {
    const char* name;
    Value Text::*field;
};
constexpr TextField<std::string> NAMES[] = {
    {"text_backImg", &Text::BackImg},           {"text_charImgL", &Text::CharImgLeft},
    {"text_charImgR", &Text::CharImgRight},     {"text_accessory_1", &Text::AccessoryImg1},
    {"text_accessory_2", &Text::AccessoryImg2}, {"text_voice", &Text::Voice},
};
constexpr TextField<bool> FLAGS[] = {
    {"text_end", &Text::IsEnd},
    {"text_device_vive", &Text::IsDeviceVibrating},
    {"text_char_vive", &Text::IsCharacterVibrating},
    {"text_str_vive", &Text::IsTextVibrating},
    {"text_flash", &Text::IsFlash},
};

// The words for a field's values. If several words mean the same value, the first one is written.
template <class Value>
using Words = std::initializer_list<std::pair<std::string_view, Value>>;
constexpr Words<Text::EffectType> BLINDS{{"IN", Text::EffectType::In}, {"OUT", Text::EffectType::Out}};
constexpr Words<Text::Size> SIZES{{"BIG", Text::Size::Big}};
// The order matters for L2R: "YES" is read as L2R, but saved as "L-R", because WriteWord takes the
// first match.
constexpr Words<Text::ScrollType> SCROLLS{{"B-T", Text::ScrollType::B2T},
                                          {"T-B", Text::ScrollType::T2B},
                                          {"L-R", Text::ScrollType::L2R},
                                          {"R-L", Text::ScrollType::R2L},
                                          {"YES", Text::ScrollType::L2R}};

std::string ReadText(pugi::xml_node parent, const char* name) {
    return ParseString(parent, name).value_or("");
}

template <class Value>
void ReadWord(pugi::xml_node parent, const char* name, const Words<Value>& words, Value& value) {
    // The text is changed to upper case before the comparison, so the words in the tables must be
    // in upper case too. An unknown or missing word leaves `value` as it was, which is the default
    // of a new Text.
    const std::string text = boost::to_upper_copy(ReadText(parent, name));
    for (const auto& [word, meaning] : words)
        if (text == word) value = meaning;
}

template <class Value>
void WriteWord(pugi::xml_node parent, const char* name, const Words<Value>& words, Value value) {
    const auto found =
        std::find_if(words.begin(), words.end(), [&](auto& word) { return word.second == value; });
    if (found != words.end()) AppendChildNode(parent, name, found->first);
}

// Splits at each NEXT and drops empty lines. For "A[NEXT]B[NEXT]", the first round finds the mark
// at 1, keeps "A" and goes on at 7; the second finds it at 8, keeps "B" and goes on at 14, the
// end. Line breaks in the XML are only layout, so they are erased first, which also repairs a mark
// that is broken across two of them.
std::vector<std::string> ReadLines(std::string text) {
    boost::erase_all(text, "\n");
    std::vector<std::string> lines;
    for (std::size_t start = 0; start < text.size();) {
        // Without another mark, find returns npos, and the min turns this into the end of the
        // text. The last line therefore needs no mark, and `start` then lies past the end, which
        // stops the loop.
        const std::size_t end = std::min(text.find(NEXT, start), text.size());
        if (end > start) lines.push_back(text.substr(start, end - start));
        start = end + NEXT.size();
    }
    return lines;
}

Text ReadOneText(pugi::xml_node node) {
    Text text;
    text.No = ParseInt(node, "text_no");
    for (const auto& [name, field] : NAMES) text.*field = ReadText(node, name);
    for (const auto& [name, field] : FLAGS) text.*field = IsYes(node, name);
    // Any text in this element means full screen, not just the word that WriteText uses.
    if (!ReadText(node, "text_mode").empty()) text.Mode = Text::ModeType::FullScreen;
    ReadWord(node, "text_blind", BLINDS, text.Blind);
    ReadWord(node, "text_scroll", SCROLLS, text.Scroll);
    ReadWord(node, "text_size", SIZES, text.FontSize);
    text.Lines = ReadLines(ReadText(node, "text_text"));
    return text;
}

void WriteText(pugi::xml_node parent, const Text& text) {
    pugi::xml_node node = parent.append_child("text");
    AppendChildNode(node, "text_no", std::to_string(text.No));
    for (const auto& [name, field] : NAMES) AppendChildNode(node, name, text.*field);
    for (const auto& [name, field] : FLAGS)
        if (text.*field) AppendChildNode(node, name, "YES");
    if (text.Mode == Text::ModeType::FullScreen) AppendChildNode(node, "text_mode", "FullScreen");
    WriteWord(node, "text_blind", BLINDS, text.Blind);
    WriteWord(node, "text_scroll", SCROLLS, text.Scroll);
    WriteWord(node, "text_size", SIZES, text.FontSize);
    // The join puts marks only between the lines, so one more is added after the last. A text
    // without lines becomes a single "[NEXT]", which ReadLines turns back into no lines. The
    // element thus has content and isn't left out of the binary format, which matters because
    // ReadSheet rejects a text without text_text.
    AppendChildNode(node, "text_text", fmt::format("{}{}", fmt::join(text.Lines, NEXT), NEXT));
}

// Gives "select_a" for the choice's words and, for example, "select_a_id" with an ending.
std::string ChoiceName(char letter, std::string_view ending = "") {
    return fmt::format("select_{}{}", letter, ending);
}

std::optional<QStory::Selector> ReadSelector(pugi::xml_node scenario, int nextSheet) {
    QStory::Selector selector;
    for (const char letter : LETTERS) {
        const auto number = [&](const char* ending) {
            return ParseInt(scenario, ChoiceName(letter, ending).c_str());
        };
        const int nextText = number("_id");
        // A choice that leads to text 0 counts as absent. The others move up: if only a and c are
        // set, they are saved as a and b.
        if (nextText == 0) continue;
        const int ownSheet = number("_next_no");
        // A choice without a sheet of its own gets the sheet's next one here: with next_no 3 and
        // select_b_next_no 0, NextSheetNo becomes 3. Saving then writes this 3 for the choice, so
        // a later change of the sheet's NextNo doesn't affect it.
        selector.Choices.push_back({ReadText(scenario, ChoiceName(letter).c_str()), nextText,
                                    ownSheet != 0 ? ownSheet : nextSheet, number("_point")});
    }
    if (selector.Choices.empty()) return std::nullopt;
    selector.BeginNo = ParseInt(scenario, "select_begin_id");
    return selector;
}

void WriteSelector(pugi::xml_node scenario, const QStory::Selector& selector) {
    AppendChildNode(scenario, "select_begin_id", std::to_string(selector.BeginNo));
    for (std::size_t index = 0; index < std::min(selector.Choices.size(), LETTERS.size()); ++index) {
        const QStory::Choice& choice = selector.Choices[index];
        const auto write = [&](const char* ending, std::string_view value) {
            AppendChildNode(scenario, ChoiceName(LETTERS[index], ending).c_str(), value);
        };
        write("", choice.Text);
        write("_point", std::to_string(choice.Point));
        write("_id", std::to_string(choice.NextTextNo));
        write("_next_no", std::to_string(choice.NextSheetNo));
    }
}

Result<QStory::Sheet> ReadSheet(pugi::xml_node scenario) {
    QStory::Sheet sheet;
    sheet.No = ParseInt(scenario, "scenario_no");
    sheet.NextNo = ParseInt(scenario, "next_no");
    for (const pugi::xml_node texts : scenario.children("texts")) {
        for (const pugi::xml_node node : texts.children("text")) {
            Text text = ReadOneText(node);
            const std::string where = fmt::format("sheet {}, text {}", sheet.No, text.No);
            if (!node.child("text_text")) return Failure("A text has no text_text", where);
            // emplace keeps the text that is already there and reports the duplicate. The numbers
            // must be unique in the whole sheet, even across several "texts" elements.
            if (!sheet.Texts.emplace(text.No, std::move(text)).second)
                return Failure("Two texts have the same number", where);
        }
    }
    // Needs NextNo, so it must come after next_no has been read.
    sheet.Selector = ReadSelector(scenario, sheet.NextNo);
    return sheet;
}

void WriteSheet(pugi::xml_node parent, const QStory::Sheet& sheet) {
    pugi::xml_node scenario = parent.append_child("scenario");
    AppendChildNode(scenario, "scenario_no", std::to_string(sheet.No));
    AppendChildNode(scenario, "next_no", std::to_string(sheet.NextNo));
    if (sheet.Selector) WriteSelector(scenario, *sheet.Selector);
    pugi::xml_node texts = scenario.append_child("texts");
    // Texts come out in ascending order of their keys, whatever their order was when read. The
    // number written is the text's own No, so a story built in code must keep No equal to the key;
    // the same holds for sheets.
    for (const auto& [number, text] : sheet.Texts) WriteText(texts, text);
}

}  // namespace

Result<QStory> ReadScript(const pugi::xml_document& document) {
    const pugi::xml_node game = document.child("game");
    QStory story;
    story.GameId = ParseInt(game, "game_id");
    story.GameName = ReadText(game, "game_name");
    story.AppName = ParseInt(game, "app_name");
    story.PlayMax = ParseInt(game, "today_play_max");
    story.TextImage = ReadText(game, "textImage");
    story.ViewNames = ParseStrings(game, "view_name");
    // Finds the sheets at any depth, so they needn't be inside "scenarios". Their order doesn't
    // matter, because the map sorts them by number.
    for (const pugi::xpath_node& scenario : document.select_nodes("//scenario")) {
        auto sheet = ReadSheet(scenario.node());
        if (!sheet) return sheet.error();
        // Copied first, because the sheet is moved into the map and the message below still needs
        // its number.
        const int number = sheet->No;
        if (!story.Sheets.emplace(number, *std::move(sheet)).second)
            return Failure("Two sheets have the same number", fmt::format("sheet {}", number));
    }
    return story;
}

pugi::xml_document WriteScript(const QStory& story) {
    pugi::xml_document document;
    pugi::xml_node game = document.append_child("game");
    AppendChildNode(game, "game_id", std::to_string(story.GameId));
    AppendChildNode(game, "game_name", story.GameName);
    AppendChildNode(game, "app_name", std::to_string(story.AppName));
    AppendChildNode(game, "today_play_max", std::to_string(story.PlayMax));
    for (const std::string& name : story.ViewNames) {
        pugi::xml_node node = AppendChildNode(game, "view_name", name);
        // Adds an empty text, because the binary format leaves out elements without one.
        if (name.empty()) node.append_child(pugi::node_pcdata);
    }
    AppendChildNode(game, "textImage", story.TextImage);
    pugi::xml_node scenarios = game.append_child("scenarios");
    for (const auto& [number, sheet] : story.Sheets) WriteSheet(scenarios, sheet);
    return document;
}

}  // namespace ScriptEngine::Legacy
