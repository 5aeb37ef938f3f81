// What of a vector animation has no end. The library would follow each line pixel by pixel, also far outside
// the picture.
#pragma once

struct LOTLayerNode;

namespace AnimationLimits {

bool HasSaneSizes(const boost::json::value& animation);  // all places and sizes in it are sensible
// In a tenth of a second, as a picture of so many rows: sizes multiply.
bool CanBeDrawn(const LOTLayerNode& frame, int rows);

}  // namespace AnimationLimits
