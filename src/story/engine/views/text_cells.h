// How a message is laid into the cells of the text box.
#pragma once

namespace ScriptEngine {

// A letter for each cell. Those with which stories fill a line up to its end are empty.
std::vector<std::string> CellsOf(std::string_view message);

}  // namespace ScriptEngine
