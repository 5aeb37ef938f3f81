// The encodings in which older stories hold their texts.
#pragma once

namespace ScriptEngine::Legacy {

enum class Charset { Utf8, ShiftJis };

// What is no text becomes U+FFFD.
std::string Decoded(std::string_view bytes, Charset charset);

// None when the encoding lacks one of the letters.
std::optional<std::string> Encoded(std::string_view text, Charset charset);

}  // namespace ScriptEngine::Legacy
