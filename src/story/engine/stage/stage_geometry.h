// Places and ways on the stage, in its units from its middle.
#pragma once

#include "platform/scene/geometry.h"
#include "story/model/units/enumerations.h"

namespace ScriptEngine {

Vec2 StageSize();
Vec3 Anchor2Vector3(AnchorType anchor);

// A point of a way that consists of several segments: which of them, and how far along it.
struct WayPoint {
    std::size_t segment;
    float share;
};
WayPoint FindWayPoint(float at, std::size_t segments);  // `at` goes from 0 to the number of segments

// The point of a Bézier curve at t, 0 to 1.
Vec3 CaclclateBezier(std::span<const Vec3> points, float t);

}  // namespace ScriptEngine
