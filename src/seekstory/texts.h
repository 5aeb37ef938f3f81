// Texts of the games.
#pragma once

// clang-format off
namespace Message {

inline constexpr char SeekStoryUnavailable[] = "ゲームを読み込めませんでした。\nもう一度試しますか？";
inline constexpr char SeekEvidenceUnavailable[] = "証拠を読み込めませんでした。\nもう一度試しますか？";
inline constexpr char SeekStoryGoOn[] = "物語へ";  // skips a game that can't be loaded
inline constexpr char SeekHome[] = "ホーム";  // title of the home page
inline constexpr char SeekFriends[] = "友達";
inline constexpr char SeekMyPage[] = "マイページ";
inline constexpr char SeekComments[] = "{} 件のコメント";
inline constexpr char SeekMutualFriends[] = "共通の友達{}人";

}  // namespace Message
