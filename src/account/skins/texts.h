// The texts of the skins.
#pragma once

// clang-format off
namespace Message {

inline constexpr char ApplyLabel[] = "着せ替える";  // button to use a skin
inline constexpr char SkinChosen[] = "着せ替え中";  // on the button of the skin that is used

}  // namespace Message
