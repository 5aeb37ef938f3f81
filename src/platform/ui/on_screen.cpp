/*
 * Converts objects to screen positions and asks the touch search what lies there, so that the
 * answers follow what is in front on the screen and not just the object tree.
 */
#include "platform/ui/on_screen.h"

#include "platform/draw/display.h"
#include "platform/ui/camera.h"
#include "platform/ui/scene_snapshot.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/ui_root.h"

namespace OnScreen {

// The touch area goes before the widget, because it is what a finger must hit. An object with
// neither counts as a point at its origin.
std::optional<Vec2> PlaceOf(const Object& object) {
    const Camera* camera = Camera::Of(object);
    if (!camera) return std::nullopt;
    const auto* area = object.Get<TouchArea>();
    const auto* widget = object.Get<Widget>();
    const Vec2 middle = area ? area->Bounds().Center() : widget ? widget->Bounds().Center() : Vec2(0);
    return camera->ToScreen(Vec3(object.WorldTransform() * glm::vec4(middle, 0, 1)));
}

// False if either place is unknown, so an area that no camera shows hasn't moved.
bool HasMoved(const TouchArea* area, std::optional<Vec2> from) {
    const auto now = area ? PlaceOf(area->Host()) : std::nullopt;
    return now && from && glm::distance(*now, *from) > FingerWidth(area->Host()) / 2;
}

std::vector<Label*> VisibleLabels() {
    constexpr float kClear = 0.99f;
    std::vector<Label*> texts;
    for (const Object* root : ObjectLife::Roots()) {
        for (Label* label : root->All<Label>()) {
            if (label->ShownAlpha() > kClear) texts.push_back(label);
        }
    }
    return texts;
}

Label* FindLabel(const std::function<bool(std::string_view)>& isWanted) {
    const auto texts = VisibleLabels();
    const auto found =
        std::ranges::find_if(texts, [&](const Label* label) { return isWanted(label->Text()); });
    return found == texts.end() ? nullptr : *found;
}

// Searches at the object's middle and accepts the result only if the object is part of the area
// found there; an area of something else means that the object is covered.
TouchArea* FindTapArea(const Object& object) {
    const auto place = PlaceOf(object);
    const auto [width, height] = Display::Size();
    const Rect screen{0, 0, static_cast<float>(width), static_cast<float>(height)};
    if (!place || !screen.Contains(*place)) return nullptr;
    TouchArea* area = Touches::FindArea(*place);
    return area && object.IsDescendantOf(area->Host()) && Touches::AcceptsTap(area, *place) ? area : nullptr;
}

bool IsCovered(const Object& object) {
    const Camera* camera = Camera::Of(object);
    const auto* panel = object.Nearest<Panel>();
    const auto place = PlaceOf(object);
    // An object outside any panel is compared as if its panel had depth 0.
    return camera && place && SceneSnapshot().IsCovered(*place, *camera, panel ? panel->Depth() : 0);
}

// A layout of 720 by 1280 units at 0.5 pixels per unit gives 44 / 360 * 720 * 0.5 = 44 pixels.
// Without any UIRoot the width is 0.
float FingerWidth(const Object& button) {
    constexpr float kShare = 44.0f / 360;  // share of a layout's shorter side
    const UIRoot* own = UIRoot::Of(button);
    const UIRoot* root = own ? own : Object::FindFirst<UIRoot>();
    return root ? kShare * std::min(root->DesignSize().x, root->DesignSize().y) * root->PixelsPerUnit() : 0;
}

}  // namespace OnScreen
