// Checks the names that stories use for the reader.
#pragma once

namespace NameCheck {

// True if the name isn't empty, has at most `longest` UTF-16 units, and contains no spaces or common ASCII
// punctuation.
bool checkName(std::string_view name, std::size_t longest);

}  // namespace NameCheck
