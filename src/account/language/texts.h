// The texts of the language popup.
#pragma once

// clang-format off
namespace Message {

inline constexpr char LanguageDefault[] = "標準（日本語）";  // "standard (Japanese)", an entry of the list

}  // namespace Message
