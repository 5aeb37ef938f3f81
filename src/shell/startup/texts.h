// What the start tells where it can't go on.
#pragma once

namespace Message {

inline constexpr char NoRoomToBegin[] =
    "端末にデータを保存できないため\nはじめることができません。\n\n空き容量を確保して\nリトライして下さい。";

}  // namespace Message
