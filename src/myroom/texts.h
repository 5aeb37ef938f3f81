// Texts of the reader's room.
#pragma once

namespace Message {

// Breaks
inline constexpr char MyRoomKareTouchLabel[] = "カレをTouch {0}";
inline constexpr char LocalPushEndofBreak[] = "「{0}」の休憩時間が0になりました✨\nカレに会いに行こう♡";

}  // namespace Message
