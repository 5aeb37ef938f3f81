// Texts of the developer tools.
#pragma once

namespace Message {

inline constexpr char DebugErrorMsg[] = "デバッグ操作に失敗しました。";
inline constexpr char DebugErrorPhoneIdentifier[] = "端末を確認できませんでした。";
inline constexpr char DebugErrorDebugPhone[] = "この端末はデバッグ用に\n登録されていません。";
inline constexpr char DebugErrorPastDate[] = "現在より後の日時を\n選んでください。";
inline constexpr char DebugErrorActDebug[] = "デバッグユーザーだけが\n使える操作です。";
// Asks before an event is played without its screen.
inline constexpr char DebugGachaOutPlay[] = "このイベントにハートを\n贈りますか？";

}  // namespace Message
