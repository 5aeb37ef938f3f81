// Checks how the layers of a vector animation refer to each other.
#pragma once

namespace AnimationLayers {

// False if a layer shows a missing picture, contains itself or is its own parent, or if there are too many
// layers and shapes. The drawing library would crash or run out of memory.
bool AreValid(const boost::json::value& animation);

}  // namespace AnimationLayers
