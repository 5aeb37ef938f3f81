// What stories can call the reader.
#pragma once

namespace NameCheck {

// Neither empty nor longer than so many UTF-16 units, and without blanks and most ASCII punctuation.
bool checkName(std::string_view name, std::size_t longest);

}  // namespace NameCheck
