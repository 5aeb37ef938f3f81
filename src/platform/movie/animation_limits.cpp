#include "platform/movie/animation_limits.h"

#include <rlottie.h>
#include <rlottiecommon.h>

namespace {

using boost::json::value;

constexpr double kFarthest = 100'000;      // largest position or size in units, and scale in percent
constexpr double kMostSteps = 30'000'000;  // work for a frame: pixels of lines, plus comparisons of lines
constexpr double kSearch = 0.1;  // each line in a pixel row is compared with this share of the others

double StepsOf(const float* points, std::size_t count, int rows) {
    double length = 0, crossed = 0;  // length of all lines, in pixels; how many pixel rows they cross
    const auto row = [&](std::size_t i) { return std::clamp(points[i], 0.0f, static_cast<float>(rows)); };
    for (std::size_t i = 2; i < count; ++i) {
        length += std::abs(points[i] - points[i - 2]);
        if (i % 2 == 1) crossed += std::abs(row(i) - row(i - 2));
    }
    return length + crossed * (crossed / rows) * kSearch;
}

double StepsOf(const LOTNode& shape, int rows) {
    const double width = shape.mStroke.enable == 0 ? 0 : shape.mStroke.width;
    return StepsOf(shape.mPath.ptPtr, shape.mPath.ptCount, rows) +
           static_cast<double>(shape.mPath.ptCount) * width;
}

double StepsOf(const LOTLayerNode& layer, int rows) {
    double steps = 0;
    if (layer.mVisible == 0) return steps;
    for (const LOTNode* shape : std::span(layer.mNodeList.ptr, layer.mNodeList.size))
        steps += StepsOf(*shape, rows);
    for (const LOTMask& mask : std::span(layer.mMaskList.ptr, layer.mMaskList.size))
        steps += StepsOf(mask.mPath.ptPtr, mask.mPath.ptCount, rows);
    for (const LOTLayerNode* each : std::span(layer.mLayerList.ptr, layer.mLayerList.size))
        steps += StepsOf(*each, rows);
    return steps;
}

// Positions and sizes are in lists, or in members "k". Other numbers are times, which aren't limited.
bool IsNumberNear(const value& data) {
    return data.is_number() ? std::abs(data.to_number<double>()) <= kFarthest
                            : AnimationLimits::HasSaneSizes(data);
}

bool IsMemberNear(const boost::json::key_value_pair& member) {
    return member.key() == "k" ? IsNumberNear(member.value()) : AnimationLimits::HasSaneSizes(member.value());
}

}  // namespace

bool AnimationLimits::HasSaneSizes(const value& animation) {
    if (const auto* list = animation.if_array()) return std::ranges::all_of(*list, IsNumberNear);
    const auto* members = animation.if_object();
    return !members || std::ranges::all_of(*members, IsMemberNear);
}

bool AnimationLimits::CanBeDrawn(const LOTLayerNode& frame, int rows) {
    return StepsOf(frame, rows) <= kMostSteps;
}
