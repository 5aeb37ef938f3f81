// Converts texts of older stories from and to UTF-8.
#pragma once

namespace ScriptEngine::Legacy {

enum class Charset { Utf8, ShiftJis };

// Invalid bytes become U+FFFD.
std::string ToUtf8(std::string_view bytes, Charset charset);

// Returns none if the encoding lacks one of the characters.
std::optional<std::string> FromUtf8(std::string_view text, Charset charset);

}  // namespace ScriptEngine::Legacy
