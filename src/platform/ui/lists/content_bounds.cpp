#include "platform/ui/lists/content_bounds.h"

#include "platform/ui/panel.h"
#include "platform/ui/widget.h"

namespace {

class Bounds {
public:
    explicit Bounds(const Object& space) : toSpace_(glm::inverse(space.World())) {}

    void Add(const Object& object) {
        if (!object.IsShown()) return;
        for (const auto& component : object.ComponentList()) {
            if (!component->IsEnabled()) continue;
            if (const auto* panel = dynamic_cast<const Panel*>(component.get())) {
                if (const auto region = panel->ClipRegion()) return Add(object, *region);
            } else if (const auto* widget = dynamic_cast<const Widget*>(component.get())) {
                Add(object, widget->Bounds());
            }
        }
        for (const auto& child : object.ChildList()) Add(*child);
    }

    std::optional<Rect> Result() const {
        if (low_.x > high_.x) return std::nullopt;
        return Rect{low_.x, low_.y, high_.x - low_.x, high_.y - low_.y};
    }

private:
    void Add(const Object& object, const Rect& area) {
        if (area.width <= 0 || area.height <= 0) return;
        const Matrix transform = toSpace_ * object.World();
        for (const Vec2 corner : {Vec2(area.x, area.y), Vec2(area.Right(), area.Top())}) {
            const Vec2 place = Apply(transform, corner);
            low_ = glm::min(low_, place);
            high_ = glm::max(high_, place);
        }
    }

    Matrix toSpace_;
    Vec2 low_{std::numeric_limits<float>::max()}, high_{std::numeric_limits<float>::lowest()};
};

}  // namespace

std::optional<Rect> ContentBounds(const Object& object, const Object& space) {
    Bounds bounds(space);
    bounds.Add(object);
    return bounds.Result();
}
