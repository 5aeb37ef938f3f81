// The texts of the skins.
#pragma once

// clang-format off
namespace Message {

inline constexpr char ApplyLabel[] = "着せ替える";
inline constexpr char SkinChosen[] = "着せ替え中";

}  // namespace Message
