// Messages for readers whose data the device can't read or save.
#pragma once

namespace Message {

// The device is too full to store a new reader.
inline constexpr char NoRoomToBegin[] =
    "端末にデータを保存できないため\nはじめることができません。\n\n空き容量を確保して\nリトライして下さい。";
inline constexpr char ReaderUnreadable[] =
    "端末に保存されたデータを\n読み込めません。\n\nしばらくしてから\nリトライして下さい。";
// The settings can't be read. If the reader continues, changes aren't saved.
inline constexpr char SettingsUnreadable[] =
    "端末に保存された設定を\n読み込めません。\n\nこのまま続けると、今回の変更は\n端末に保存されません。";
inline constexpr char GoOnUnsaved[] = "続ける";
inline constexpr char DataUnsaved[] = "端末にデータを\n保存できませんでした。\n\n空き容量を確認して下さい。";

}  // namespace Message
