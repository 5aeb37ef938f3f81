// One key frame of an ActSequence: a position, a scale, angles or a colour.
#pragma once

namespace ScriptEngine {

struct Point {
    float x = 0;
    float y = 0;
    float z = 0;
    float t = 0;  // the alpha of a colour, not a time

    bool operator==(const Point&) const = default;

    glm::vec3 ToVector3() const { return {x, y, z}; }
    glm::vec4 ToVector4() const { return {x, y, z, t}; }
    float MaxValue() const { return std::max({x, y, z}); }
};

}  // namespace ScriptEngine
