// The texts around the reader's names.
#pragma once

// clang-format off
namespace Message {

inline constexpr char FirstNameMissing[] = "名字を入力してください。";
inline constexpr char NameMissing[] = "名前を入力してください。";

}  // namespace Message
