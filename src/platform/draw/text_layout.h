// Arranges a text in lines and finds the position of each letter, independent of its size on the screen.
#pragma once

#include "platform/draw/markup.h"
#include "platform/enum_names.h"

enum class Align { Left, Center, Right };
BOOST_DESCRIBE_ENUM(Align, Left, Center, Right)

struct TextStyle {
    float size = 20;  // font size, in units
    bool isBold = false;
    bool isPlain = false;  // tags are shown like other text
    float spacing = 0;     // between lines, in units
    Align align = Align::Left;
    float width = 0;   // lines wrap here; 0: only at newlines
    int maxLines = 0;  // 0: no limit
    bool operator==(const TextStyle&) const = default;
};

// A position of the caret: before a letter, or at the end of a paragraph.
struct CaretStop {
    std::size_t textIndex;  // index of a byte in the text without its tags
    Vec2 at;                // at half the height of the line
};

class TextLayout {
public:
    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& style);

    // The caret positions in a left-aligned text, in the order of the text: at least one.
    static std::vector<CaretStop> CaretStops(std::string_view text, const TextStyle& style);

    // Positions are from the text's upper left corner; y points up.
    struct Letter {
        std::uint32_t glyph;  // identifies the font and the glyph in it
        bool isBold;
        Color color;  // set by tags
        Vec2 at;      // on the baseline
    };
    struct Decoration {  // an underline, or a line through the text
        Rect place;
        Color color;
    };
    const std::vector<Letter>& Letters() const { return letters_; }
    const std::vector<Decoration>& Decorations() const { return decorations_; }
    const TextStyle& Style() const { return style_; }
    bool IsTruncated() const { return isTruncated_; }

    Vec2 Size() const { return size_; }
    int LineCount() const { return lineCount_; }

private:
    class Builder;

    TextStyle style_;
    std::vector<Letter> letters_;
    std::vector<Decoration> decorations_;
    Vec2 size_{0};
    int lineCount_ = 0;
    bool isTruncated_ = false;
};
