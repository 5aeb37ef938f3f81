// A text set in lines: which letter stands where. Independent of the size on the screen.
#pragma once

#include "platform/draw/markup.h"
#include "platform/enum_names.h"

enum class Align { Left, Center, Right };
BOOST_DESCRIBE_ENUM(Align, Left, Center, Right)

struct TextStyle {
    float size = 20;
    bool isBold = false;
    bool isPlain = false;  // tags are letters like all others
    float spacing = 0;     // between lines
    Align align = Align::Left;
    float width = 0;   // where lines wrap; 0: only where the text says so
    int maxLines = 0;  // the last one ends with … where there is more; 0: as many as needed
    bool operator==(const TextStyle&) const = default;
};

// Before a letter, or at the end of a line.
struct CaretStop {
    std::size_t text;  // a byte of the text without its tags
    Vec2 at;           // the middle of the line's height
};

class TextLayout {
public:
    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& style);

    // Of a text that is aligned to the left; in its order. There is always one.
    static std::vector<CaretStop> CaretStops(std::string_view text, const TextStyle& style);

    // From the upper left corner, up being positive y.
    struct Letter {
        std::uint32_t glyph;
        bool isBold;
        Color color;  // of the tags
        Vec2 at;      // on the line that it stands on
    };
    struct Stroke {  // under or through a part of a line
        Rect place;
        Color color;
    };
    const std::vector<Letter>& Letters() const { return letters_; }
    const std::vector<Stroke>& Strokes() const { return strokes_; }
    const TextStyle& Style() const { return style_; }
    bool IsCut() const { return isCut_; }  // it ends with …

    Vec2 Size() const { return size_; }
    int LineCount() const { return lineCount_; }

private:
    class Setter;

    TextStyle style_;
    std::vector<Letter> letters_;
    std::vector<Stroke> strokes_;
    Vec2 size_{0};
    int lineCount_ = 0;
    bool isCut_ = false;
};
