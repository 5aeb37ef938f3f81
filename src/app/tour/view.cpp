#include "app/tour/view.h"

#include "platform/draw/display.h"
#include "platform/ui/ui.h"

namespace {

constexpr float kClear = 0.5f;   // of a button's alpha: what is on its way out takes no touch
constexpr int kPoints = 6;       // where fingers try a button, along each side
constexpr int kMostCovered = 4;  // of these points: a badge may sit on a corner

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

// What belongs to a button may lie on it, and so may what is as a whole within it: a tick on its row.
bool MayLieOn(const Object& button, const Rect& place, const TouchArea* top) {
    if (!top) return false;
    if (top->Host().IsBelow(button) || button.IsBelow(top->Host())) return true;
    const auto part = View::Of(top->Host(), top->Bounds());
    return part && place.Intersect(part->whole) == part->whole;
}

// What a list cuts off can be scrolled to.
bool IsCovered(const Button& button) {
    const Object& host = button.Host();
    const auto* area = host.Get<TouchArea>();
    if (!button.IsActive() || !area || ShownAlpha(host) < kClear) return false;
    const auto part = View::Of(host, area->Bounds());
    if (!part || part->seen != part->whole) return false;
    int covered = 0;
    for (int row = 0; row < kPoints; ++row) {
        for (int column = 0; column < kPoints; ++column) {
            const Vec2 share = (Vec2(column, row) + 0.5f) / static_cast<float>(kPoints);
            const Vec2 point =
                Vec2(part->whole.x, part->whole.y) + share * Vec2(part->whole.width, part->whole.height);
            if (!MayLieOn(host, part->whole, Touches::FindArea(point))) ++covered;
        }
    }
    return covered > kMostCovered;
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
