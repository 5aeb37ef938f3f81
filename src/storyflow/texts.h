// The texts of what follows a chapter.
#pragma once

// clang-format off
namespace Message {

inline constexpr char NewStoryNoticeReleaseDate[] = "{0}/{1} 配信開始";

}  // namespace Message
