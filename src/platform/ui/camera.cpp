/*
 * Keeps the active cameras sorted by depth and converts between positions in the world and pixels
 * on the screen. The conversions share three steps: ViewMatrix moves a point into the camera's
 * view, PixelsPerUnit scales it, and the centre of ScreenArea is added. The sorted list is built
 * when it is first needed and dropped when a camera's depth changes or a camera is enabled or
 * disabled.
 */
#include "platform/ui/camera.h"

#include "platform/draw/display.h"
#include "platform/run_state.h"
#include "platform/scene/component_types.h"

namespace {

// All active cameras, sorted by depth. Cached, because every position on the screen depends on them.
RunState<std::optional<std::vector<Camera*>>> inOrder;

// The reference is valid until the cache is next reset, so don't hold it across code that may
// enable, disable or reorder cameras.
const std::vector<Camera*>& Ordered() {
    if (*inOrder) return **inOrder;
    std::vector<Camera*> cameras;
    for (const Object* root : ObjectLife::Roots()) {
        for (Camera* camera : root->All<Camera>()) {
            if (camera->IsEnabledAndShown()) cameras.push_back(camera);
        }
    }
    // Stable, so cameras of equal depth keep the order in which the search found them.
    std::ranges::stable_sort(cameras, {}, &Camera::Depth);
    inOrder = std::move(cameras);
    return **inOrder;
}

bool Has(const std::vector<std::string>& layers, std::string_view layer) {
    return std::ranges::find(layers, layer) != layers.end();
}

}  // namespace

bool Camera::DrawsLayer(std::string_view layer) const { return Has(layers_, layer); }

bool Camera::TakesTouches(std::string_view layer) const {
    // Touch layers can just narrow the drawn ones: a layer that isn't drawn takes no touches even
    // if it is listed.
    return DrawsLayer(layer) && (!touchLayers_ || Has(*touchLayers_, layer));
}

Rect Camera::ScreenArea() const {
    const PixelSize size = Display::Size();
    const Vec2 screen(size.width, size.height);
    // On a screen of 1920 x 1080, the viewport {0.5, 0, 0.5, 1} gives {960, 0, 960, 1080}.
    return {viewport_.x * screen.x, viewport_.y * screen.y, viewport_.width * screen.x,
            viewport_.height * screen.y};
}

// Depends on the height alone, so a wider area shows more of the world instead of stretching it. A
// height of 1080 gives 540 pixels per unit.
float Camera::PixelsPerUnit() const { return ScreenArea().height / kHeight; }

Matrix Camera::ViewMatrix() const {
    // Removes the scale of the objects above the camera, so that it shows the world at its true size.
    Matrix place = Host().WorldTransform();
    // The first three columns are the axes; the fourth, the position, must stay as it is. An axis
    // of length 0 can't be normalized.
    for (int i = 0; i < 3; ++i) {
        const float length = glm::length(Vec3(place[i]));
        if (length > 0) place[i] /= length;
    }
    return glm::inverse(place);
}

Vec2 Camera::ToScreen(const Vec3& world) const {
    return ScreenArea().Center() + Vec2(ViewMatrix() * glm::vec4(world, 1)) * PixelsPerUnit();
}

Rect Camera::ToScreen(const Object& object, const Rect& area) const {
    const auto place = [&](Vec2 point) { return ToScreen(Vec3(Apply(object.WorldTransform(), point), 0)); };
    // On a mirrored object the corners swap sides, hence the minimum and the absolute size below.
    const Vec2 a = place({area.x, area.y}), b = place({area.Right(), area.Top()});
    const Vec2 low = glm::min(a, b), size = glm::abs(b - a);
    return {low.x, low.y, size.x, size.y};
}

// Reverses ToScreen for a point at depth 0 in the camera's own space.
Vec3 Camera::ToWorld(Vec2 screen) const {
    const Vec2 seen = (screen - ScreenArea().Center()) / PixelsPerUnit();
    return Vec3(glm::inverse(ViewMatrix()) * glm::vec4(seen, 0, 1));
}

PixelTransform Camera::PixelTransformOf(const Object& object) const {
    const Matrix seen = ViewMatrix() * object.WorldTransform();
    // Pixels count downwards from the top here, so y is negated and the centre is measured from
    // the upper edge.
    const Vec2 scale = Vec2(1, -1) * PixelsPerUnit();
    const Vec2 center = ScreenArea().Center();
    const Vec2 middle(center.x, static_cast<float>(Display::Size().height) - center.y);
    return {Vec2(seen[0]) * scale, Vec2(seen[1]) * scale, Vec2(seen[3]) * scale + middle};
}

void Camera::SetDepth(float depth) {
    Change(depth_, depth);
    inOrder = std::nullopt;
}
void Camera::OnEnable() { inOrder = std::nullopt; }
void Camera::OnDisable() { inOrder = std::nullopt; }

// Returns a copy, which stays intact if the caller enables or disables cameras while it loops.
std::vector<Camera*> Camera::AllActive() { return Ordered(); }

Camera* Camera::Of(const Object& object) {
    const std::vector<Camera*>& cameras = Ordered();
    // If several cameras draw the layer, the one with the lowest depth is taken.
    const auto found = std::ranges::find_if(
        cameras, [&object](const Camera* camera) { return camera->DrawsLayer(object.Layer()); });
    return found == cameras.end() ? nullptr : *found;
}

static const auto type = ComponentType<Camera>("Camera")
                             .Field("depth", &Camera::SetDepth)
                             .Field("layers", &Camera::SetLayers)
                             .Field("blur", &Camera::SetBlur)
                             .Field("background", &Camera::SetBackground);
