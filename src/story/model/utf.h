// The text encodings that stories need: they hold UTF-8, and count places in texts in UTF-16.
#pragma once

namespace ScriptEngine {

// Replaces what is no UTF-8 by U+FFFD.
std::string ValidUtf8(std::string_view bytes);

std::size_t Utf16Length(std::string_view text);

// Without the white space at both ends, wide Japanese blanks included.
std::string_view Trim(std::string_view text);

}  // namespace ScriptEngine
