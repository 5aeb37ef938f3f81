// Shows a text. Tags can change the colour and style of parts of it: see draw/markup.h.
#pragma once

#include "platform/draw/text_layout.h"
#include "platform/ui/widget.h"

class Label : public Widget {
public:
    const std::string& Text() const { return text_; }
    void SetText(std::string text) { Change(text_, std::move(text)); }

    std::string TextWithoutTags() const { return ReadMarkup(text_, false, style_.isPlain).text; }
    // Shows tags as normal text. Set it for texts by readers, which may contain brackets.
    void SetPlain(bool plain) { Change(style_.isPlain, plain); }

    float FontSize() const { return style_.size; }
    void SetFontSize(float size) { Change(style_.size, size); }
    void SetBold(bool bold) { Change(style_.isBold, bold); }
    // The space between two lines, in units, in addition to the font size.
    void SetSpacing(float spacing) { Change(style_.spacing, spacing); }
    // By default, the pivot decides the alignment.
    void SetAlign(Align align) { Change(align_, align); }
    // A longer text ends with …. 0: no limit.
    void SetMaxLines(int lines) { Change(style_.maxLines, lines); }

    void SetOutline(const Color& color, float width = 1) { Change(outline_, {color, width}); }
    void SetOutlineWidth(float width) { SetOutline(outline_.color, width); }

    // Without a size of its own, the label fills the widget around it, except for these margins in units:
    // left and right together, top and bottom together.
    void SetMargins(Vec2 margins) { Change(margins_, margins); }

    // A width or height of 0 adapts to the text. Lines wrap at a given width. A text that is taller than a
    // given height is shrunk, unless SetMaxLines limits its lines. What still doesn't fit is replaced by ….
    Vec2 Size() const override;
    Vec2 TextSize() const { return Layout().Size(); }  // of the text alone; the label may be larger
    int LineCount() const { return Layout().LineCount(); }
    bool IsTruncated() const { return Layout().IsTruncated(); }
    // The caret positions in the object's units, for a left-aligned label.
    std::vector<CaretStop> CaretStops() const;

    void Paint(Painter& painter) override;

private:
    Vec2 GivenSize() const;
    const TextLayout& Layout() const;
    Vec2 UpperLeft() const;  // of the text

    std::string text_;
    TextStyle style_;
    std::optional<Align> align_;
    Outline outline_{kBlack, 0};
    std::optional<Vec2> margins_;

    struct CachedLayout {
        TextStyle style;   // before the text was shrunk
        float height = 0;  // into which the text must fit; 0: any
        std::string text;
        TextLayout layout;
    };
    mutable CachedLayout cachedLayout_;
};
