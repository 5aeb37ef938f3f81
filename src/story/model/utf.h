// Text functions for stories: texts are UTF-8, but positions in them are counted in UTF-16 units.
#pragma once

namespace ScriptEngine {

// Replaces invalid bytes with U+FFFD.
std::string ValidUtf8(std::string_view bytes);

std::size_t Utf16Length(std::string_view text);

// Removes white space from both ends, including wide Japanese spaces.
std::string_view Trim(std::string_view text);

}  // namespace ScriptEngine
