// A text. Tags colour and mark parts of it: see draw/markup.h.
#pragma once

#include "platform/draw/text_layout.h"
#include "platform/ui/widget.h"

class Label : public Widget {
public:
    const std::string& Text() const { return text_; }
    void SetText(std::string text) { Change(text_, std::move(text)); }

    std::string TextWithoutTags() const { return ReadMarkup(text_, false, style_.isPlain).text; }
    // For what readers have written: their brackets are letters, whatever stands between them.
    void SetPlain(bool plain) { Change(style_.isPlain, plain); }

    float FontSize() const { return style_.size; }
    void SetFontSize(float size) { Change(style_.size, size); }
    void SetBold(bool bold) { Change(style_.isBold, bold); }
    // Between lines, added to the font size.
    void SetSpacing(float spacing) { Change(style_.spacing, spacing); }
    // Otherwise it follows the pivot.
    void SetAlign(Align align) { Change(align_, align); }
    // A text with more of them ends with …. 0: as many as there are.
    void SetMaxLines(int lines) { Change(style_.maxLines, lines); }

    void SetOutline(const Color& color, float width = 1) { Change(outline_, {color, width}); }
    void SetOutlineWidth(float width) { SetOutline(outline_.color, width); }

    // What it leaves free of the widget around it, on both sides together: without a size of its own it takes
    // the rest, also when that widget grows.
    void SetMargins(Vec2 margins) { Change(margins_, margins); }

    // A side of 0 follows the text. A given width wraps the lines. If they don't fit a given height, the
    // letters get smaller, unless SetMaxLines limits the lines; what still doesn't fit ends with ….
    Vec2 Size() const override;
    Vec2 TextSize() const { return Layout().Size(); }  // right at once after a change
    int LineCount() const { return Layout().LineCount(); }
    bool IsCut() const { return Layout().IsCut(); }  // it ends with …
    // In the object's units, for a label that is aligned to the left.
    std::vector<CaretStop> CaretStops() const;

    void Paint(Painter& painter) override;

private:
    Vec2 GivenSize() const;
    const TextLayout& Layout() const;
    Vec2 Corner() const;  // the upper left one of the text

    std::string text_;
    TextStyle style_;
    std::optional<Align> align_;
    Outline outline_{kBlack, 0};
    std::optional<Vec2> margins_;

    struct Laid {
        TextStyle style;  // as asked for
        float height = 0;
        std::string text;
        TextLayout layout;
    };
    mutable Laid laid_;
};
