/*
 * Walks down an object tree and grows one box around the areas of its enabled widgets and clipping
 * panels. A matrix carried along the walk turns each area into the units of the requested space.
 * Hidden objects are skipped with everything below them.
 */
#include "platform/ui/lists/content_bounds.h"

#include "platform/ui/component_kind.h"
#include "platform/ui/panel.h"
#include "platform/ui/widget.h"

namespace {

Matrix TransformOf(const Object& object) {
    return MakeTransform(object.Position(), object.Rotation(), object.Scale());
}

class Bounds {
public:
    void Add(const Object& object, const Matrix& transform) {
        if (!object.IsShown()) return;
        for (const auto& component : object.ComponentList()) {
            if (!component->IsEnabled()) continue;
            const ComponentKind part = ComponentKindOf(*component);
            if (part == ComponentKind::Widget)
                Add(static_cast<const Widget&>(*component).Bounds(), transform);
            if (part != ComponentKind::Panel) continue;
            // Content below a clipping panel can't show outside its region, so the walk ends here
            // and the children aren't measured.
            if (const auto region = static_cast<const Panel&>(*component).ClipRegion())
                return Add(*region, transform);
        }
        for (const auto& child : object.ChildList()) Add(*child, transform * TransformOf(*child));
    }

    std::optional<Rect> Result() const {
        // Until a corner has been added, low_ still holds the largest float and high_ the lowest.
        if (low_.x > high_.x) return std::nullopt;
        return Rect{low_.x, low_.y, high_.x - low_.x, high_.y - low_.y};
    }

private:
    void Add(const Rect& area, const Matrix& transform) {
        if (area.width <= 0 || area.height <= 0) return;
        for (const Vec2 corner : {Vec2(area.x, area.y), Vec2(area.Right(), area.Top())}) {
            const Vec2 place = Apply(transform, corner);
            low_ = glm::min(low_, place);
            high_ = glm::max(high_, place);
        }
    }

    Vec2 low_{std::numeric_limits<float>::max()}, high_{std::numeric_limits<float>::lowest()};
};

}  // namespace

std::optional<Rect> ContentBounds(const Object& object, const Object& space) {
    Matrix transform(1);
    for (const Object* below = &object; below != &space; below = below->Parent()) {
        // Each parent's transform goes in front, so that a point passes through the object's own
        // transform first.
        transform = TransformOf(*below) * transform;
    }
    Bounds bounds;
    bounds.Add(object, transform);
    return bounds.Result();
}
