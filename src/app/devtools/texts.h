// Texts of the developer tools.
#pragma once

namespace Message {

// The server can't do what the developer asked for.
inline constexpr char DebugErrorMsg[] = "デバッグ操作に失敗しました。";
// The next four texts explain the errors of DebugStatusType (devtools/server/debug_server.h).
inline constexpr char DebugErrorPhoneIdentifier[] = "端末を確認できませんでした。";
inline constexpr char DebugErrorDebugPhone[] = "この端末はデバッグ用に\n登録されていません。";
inline constexpr char DebugErrorPastDate[] = "現在より後の日時を\n選んでください。";
inline constexpr char DebugErrorActDebug[] = "デバッグユーザーだけが\n使える操作です。";
// Asks before an event is played without its screen.
inline constexpr char DebugGachaOutPlay[] = "このイベントにハートを\n贈りますか？";

}  // namespace Message
