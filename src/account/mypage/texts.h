// The texts of the menu that aren't in its layout.
#pragma once

// clang-format off
namespace Message {

inline constexpr char TesseraNicknameUnset[] = "未登録";
inline constexpr char TesseraEmailUnset[] = "未連携";  // no passport account is linked
inline constexpr char SupportIdCopyMessage[] = "コピーしました";
// Asks whether to delete the cached pictures.
inline constexpr char CacheClearMessage[] = "不要な画像を削除し、\nアプリ容量を減らしますか？";
inline constexpr char CacheClearEnd[] = "キャッシュの削除が完了しました";

}  // namespace Message
