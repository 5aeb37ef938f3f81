#include "platform/movie/animation_limits.h"

#include <rlottie.h>
#include <rlottiecommon.h>

namespace {

using boost::json::value;

constexpr double kFarthest = 100'000;      // units: of a place, a size, a scale in percent
constexpr double kShortestDashes = 0.1;    // units, with their gaps: a line falls into as many pieces
constexpr double kMostSteps = 30'000'000;  // pixels of all lines

// Of the numbers in it, also where they change with time.
double SmallestOf(const value& data) {
    double smallest = std::numeric_limits<double>::max();
    const auto take = [&](const value& each) { smallest = std::min(smallest, SmallestOf(each)); };
    if (data.is_number()) return data.to_number<double>();
    if (const auto* list = data.if_array()) std::ranges::for_each(*list, take);
    if (const auto* members = data.if_object()) {
        for (const char* name : {"v", "k", "s", "e"})
            if (const value* each = members->if_contains(name)) take(*each);
    }
    return smallest;
}

bool AreLong(const boost::json::array& dashes) {
    double length = 0;
    for (const value& dash : dashes) {
        const auto* members = dash.if_object();
        const value* kind = members ? members->if_contains("n") : nullptr;
        if (!kind || *kind != "o") length += std::max(SmallestOf(dash), 0.0);  // "o": where they begin
    }
    return dashes.empty() || length >= kShortestDashes;
}

double LengthOf(const float* points, std::size_t count) {
    double length = 0;
    for (std::size_t i = 2; i < count; ++i) length += std::abs(points[i] - points[i - 2]);
    return length;
}

double StepsOf(const LOTNode& shape) {
    const double width = shape.mStroke.enable == 0 ? 0 : shape.mStroke.width;
    return LengthOf(shape.mPath.ptPtr, shape.mPath.ptCount) +
           static_cast<double>(shape.mPath.ptCount) * width;
}

double StepsOf(const LOTLayerNode& layer) {
    double steps = 0;
    if (layer.mVisible == 0) return steps;
    for (const LOTNode* shape : std::span(layer.mNodeList.ptr, layer.mNodeList.size))
        steps += StepsOf(*shape);
    for (const LOTMask& mask : std::span(layer.mMaskList.ptr, layer.mMaskList.size))
        steps += LengthOf(mask.mPath.ptPtr, mask.mPath.ptCount);
    for (const LOTLayerNode* each : std::span(layer.mLayerList.ptr, layer.mLayerList.size))
        steps += StepsOf(*each);
    return steps;
}

// Times may be large. They stand in no list, and aren't called "k".
bool IsNumberNear(const value& data) {
    return data.is_number() ? std::abs(data.to_number<double>()) <= kFarthest : AnimationLimits::IsNear(data);
}

bool IsMemberNear(const boost::json::key_value_pair& member) {
    const auto* dashes = member.key() == "d" ? member.value().if_array() : nullptr;
    if (dashes && !AreLong(*dashes)) return false;
    return member.key() == "k" ? IsNumberNear(member.value()) : AnimationLimits::IsNear(member.value());
}

}  // namespace

bool AnimationLimits::IsNear(const value& animation) {
    if (const auto* list = animation.if_array()) return std::ranges::all_of(*list, IsNumberNear);
    const auto* members = animation.if_object();
    return !members || std::ranges::all_of(*members, IsMemberNear);
}

bool AnimationLimits::CanBeDrawn(const LOTLayerNode& frame) { return StepsOf(frame) <= kMostSteps; }
