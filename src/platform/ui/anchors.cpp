#include "platform/ui/anchors.h"

#include "platform/scene/types.h"
#include "platform/ui/panel.h"
#include "platform/ui/ui_root.h"

namespace {

// What there is to hold on to, in the units of `from`'s parent.
Rect FindArea(const Ref<Object>& target, const Object& from) {
    const UIRoot* root = UIRoot::Of(from);
    const Object* object = target ? target.Get() : root ? &root->Host() : nullptr;
    if (!object) return {};
    Rect area;
    if (const auto* widget = object->Get<Widget>()) {
        area = widget->Bounds();
    } else if (object->Get<UIRoot>()) {
        const Vec2 size = object->Get<UIRoot>()->ActiveSize();
        area = {-size.x / 2, -size.y / 2, size.x, size.y};
    } else if (const auto* panel = object->Get<Panel>()) {
        area = panel->ClipRegion().value_or(Rect{});
    }
    const Matrix toParent =
        (from.Parent() ? glm::inverse(from.Parent()->World()) : Matrix(1)) * object->World();
    const Vec2 low = ::Apply(toParent, {area.x, area.y}),
               high = ::Apply(toParent, {area.Right(), area.Top()});
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace

void EdgeAnchors::Apply() {
    auto* widget = Get<Widget>();
    if (!widget) return;
    Vec2 position(Host().Position()), size = widget->Size();
    const Vec2 pivot = PivotShare(widget->GetPivot());
    const auto set = [&](int axis, const std::optional<EdgeAnchor>& low,
                         const std::optional<EdgeAnchor>& high) {
        const auto place = [&](const EdgeAnchor& edge) {
            const Rect area = FindArea(edge.target, Host());
            return edge.offset +
                   (axis == 0 ? area.x + area.width * edge.share : area.y + area.height * edge.share);
        };
        if (low && high) size[axis] = std::max(0.0f, place(*high) - place(*low));
        if (low) {
            position[axis] = place(*low) + size[axis] * pivot[axis];
        } else if (high) {
            position[axis] = place(*high) - size[axis] * (1 - pivot[axis]);
        }
    };
    set(0, left, right);
    set(1, bottom, top);
    if (left && right) widget->SetWidth(size.x);
    if (bottom && top) widget->SetHeight(size.y);
    Host().SetPosition(position.x, position.y);
}

void Anchor::Apply() {
    const Rect area = FindArea(target, Host());
    const Vec2 size(area.width, area.height);
    const Vec2 place = Vec2(area.x, area.y) + size * (PivotShare(side) + share) + offset;
    Host().SetPosition(place.x, place.y);
}

template <>
struct ValueText::Reader<EdgeAnchor> {
    static bool Read(std::string_view text, Object& host, EdgeAnchor& value) {
        std::vector<std::string_view> parts = Split(text, ' ');
        if (parts.size() == 3) {
            if (!ValueText::Read(parts[0], host, value.target)) return false;
            parts.erase(parts.begin());
        }
        return parts.size() == 2 && ValueText::Read(parts[0], host, value.share) &&
               ValueText::Read(parts[1], host, value.offset);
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
