// What the shapes of a vector animation become before they are drawn: few lines can stand for any number.
#pragma once

namespace AnimationShapes {

// All of them with each of their copies, and how much room their corners and dashes take beside them.
double CountParts(std::span<const boost::json::value> shapes);

}  // namespace AnimationShapes
