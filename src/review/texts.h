// The texts around what readers say of stories.
#pragma once

// clang-format off
namespace Message {

inline constexpr char Like[] = "ナイス！";

}  // namespace Message
