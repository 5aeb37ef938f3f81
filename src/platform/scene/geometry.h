// Points, colours and transforms. The y axis points up; angles are in degrees.
#pragma once

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Matrix = glm::mat4;

struct Color {
    float red = 1, green = 1, blue = 1, alpha = 1;
    bool operator==(const Color&) const = default;

    // Reads RRGGBB or RRGGBBAA, with or without "#".
    static std::optional<Color> Parse(std::string_view text);
    Color WithAlpha(float value) const { return {red, green, blue, value}; }
};

inline const Color kWhite{1, 1, 1, 1};
inline const Color kBlack{0, 0, 0, 1};

Color Mix(const Color& from, const Color& to, float share);

struct Rect {  // x and y are the lower left corner
    float x = 0, y = 0, width = 0, height = 0;
    bool operator==(const Rect&) const = default;

    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vec2 point) const {
        return point.x >= x && point.x < Right() && point.y >= y && point.y < Top();
    }
    Rect Intersect(const Rect& other) const;  // width or height is 0 if they don't overlap
};

Matrix MakeTransform(const Vec3& position, const Vec3& rotation, const Vec3& scale);
Vec2 Apply(const Matrix& transform, Vec2 point);
