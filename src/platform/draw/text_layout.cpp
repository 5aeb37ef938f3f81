#include "platform/draw/text_layout.h"

#include "platform/draw/font.h"
#include "platform/draw/graphemes.h"
#include "platform/draw/line_break.h"

namespace {

// Shares of the font's size.
constexpr float kUnderline = -0.14f;
constexpr float kStrike = 0.3f;
constexpr float kStrokeWidth = 0.06f;

constexpr float kLeastLine = 0.5f;  // a line may end after a phrase if it fills this share of its width
constexpr float kShortLine = 0.4f;  // smaller share for narrow texts, and to avoid a very short last line
constexpr float kNarrow = 10;       // letters: a text with shorter lines is narrow
constexpr float kLoneEnd = 4;       // letters: a shorter end of a sentence isn't left alone on the last line

constexpr std::string_view kMore = "…";

struct Piece {
    Font::Glyph glyph;
    TextLook look;
    char32_t code;
    std::size_t text;  // index of its first byte in the whole text
    bool maySplit;     // a line may begin here
    bool beginsPhrase;
};

using Pieces = std::vector<Piece>;

void Append(Pieces& pieces, std::string_view text, const TextLook& look, std::size_t begin = 0) {
    std::optional<std::uint32_t> before;
    for (const Font::Glyph& glyph : Font::Shape(text, look.isBold)) {
        const char32_t code = LineBreak::ReadCharacter(text, glyph.textIndex).code;
        const bool isSameLetter = std::exchange(before, glyph.textIndex) == glyph.textIndex;
        const bool maySplit =
            !pieces.empty() && !isSameLetter && LineBreak::IsAllowed(pieces.back().code, code);
        const bool beginsPhrase = maySplit && LineBreak::IsBetweenPhrases(pieces.back().code, code);
        if (pieces.size() > 1 && LineBreak::IsPoliteWord(pieces.end()[-2].code, pieces.back().code, code))
            pieces.back().beginsPhrase = true;
        pieces.push_back({glyph, look, code, begin + glyph.textIndex, maySplit, beginsPhrase});
    }
}

bool IsSpace(const Piece& piece) { return piece.code == ' ' || piece.code == 0x3000; }

// A full stop or comma may extend into the margin, so that it doesn't take a letter to the next line.
bool MayHang(const Piece& piece) { return piece.code == U'。' || piece.code == U'、'; }

bool EndsSentence(const Piece& piece) {
    return std::u32string_view(U"。！？」』）♪").find(piece.code) != std::u32string_view::npos;
}

float Width(std::span<const Piece> pieces) {
    float width = 0;
    for (const Piece& piece : pieces) width += piece.glyph.advance;
    return width;
}

// Whether only "い。" would be on the last line, though all of "書かないでください。" fits there.
bool IsLoneEnd(std::span<const Piece> end, std::span<const Piece> phrase, float room) {
    return EndsSentence(end.back()) && Width(end) <= kLoneEnd && Width(phrase) <= room;
}

// Returns the last end of a letter up to `place`, which may be between a letter and its accent or vowel sign.
std::size_t EndOfLetter(const Pieces& pieces, std::size_t first, std::size_t place) {
    std::size_t end = place;
    while (end > first && pieces[end].text == pieces[end - 1].text) --end;
    return end > first ? end : place;
}

// The distance of each piece from the left edge of the line. Right-to-left text is reordered.
std::vector<float> Lefts(std::span<const Piece> line) {
    std::vector<float> lefts(line.size());
    std::vector<std::uint8_t> levels;
    for (const Piece& piece : line) levels.push_back(piece.glyph.bidiLevel);
    float left = 0;
    for (const int next : Graphemes::VisualOrder(levels)) {
        const auto piece = static_cast<std::size_t>(next);
        lefts[piece] = left;
        left += line[piece].glyph.advance;
    }
    return lefts;
}

bool RunsToLeft(const Piece& piece) { return piece.glyph.bidiLevel % 2 == 1; }

}  // namespace

