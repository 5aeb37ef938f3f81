/*
 * Works out where a widget lies around its object's position and how opaque it appears, and
 * registers the fields that can be set by name. The pivot links size and position: Bounds uses it
 * to get from the position to the lower left corner, and SetBox uses it the other way round.
 */
#include "platform/ui/widget.h"

#include "platform/scene/component_types.h"
#include "platform/ui/panel.h"
#include "platform/ui/ui_root.h"

Vec2 PivotShare(Pivot pivot) {
    switch (pivot) {
        case Pivot::Center:
            return {0.5f, 0.5f};
        case Pivot::Left:
            return {0, 0.5f};
        case Pivot::Right:
            return {1, 0.5f};
        case Pivot::Top:
            return {0.5f, 1};
        case Pivot::Bottom:
            return {0.5f, 0};
        case Pivot::TopLeft:
            return {0, 1};
        case Pivot::TopRight:
            return {1, 1};
        case Pivot::BottomLeft:
            return {0, 0};
        case Pivot::BottomRight:
            return {1, 0};
    }
    return {};
}

// A widget of 100 x 40 with the pivot TopRight reaches from (-100, -40) to (0, 0), because its
// share is (1, 1).
Rect Widget::Bounds() const {
    const Vec2 size = Size(), corner = -size * PivotShare(pivot_);
    return {corner.x, corner.y, size.x, size.y};
}

// If this widget is disabled, the result is 0. The function below would merely leave out its
// factor, as it does for disabled widgets and panels further up.
float Widget::ShownAlpha() const { return IsEnabledAndShown() ? ::ShownAlpha(Host()) : 0; }

float ShownAlpha(const Object& object) {
    if (!object.IsActive()) return 0;
    float alpha = 1;
    for (const Object* above = &object; above; above = above->Parent()) {
        const auto* widget = above->Get<Widget>();
        const auto* panel = above->Get<Panel>();
        if (widget && widget->IsEnabled()) alpha *= widget->Alpha();
        if (panel && panel->IsEnabled()) alpha *= panel->Alpha();
    }
    return alpha;
}

namespace {

// Sets size and position by left, top, width and height, as measured in a drawing of the screen. They are
// relative to the widget of the parent object or, without one, to the design size of the UI root.
void SetBox(Widget& widget, Rect box) {
    const Object& object = widget.Host();
    const auto* around = object.Parent() ? object.Parent()->Get<Widget>() : nullptr;
    const UIRoot* root = UIRoot::Of(object);
    const Vec2 design = root ? root->DesignSize() : Vec2(0);
    const Rect area = around ? around->Bounds() : Rect{-design.x / 2, -design.y / 2, design.x, design.y};
    const Vec2 size(box.width, box.height);
    // The box counts downward from the top, but y grows upward. In an area whose top is at 427, a
    // box with y 10 and height 50 has its lower edge at 367.
    const Vec2 corner(area.x + box.x, area.Top() - box.y - box.height);
    // Uses the pivot as it is now. Setting another pivot later moves the widget out of this box,
    // because the object's position stays.
    const Vec2 place = corner + size * PivotShare(widget.GetPivot());
    widget.SetSize(size);
    widget.Host().SetPosition(place.x, place.y);
}

}  // namespace

static const auto type = ComponentType<Widget>("Widget")
                             .Field("box", SetBox)
                             .Field("size", &Widget::SetSize)
                             .Field("width", &Widget::SetWidth)
                             .Field("height", &Widget::SetHeight)
                             .Field("pivot", &Widget::SetPivot)
                             .Field("color", &Widget::SetColor)
                             .Field("alpha", &Widget::SetAlpha)
                             .Field("depth", &Widget::SetDepth);
