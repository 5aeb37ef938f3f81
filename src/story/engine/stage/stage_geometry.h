// Positions and paths on the stage, in layout units from its centre.
#pragma once

#include "platform/scene/geometry.h"
#include "story/model/units/enumerations.h"

namespace ScriptEngine {

Vec2 StageSize();
Vec3 Anchor2Vector3(AnchorType anchor);

// A point on a path of several segments. `segment` is an index. `share` is 0 at the start of the segment, and
// 1 at its end.
struct WayPoint {
    std::size_t segment;
    float share;
};
WayPoint FindWayPoint(float at, std::size_t segments);  // `at`, 0 to `segments`, as a segment and a share

// The point of a Bézier curve at t, 0 to 1.
Vec3 CaclclateBezier(std::span<const Vec3> points, float t);

}  // namespace ScriptEngine
