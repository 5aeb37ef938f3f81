#include "app/tour/view.h"

#include "platform/draw/display.h"
#include "platform/ui/ui.h"

namespace {

constexpr float kClear = 0.5f;  // of a button's alpha: what is on its way out takes no touch

Rect OnScreen(const Camera& camera, const Object& object, const Rect& area) {
    const auto place = [&](Vec2 point) { return camera.ToScreen(Vec3(Apply(object.World(), point), 0)); };
    const Vec2 a = place({area.x, area.y}), b = place({area.Right(), area.Top()});
    const Vec2 low = glm::min(a, b), size = glm::abs(b - a);
    return {low.x, low.y, size.x, size.y};
}

// What lies behind a popup is.
bool IsBlurred(const Camera& camera) {
    const auto cameras = Camera::InOrder();
    const auto own = std::ranges::find(cameras, &camera);
    return std::any_of(own, cameras.end(), [](const Camera* above) { return above->Blur() > 0; });
}

// A button that belongs to another one may lie on it.
bool IsCovered(const Button& button) {
    const Object& host = button.Host();
    const auto* area = host.Get<TouchArea>();
    if (!button.IsActive() || !area || ShownAlpha(host) < kClear) return false;
    const auto part = View::Of(host, area->Bounds());
    const Vec2 middle = part ? part->whole.Center() : Vec2(0);
    if (!part || !part->seen.Contains(middle)) return false;
    const TouchArea* top = Touches::FindArea(middle);
    return !top || !(top->Host().IsBelow(host) || host.IsBelow(top->Host()));
}

}  // namespace

std::optional<View::Part> View::Of(const Object& object, const Rect& area) {
    const Camera* camera = Camera::Of(object);
    if (!camera || IsBlurred(*camera)) return std::nullopt;
    const Rect whole = OnScreen(*camera, object, area);
    const auto [width, height] = Display::Size();
    Rect seen = whole.Intersect({0, 0, static_cast<float>(width), static_cast<float>(height)});
    for (const Object* above = &object; above; above = above->Parent()) {
        const auto* panel = above->Get<Panel>();
        const auto region = panel ? panel->ClipRegion() : std::nullopt;
        if (region) seen = seen.Intersect(OnScreen(*camera, *above, *region));
    }
    return Part{whole, seen};
}

std::vector<std::string> View::CoveredButtons() {
    std::vector<std::string> covered;
    for (const Object* root : ObjectLife::Roots()) {
        for (const Button* button : root->All<Button>()) {
            if (IsCovered(*button)) covered.push_back(button->Host().Name());
        }
    }
    return covered;
}
