// What of a vector animation has no end. The library would follow each line pixel by pixel, also far outside
// the picture.
#pragma once

struct LOTLayerNode;

namespace AnimationLimits {

bool IsNear(const boost::json::value& animation);  // all places, sizes and dashes in it are sensible
bool CanBeDrawn(const LOTLayerNode& frame);        // in a tenth of a second: sizes multiply

}  // namespace AnimationLimits
