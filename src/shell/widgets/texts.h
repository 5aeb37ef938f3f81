// Texts of the widgets in this folder.
#pragma once

namespace Message {

inline constexpr char ReleaseSortLabel[] = "配信順";
inline constexpr char NewStorySortLabel[] = "最新順";
inline constexpr char ShareCopied[] = "紹介文をコピーしました。\nお好きなアプリに貼り付けてください。";

}  // namespace Message
