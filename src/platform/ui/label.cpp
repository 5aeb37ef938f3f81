#include "platform/ui/label.h"

#include "platform/scene/component_types.h"

namespace {

constexpr float kSmallest = 10.5f;     // units: the smallest font size to which a text is shrunk
constexpr float kLeastSpacing = 0.2f;  // smallest space between lines, as a share of the font size
constexpr float kStep = 0.5f;          // units by which spacing or letters shrink at a time

// Shrinks a text that is taller than its box: first the space between the lines, then the letters. If the
// number of lines is limited, the text is cut off instead.
TextLayout LayOut(const std::string& text, TextStyle style, float height) {
    if (height <= 0) return {text, style};
    const auto fitting = [&style](float room) {
        return std::max(1, static_cast<int>((room + 0.5f) / (style.size + style.spacing)));
    };
    const bool mayBeCut = style.maxLines > 0;
    style.maxLines = mayBeCut ? std::min(style.maxLines, fitting(height)) : fitting(height);
    TextLayout layout(text, style);
    while (layout.IsTruncated() && !mayBeCut && style.size > kSmallest) {
        if (style.spacing - kStep >= kLeastSpacing * style.size) {
            style.spacing -= kStep;
        } else {
            style.size -= kStep;
            style.spacing = kLeastSpacing * style.size;
        }
        style.maxLines = fitting(height + style.spacing);  // the space below the last line is invisible
        layout = {text, style};
    }
    return layout;
}

}  // namespace

Vec2 Label::GivenSize() const {
    const Vec2 own = Widget::Size();
    return margins_ && own == Vec2(0) ? Host().Parent()->Get<Widget>()->Size() - *margins_ : own;
}

const TextLayout& Label::Layout() const {
    const Vec2 given = GivenSize();
    TextStyle style = style_;
    style.width = given.x;
    const float pivot = PivotShare(GetPivot()).x;
    style.align = align_.value_or(pivot == 0 ? Align::Left : pivot == 1 ? Align::Right : Align::Center);
    if (style != cachedLayout_.style || given.y != cachedLayout_.height || text_ != cachedLayout_.text)
        cachedLayout_ = {style, given.y, text_, LayOut(text_, style, given.y)};
    return cachedLayout_.layout;
}

Vec2 Label::Size() const {
    const Vec2 given = GivenSize();
    if (given.x > 0 && given.y > 0) return given;
    const Vec2 text = Layout().Size();
    return {given.x > 0 ? given.x : text.x, given.y > 0 ? given.y : text.y};
}

Vec2 Label::UpperLeft() const {
    const Rect bounds = Bounds();
    const Vec2 room = Vec2(bounds.width, bounds.height) - Layout().Size();
    const float across = cachedLayout_.style.align == Align::Left     ? 0
                         : cachedLayout_.style.align == Align::Center ? 0.5f
                                                                      : 1;
    const float down = 1 - PivotShare(GetPivot()).y;
    return {bounds.x + room.x * across, bounds.Top() - room.y * down};
}

std::vector<CaretStop> Label::CaretStops() const {
    const Vec2 corner = UpperLeft();
    std::vector<CaretStop> stops = TextLayout::CaretStops(text_, cachedLayout_.layout.Style());
    for (CaretStop& stop : stops) stop.at += corner;
    return stops;
}

void Label::Paint(Painter& painter) {
    painter.DrawText(Layout(), UpperLeft(), GetColor().WithAlpha(1), outline_);
}

namespace {

// Layouts write a line break as \n.
void SetTextOfLayout(Label& label, std::string text) {
    for (std::size_t at = text.find("\\n"); at != text.npos; at = text.find("\\n", at))
        text.replace(at, 2, "\n");
    label.SetText(std::move(text));
}

void SetOutlineOfLayout(Label& label, Color color) { label.SetOutline(color); }

}  // namespace

static const auto type = ComponentType<Label>("Label")
                             .BasedOn<Widget>()
                             .Field<std::string>("text", SetTextOfLayout)
                             .Field("plain", &Label::SetPlain)
                             .Field("font", &Label::SetFontSize)
                             .Field("bold", &Label::SetBold)
                             .Field("spacing", &Label::SetSpacing)
                             .Field("align", &Label::SetAlign)
                             .Field("maxLines", &Label::SetMaxLines)
                             .Field("margins", &Label::SetMargins)
                             .Field("outline", SetOutlineOfLayout)
                             .Field("outlineWidth", &Label::SetOutlineWidth);
