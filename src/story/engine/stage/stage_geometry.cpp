/*
 * Turns anchors into positions and finds points on segmented and curved paths.
 */
#include "story/engine/stage/stage_geometry.h"

#include "story/engine/stage/display_manager.h"

namespace ScriptEngine {
namespace {

// Shares of the full stage from its centre, so 0.5 is the edge. On a stage 800 wide, RIGHT gives
// 200. Other anchors mean the centre.
Vec2 ShareOf(AnchorType anchor) {
    switch (anchor) {
        case AnchorType::MORE_RIGHT:
            return {0.5f, 0};
        case AnchorType::RIGHT:
            return {0.25f, 0};
        case AnchorType::LEFT:
            return {-0.25f, 0};
        case AnchorType::MORE_LEFT:
            return {-0.5f, 0};
        case AnchorType::MORE_TOP:
            return {0, 0.5f};
        case AnchorType::TOP:
            return {0, 0.25f};
        case AnchorType::BOTTOM:
            return {0, -0.25f};
        case AnchorType::MORE_BOTTOM:
            return {0, -0.5f};
        default:
            return {0, 0};
    }
}

}  // namespace

// Without a display manager the size is zero, and every anchor falls on the centre.
Vec2 StageSize() {
    const auto* display = DisplayManager::Singleton();
    return display ? Vec2(display->BackgroundRect.width, display->BackgroundRect.height) : Vec2(0);
}

Vec3 Anchor2Vector3(AnchorType anchor) { return {ShareOf(anchor) * StageSize(), 0}; }

WayPoint FindWayPoint(float at, std::size_t segments) {
    // The cap keeps the end of the path in the last segment: with 3 segments, 2.5 gives segment 2
    // and share 0.5, and 3 gives segment 2 and share 1. `segments` must be at least 1 and `at` not
    // negative.
    const std::size_t segment = std::min(static_cast<std::size_t>(at), segments - 1);
    return {segment, at - static_cast<float>(segment)};
}

Vec3 CaclclateBezier(std::span<const Vec3> points, float t) {
    std::vector<Vec3> between(points.begin(), points.end());
    // Each round blends neighbours until one point is left: 0, 10, 20 at t = 0.5 become 5, 15 and
    // then 10. Working in place is fine, as the right neighbour is read before it is overwritten.
    for (std::size_t count = between.size(); count > 1; --count) {
        for (std::size_t i = 0; i + 1 < count; ++i) between[i] = glm::mix(between[i], between[i + 1], t);
    }
    return between.empty() ? Vec3(0) : between.front();
}

}  // namespace ScriptEngine