class TextLayout::Builder {
public:
    explicit Builder(TextLayout& layout, std::vector<CaretStop>* stops = nullptr)
        : layout_(layout), style_(layout.style_), stops_(stops) {}

    // Centred lines, and those of a name on a narrow card, may differ in length. So they end with a phrase if
    // possible.
    void Build(const MarkedText& marked) {
        keepsPhrases_ = style_.align == Align::Center || (style_.maxLines > 1 && Widest() < kNarrow);
        Break(marked);
        if (keepsPhrases_ && HasTooMany()) {
            keepsPhrases_ = false;
            lines_.clear();
            Break(marked);
        }
        Truncate();
        PlaceLines();
    }

private:
    void Break(const MarkedText& marked) {
        Pieces paragraph;
        std::size_t begin = 0;
        for (const MarkedText::Part& part : marked.parts) {
            while (begin < part.end) {
                const std::size_t newline = std::min(marked.text.find('\n', begin), part.end);
                const auto words = std::string_view(marked.text).substr(begin, newline - begin);
                Append(paragraph, words, part.look, begin);
                begin = newline;
                if (begin == part.end) break;  // the next part continues the paragraph
                Wrap(std::exchange(paragraph, {}), begin);
                ++begin;
            }
        }
        Wrap(std::move(paragraph), marked.text.size());
    }

    bool HasTooMany() const {
        return style_.maxLines > 0 && lines_.size() > static_cast<std::size_t>(style_.maxLines);
    }

    void Wrap(Pieces pieces, std::size_t end) {
        const float widest = Widest(), least = widest * (widest < kNarrow ? kShortLine : kLeastLine);
        std::size_t first = 0;
        while (style_.width > 0) {
            float width = 0;
            std::size_t split = first, phrase = first, early = first, next = first;
            for (; next < pieces.size(); ++next) {
                if (next > first && pieces[next].maySplit) split = next;
                if (pieces[next].beginsPhrase && width > least) phrase = next;
                if (pieces[next].beginsPhrase && width > widest * kShortLine) early = next;
                const Piece& piece = pieces[next];
                const bool isHanging = MayHang(piece) && width <= widest;
                width += piece.glyph.advance;
                if (width > widest && !IsSpace(piece) && !isHanging && next > first) break;
            }
            if (next == pieces.size()) break;
            if (split == first) split = EndOfLetter(pieces, first, next);  // a word longer than the line
            const std::span<const Piece> all(pieces);
            if (keepsPhrases_ && phrase > first)
                split = phrase;
            else if (early > first && IsLoneEnd(all.subspan(split), all.subspan(early), widest))
                split = early;
            AddLine({pieces.begin() + first, pieces.begin() + split}, std::nullopt);
            first = split;
        }
        AddLine({pieces.begin() + first, pieces.end()}, end);
    }

    // `end` is the text index of the last caret position. It is empty for a wrapped line, because the caret
    // is then shown at the start of the next line.
    void AddLine(Pieces line, std::optional<std::size_t> end) {
        if (stops_) AddStops(line, end);
        lines_.push_back(std::move(line));
    }

    // The caret is shown where the letter begins, which is its right edge in right-to-left text.
    void AddStops(const Pieces& line, std::optional<std::size_t> end) {
        const std::vector<float> lefts = Lefts(line);
        const float middle = Middle(lines_.size());
        float next = 0;
        for (std::size_t i = 0; i < line.size(); ++i) {
            const float left = lefts[i] * style_.size, right = left + line[i].glyph.advance * style_.size;
            const bool toLeft = RunsToLeft(line[i]);
            if (stops_->empty() || stops_->back().textIndex != line[i].text)
                stops_->push_back({line[i].text, {toLeft ? right : left, middle}});
            next = toLeft ? left : right;
        }
        if (end) stops_->push_back({*end, {next, middle}});
    }

