/*
 * Types an English text into a fixed set of line labels, breaking it between words. LettersOf
 * splits the message into letters that carry their colour tags, BreakLines measures words with an
 * invisible label and stores the index at which each line starts, and SetCharacters fills the
 * labels up to the number of letters typed. The breaks are worked out once per text, on the first
 * SetCharacters after Clear, so words don't jump to another line while they are being typed.
 */
#include "story/engine/views/english_dialog.h"

#include "platform/scene/component_types.h"
#include "story/engine/stage/stage_geometry.h"

namespace ScriptEngine {
namespace {

// With LINE_SCALE, a line takes up at most about 500 units in its parent, except where BreakLines
// lets it run on.
constexpr float LINE_BREAK_WIDTH = 1000;  // width of the widest line, before scaling with LINE_SCALE
constexpr float LINE_SCALE = 0.5f;
constexpr float FIRST_LINE = -53, LINE_HEIGHT = 25;
constexpr int STEP_MAX = 60;  // frames that a shake takes
constexpr float SWINGS = 4, SWING = 0.05f;

// The search goes on behind the inserted text, so replacements aren't replaced again. `from` must
// not be empty, or the loop wouldn't end.
void ReplaceAll(std::string& text, std::string_view from, std::string_view to) {
    for (std::size_t at = text.find(from); at != text.npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
}

}  // namespace

// A colour tag stays with the letter after it, so that it is never typed only in part.
std::vector<std::string> NEnglishDialog::LettersOf(const std::string& message) const {
    // "[COLOR #ff0000]Hi[/COLOR] you" becomes "[ff0000]Hi[-] you", and then the letters
    // "[ff0000]H", "i", "[-] ", "y", "o" and "u".
    std::string text = message;
    ReplaceAll(text, "[COLOR #", "[");
    ReplaceAll(text, "[/COLOR", "[-");
    std::vector<std::string> letters;
    std::string tags;
    for (std::size_t at = 0; at < text.size();) {
        // A bracket that is never closed counts as an ordinary letter.
        const std::size_t end = text[at] == '[' ? text.find(']', at) : text.npos;
        if (end != text.npos) {
            tags += text.substr(at, end + 1 - at);
            at = end + 1;
            continue;
        }
        // In UTF-8, bytes of the form 10xxxxxx continue a character, so they stay with the byte
        // before them. An "é" is two bytes but one letter.
        std::size_t next = at + 1;
        while (next < text.size() && (text[next] & 0xC0) == 0x80) ++next;
        letters.push_back(std::exchange(tags, "") + text.substr(at, next - at));
        at = next;
    }
    // Tags after the last letter are dropped, as there is no letter to carry them.
    return letters;
}

void NEnglishDialog::Initialize() {
    LabelName->Host().SetScale(LINE_SCALE);
    positionLineRootOrigin_ = _LineRoot->Position();
    EnableBigText(FontSize::NORMAL);
}

void NEnglishDialog::Clear() {
    NTextDialog::Clear();
    for (const Ref<Label>& line : _DialogLine) {
        line->SetText("");
        line->SetColor(Site::TextBoxConfig::Instance().TextColor);
    }
    // A shake may have been cut short, so the lines are put back in place.
    _LineRoot->SetPosition(positionLineRootOrigin_);
    // Makes the next SetCharacters break the new text.
    lineStarts_.clear();
}

void NEnglishDialog::EnableBigText(FontSize size) {
    const bool isBig = size == FontSize::BIG;
    for (std::size_t i = 0; i < _DialogLine.size(); ++i) {
        const auto line = static_cast<float>(i);
        Object& object = _DialogLine[i]->Host();
        _DialogLine[i]->SetFontSize(isBig ? 54 : 37);
        object.SetScale(LINE_SCALE);
        // Big lines are one unit further apart: the third line is at -103 in normal size and at
        // -105 in big size.
        object.SetPosition(object.Position().x, FIRST_LINE - LINE_HEIGHT * line - (isBig ? line : 0));
    }
    // Must match the lines, or BreakLines would measure with the wrong font.
    _WidthCheckLable->SetFontSize(isBig ? 54 : 37);
}

float NEnglishDialog::WidthOf(std::size_t from, std::size_t to) const {
    std::string text;
    for (std::size_t i = from; i < to; ++i) text += Letters()[i];
    _WidthCheckLable->SetText(text);
    return _WidthCheckLable->TextSize().x;
}

// A word that would make its line too wide starts the next line, and the space before it is left out. The
// last line takes all remaining words.
void NEnglishDialog::BreakLines() {
    // A letter may start with colour tags.
    const auto isBlank = [this](std::size_t i) { return Letters()[i].ends_with(' '); };
    lineStarts_ = {0};
    for (std::size_t at = 0; at < Letters().size(); ++at) {
        if (!isBlank(at)) continue;
        std::size_t end = at + 1;
        while (end < Letters().size() && !isBlank(end)) ++end;
        const bool isWord = end - at > 2;  // a single letter doesn't start a new line
        // The width is that of the current line including the new word. If it is 950 without the
        // word and 1040 with it, the word moves down and the blank at `at` stays behind as the
        // line's last letter.
        if (isWord && lineStarts_.size() < _DialogLine.size() &&
            WidthOf(lineStarts_.back(), end) > LINE_BREAK_WIDTH)
            lineStarts_.push_back(at + 1);
    }
}

void NEnglishDialog::SetCharacters(float count) {
    if (lineStarts_.empty()) BreakLines();
    // Fractions are cut off: a count of 3.7 shows three letters.
    const std::size_t typed = std::min(static_cast<std::size_t>(count), Letters().size());
    std::string tag;  // the current colour tag, which the next line must repeat
    for (std::size_t line = 0; line < lineStarts_.size(); ++line) {
        const bool isLast = line + 1 == lineStarts_.size();
        const std::size_t next = isLast ? Letters().size() : lineStarts_[line + 1];
        std::string text = tag;
        for (std::size_t i = lineStarts_[line]; i < std::min(next, typed); ++i) {
            const std::string& letter = Letters()[i];
            // On lines before the last, the letter at next - 1 is the blank at the break. It isn't
            // shown, but its tags still count.
            if (isLast || i + 1 < next) text += letter;
            if (const std::size_t close = letter.rfind(']'); close != std::string::npos)
                tag = letter.substr(0, close + 1);
        }
        // A line that typing hasn't reached stays empty, without even the repeated tag.
        _DialogLine[line]->SetText(lineStarts_[line] < typed ? text : "");
    }
}

Task<> NEnglishDialog::VibratingDialog() {
    for (int step = 0; step <= STEP_MAX; ++step) {
        const float share = static_cast<float>(step) / STEP_MAX;
        // Four full swings of 15 frames each, which start at 5% of the stage's width and fade to
        // nothing. Halfway, at frame 30, three quarters of the strength are left.
        const float way = (1 - share * share) * SWING * StageSize().x *
                          std::sin(2 * std::numbers::pi_v<float> * SWINGS * share);
        _LineRoot->SetPosition(positionLineRootOrigin_ + Vec3(way, 0, 0));
        co_await NextFrame{};
    }
    _LineRoot->SetPosition(positionLineRootOrigin_);
}

static const auto type = ComponentType<NEnglishDialog>("ScriptEngine.NEnglishDialog")
                             .BasedOn<NTextDialog>()
                             .Field("lines", &NEnglishDialog::_DialogLine)
                             .Field("lineRoot", &NEnglishDialog::_LineRoot)
                             .Field("measure", &NEnglishDialog::_WidthCheckLable);

}  // namespace ScriptEngine
