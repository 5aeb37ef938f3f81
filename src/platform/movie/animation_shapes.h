// Estimates how many shapes a vector animation has when it is drawn: a few lines of its file can repeat a
// shape any number of times.
#pragma once

namespace AnimationShapes {

// Counts the shapes with all their copies. Corners and dashes count as fractions of a shape, because they
// need memory, too.
double CountParts(std::span<const boost::json::value> shapes);

}  // namespace AnimationShapes
