// Estimates how many shapes a vector animation has when it is drawn: a few lines of its file can repeat a
// shape any number of times.
#pragma once

namespace AnimationShapes {

// Counts the shapes with all their copies, and adds the memory for corners and dashes, measured in shapes.
double CountParts(std::span<const boost::json::value> shapes);

}  // namespace AnimationShapes
