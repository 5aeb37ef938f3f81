// How a message is laid into the cells of the text box.
#pragma once

namespace ScriptEngine {

// One entry for each cell. Stories count in UTF-16 units, so a letter of several, such as an emoji or one with
// its accent apart, stands in the first of as many cells. The others are empty, and so are those with which
// stories fill a line up to its end.
std::vector<std::string> CellsOf(std::string_view message);

}  // namespace ScriptEngine
