// Splits a message into the cells of the text box.
#pragma once

namespace ScriptEngine {

// One letter for each cell. Stories fill up lines with zero-width spaces, which give empty cells.
std::vector<std::string> SplitIntoCells(std::string_view message);

}  // namespace ScriptEngine
