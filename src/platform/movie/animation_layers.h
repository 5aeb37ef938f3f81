// How the layers of a vector animation hang together.
#pragma once

namespace AnimationLayers {

// Each picture that a layer shows is there, and no layer moves with itself or holds itself: the library would
// end the app there.
bool AreSound(const boost::json::value& animation);

}  // namespace AnimationLayers
