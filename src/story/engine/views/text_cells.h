// How a message is laid into the cells of the text box.
#pragma once

namespace ScriptEngine {

// One entry for each cell. Stories count in UTF-16 units, so a letter beyond them takes two cells, the second
// one empty. So are the cells with which stories fill a line up to its end.
std::vector<std::string> CellsOf(std::string_view message);

}  // namespace ScriptEngine
