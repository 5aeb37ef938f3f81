// Limits the size of vector animations, because the drawing library follows each line pixel by pixel, even
// far outside the picture.
#pragma once

struct LOTLayerNode;  // from the drawing library: a layer with everything in it

namespace AnimationLimits {

bool HasSaneSizes(const boost::json::value& animation);  // false if a position or size is huge
// Whether a frame can be drawn in about 0.1 s, in a picture that is `rows` pixels high. HasSaneSizes can't
// tell, because the scales of nested layers multiply.
bool CanBeDrawn(const LOTLayerNode& frame, int rows);

}  // namespace AnimationLimits
