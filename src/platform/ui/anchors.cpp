/*
 * Places edges and positions relative to other objects, calculating in the units of the anchored
 * object's parent. FindArea converts the target's rectangle to these units, MoveEdges replaces the
 * anchored ends of the current rectangle, and the ApplyTo methods write the result back to the
 * widget or to the panel's clip region. Anchor uses the same target area, but sets only a
 * position.
 */
#include "platform/ui/anchors.h"

#include "platform/scene/component_types.h"
#include "platform/ui/panel.h"
#include "platform/ui/ui_root.h"

namespace {

// The area of the target, or of the screen without a target, in the units of `from`'s parent.
Rect FindArea(const Ref<Object>& target, const Object& from) {
    const UIRoot* root = UIRoot::Of(from);
    const Object* object = target ? target.Get() : root ? &root->Host() : nullptr;
    // Without a target and a UIRoot the area is empty, so an anchor's offset alone decides the
    // place.
    if (!object) return {};
    Rect area;
    if (const auto* widget = object->Get<Widget>()) {
        area = widget->Bounds();
    } else if (object->Get<UIRoot>()) {
        const Vec2 size = object->Get<UIRoot>()->ScreenSize();
        // The root's origin is the middle of the screen: a width of 720 reaches from -360 to 360.
        area = {-size.x / 2, -size.y / 2, size.x, size.y};
    } else if (const auto* panel = object->Get<Panel>()) {
        area = panel->ClipRegion().value_or(Rect{});
    }
    // Goes from the target's own units to world units, then to those of the parent. An object
    // without a parent is placed in world units directly.
    const Matrix toParent = (from.Parent() ? glm::inverse(from.Parent()->WorldTransform()) : Matrix(1)) *
                            object->WorldTransform();
    const Vec2 low = ::Apply(toParent, {area.x, area.y}),
               high = ::Apply(toParent, {area.Right(), area.Top()});
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// The width or height of an area, and where it begins.
struct Span {
    float begin, length;
};

// Moves the ends of the span to their anchors. Without one of them, the length stays the same.
Span MoveEnds(const Span& span, std::optional<float> begin, std::optional<float> end) {
    // If the anchors cross, the beginning wins: 10 and 4 give a length of 0 at 10, not -6.
    if (begin && end) return {*begin, std::max(0.0f, *end - *begin)};
    if (begin) return {*begin, span.length};
    // An end at 50 and a length of 20 give a beginning at 30.
    if (end) return {*end - span.length, span.length};
    return span;
}

}  // namespace

void EdgeAnchors::Apply() {
    if (auto* widget = Get<Widget>())
        ApplyTo(*widget);
    else if (auto* panel = Get<Panel>())
        ApplyTo(*panel);
}

void EdgeAnchors::ApplyTo(Widget& widget) const {
    // The position is that of the pivot, not of a corner. With a pivot share of 0.5, a widget of
    // width 100 at 0 begins at -50; a left anchor at -80 then moves its position to -30.
    const Vec2 pivot = PivotShare(widget.GetPivot()), size = widget.Size(), place(Host().Position());
    const Rect before{place.x - size.x * pivot.x, place.y - size.y * pivot.y, size.x, size.y};
    const Rect area = MoveEdges(before);
    // The size is set only if both edges are anchored; otherwise MoveEnds has kept it.
    if (left && right) widget.SetWidth(area.width);
    if (bottom && top) widget.SetHeight(area.height);
    Host().SetPosition(area.x + area.width * pivot.x, area.y + area.height * pivot.y);
}

// The clip region stays in place on the screen while a list scrolls.
void EdgeAnchors::ApplyTo(Panel& panel) const {
    const Vec2 size = panel.ClipSize(), place(Host().Position()), moved = place + panel.ClipOffset();
    const Vec2 corner = panel.ClipCenter() + moved - size / 2.0f;
    const Rect area = MoveEdges({corner.x, corner.y, size.x, size.y});
    // The clip center is relative to `moved`, so scrolling is subtracted again. If the anchors put
    // the center at 100 and the list has moved by 30, it becomes 70.
    panel.SetClip({area.width, area.height}, area.Center() - moved);
}

// `area` is in the units of the object's parent.
Rect EdgeAnchors::MoveEdges(const Rect& area) const {
    const auto placeOf = [this](const std::optional<EdgeAnchor>& edge, int axis) -> std::optional<float> {
        if (!edge) return std::nullopt;
        const Rect target = FindArea(edge->target, Host());
        const Vec2 corner(target.x, target.y), size(target.width, target.height);
        // For a target from 20 to 220, a share of 1 and an offset of -12 give 20 + 200 - 12 = 208.
        return corner[axis] + size[axis] * edge->share + edge->offset;
    };
    const Span across = MoveEnds({area.x, area.width}, placeOf(left, 0), placeOf(right, 0));
    const Span upwards = MoveEnds({area.y, area.height}, placeOf(bottom, 1), placeOf(top, 1));
    return {across.begin, upwards.begin, across.length, upwards.length};
}

void Anchor::Apply() {
    const Rect area = FindArea(target, Host());
    const Vec2 size(area.width, area.height);
    // Both shares refer to the target's size. For a target from 20 to 220, a side at 0.5, a share
    // of 0.25 and an offset of 10 give 20 + 150 + 10 = 180.
    const Vec2 place = Vec2(area.x, area.y) + size * (PivotShare(side) + share) + offset;
    Host().SetPosition(place.x, place.y);
}

template <>
struct LayoutValues::Reader<EdgeAnchor> {
    // Three parts are target, share and offset. With two, the target keeps its value, which is
    // none in a new anchor. Any other number of parts is refused.
    static bool Read(std::string_view text, Object& host, EdgeAnchor& value) {
        std::vector<std::string_view> parts = Split(text, ' ');
        if (parts.size() == 3) {
            if (!LayoutValues::Read(parts[0], host, value.target)) return false;
            parts.erase(parts.begin());
        }
        return parts.size() == 2 && LayoutValues::Read(parts[0], host, value.share) &&
               LayoutValues::Read(parts[1], host, value.offset);
    }
};

static const auto edges = ComponentType<EdgeAnchors>("EdgeAnchors")
                              .Field("left", &EdgeAnchors::left)
                              .Field("right", &EdgeAnchors::right)
                              .Field("bottom", &EdgeAnchors::bottom)
                              .Field("top", &EdgeAnchors::top);
static const auto anchor = ComponentType<Anchor>("Anchor")
                               .Field("target", &Anchor::target)
                               .Field("side", &Anchor::side)
                               .Field("share", &Anchor::share)
                               .Field("offset", &Anchor::offset);
