/*
 * Reads and blends colours, intersects rectangles, and builds and applies the matrices that place
 * objects, all without shared state.
 */
#include "platform/scene/geometry.h"

#define GLM_ENABLE_EXPERIMENTAL  // for glm::eulerAngleYXZ
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtx/euler_angles.hpp>

#include "platform/parse_number.h"

std::optional<Color> Color::Parse(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    // Eight hexadecimal digits are also the most that fit into 32 bits.
    if (text.size() != 6 && text.size() != 8) return std::nullopt;
    const auto number = ParseNumber<std::uint32_t>(text, 16);
    if (!number) return std::nullopt;
    // Six digits get an opaque alpha byte: ff8000 becomes ff8000ff, which is split into red 1,
    // green 128 / 255, blue 0 and alpha 1.
    const std::uint32_t value = text.size() == 6 ? *number << 8 | 0xff : *number;
    const auto part = [value](int shift) { return static_cast<float>(value >> shift & 0xff) / 255; };
    return Color{part(24), part(16), part(8), part(0)};
}

// A share of 0 gives `from` and 1 gives `to`. The share isn't clamped, so 1.5 goes beyond `to`.
Color Mix(const Color& from, const Color& to, float share) {
    const auto mix = [share](float a, float b) { return a + (b - a) * share; };
    return {mix(from.red, to.red), mix(from.green, to.green), mix(from.blue, to.blue),
            mix(from.alpha, to.alpha)};
}

Rect Rect::Intersect(const Rect& other) const {
    const float left = std::max(x, other.x), bottom = std::max(y, other.y);
    const float right = std::min(Right(), other.Right()), top = std::min(Top(), other.Top());
    // Without the lower limit, a gap would give a negative size: spans from 0 to 10 and from 15 to
    // 20 have left 15 and right 10, so the width becomes 0 instead of -5.
    return {left, bottom, std::max(0.0f, right - left), std::max(0.0f, top - bottom)};
}

// The factors act on a point from right to left: it is scaled, then rotated about z, x and y, and
// moved last. The position is therefore neither scaled nor rotated.
Matrix MakeTransform(const Vec3& position, const Vec3& rotation, const Vec3& scale) {
    Matrix transform = glm::translate(Matrix(1), position);
    if (rotation != Vec3(0)) {
        const Vec3 angles = glm::radians(rotation);
        transform *= glm::eulerAngleYXZ(angles.y, angles.x, angles.z);
    }
    return glm::scale(transform, scale);
}

// The 1 as fourth coordinate makes the translation take effect.
Vec2 Apply(const Matrix& transform, Vec2 point) { return Vec2(transform * glm::vec4(point, 0, 1)); }
