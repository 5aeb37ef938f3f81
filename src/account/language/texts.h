// The texts of the language popup.
#pragma once

// clang-format off
namespace Message {

inline constexpr char LanguageDefault[] = "標準（日本語）";  // "standard (Japanese)", until a language is chosen

}  // namespace Message
