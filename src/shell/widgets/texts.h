// Texts of the widgets in this folder.
#pragma once

namespace Message {

inline constexpr char ReleaseSortLabel[] = "配信順";   // oldest stories first
inline constexpr char NewStorySortLabel[] = "最新順";  // newest stories first
// The text about a story was copied, for the reader to paste into another app.
inline constexpr char ShareCopied[] = "紹介文をコピーしました。\nお好きなアプリに貼り付けてください。";

}  // namespace Message