    float Bottom(std::size_t lines) const {
        return static_cast<float>(lines) * (style_.size + style_.spacing);
    }
    float Middle(std::size_t line) const { return -(Bottom(line) + Bottom(line + 1)) / 2; }

    // The longest possible line, in ems. A little is added because kerning can make a line slightly wider.
    float Widest() const { return style_.width > 0 ? style_.width / style_.size + 0.04f : 1e9f; }
    float WidthWithinMargins(const Pieces& line) const {
        const float width = Width(line);
        return width > Widest() && MayHang(line.back()) ? width - line.back().glyph.advance : width;
    }

    void Truncate() {
        layout_.isTruncated_ = HasTooMany();
        if (!layout_.isTruncated_) return;
        lines_.resize(static_cast<std::size_t>(style_.maxLines));
        Shorten(lines_.back());
    }

    void PlaceLines() {
        layout_.lineCount_ = static_cast<int>(lines_.size());
        std::vector<float> widths;
        for (Pieces& line : lines_) {
            while (!line.empty() && IsSpace(line.back())) line.pop_back();
            widths.push_back(WidthWithinMargins(line) * style_.size);
        }
        const float widest = std::ranges::max(widths);
        layout_.size_ = {widest, Bottom(lines_.size())};
        for (std::size_t i = 0; i < lines_.size(); ++i) {
            const float room = widest - widths[i];
            const float left = style_.align == Align::Left     ? 0
                               : style_.align == Align::Center ? room / 2
                                                               : room;
            Place(lines_[i], {left, Middle(i) - Font::kMiddleToBaseline * style_.size});
        }
    }

    void Shorten(Pieces& line) {
        Pieces more;
        Append(more, kMore, line.empty() ? TextLook{kWhite, style_.isBold} : line.back().look);
        const float room = Widest() - Width(more);
        while (!line.empty() && (Width(line) > room || IsSpace(line.back()))) line.pop_back();
        line.insert(line.end(), more.begin(), more.end());
    }

    void Place(const Pieces& line, Vec2 start) {
        const std::vector<float> lefts = Lefts(line);
        for (std::size_t i = 0; i < line.size(); ++i) {
            const Piece& piece = line[i];
            const TextLook& look = piece.look;
            const Vec2 at = start + Vec2(lefts[i] * style_.size, 0);
            layout_.letters_.push_back(
                {piece.glyph.index, look.isBold, look.color, at + piece.glyph.offset * style_.size});
            const float width = piece.glyph.advance * style_.size;
            if (look.isUnderlined) Stroke(at, width, kUnderline, look.color);
            if (look.isStrikethrough) Stroke(at, width, kStrike, look.color);
        }
    }

    void Stroke(Vec2 at, float width, float height, const Color& color) {
        const Rect place{at.x, at.y + height * style_.size, width, kStrokeWidth * style_.size};
        auto& strokes = layout_.decorations_;
        for (auto last = strokes.rbegin(); last != strokes.rend() && last - strokes.rbegin() < 2; ++last) {
            if (last->place.y == place.y && last->color == color &&
                std::abs(last->place.Right() - at.x) < 0.01f) {
                last->place.width += width;
                return;
            }
        }
        strokes.push_back({place, color});
    }

    TextLayout& layout_;
    const TextStyle& style_;
    std::vector<CaretStop>* stops_;
    std::vector<Pieces> lines_;
    bool keepsPhrases_ = false;
};

TextLayout::TextLayout(std::string_view text, const TextStyle& style) : style_(style) {
    if (style.size > 0 && !text.empty()) Builder(*this).Build(ReadMarkup(text, style.isBold, style.isPlain));
}

std::vector<CaretStop> TextLayout::CaretStops(std::string_view text, const TextStyle& style) {
    std::vector<CaretStop> stops;
    TextLayout layout;
    layout.style_ = style;
    Builder(layout, &stops).Build(ReadMarkup(text, style.isBold, style.isPlain));
    return stops;
}
