// How the layers of a vector animation hang together.
#pragma once

namespace AnimationLayers {

// Each picture that a layer shows is there, no layer moves with itself or holds itself, and all that they
// show has an end: the library would end the app there, or fill its memory.
bool AreValid(const boost::json::value& animation);

}  // namespace AnimationLayers
