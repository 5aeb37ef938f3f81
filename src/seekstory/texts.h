// Texts of the games, in which readers search a made-up social network for evidence.
#pragma once

// clang-format off
namespace Message {

inline constexpr char SeekStoryUnavailable[] = "ゲームを読み込めませんでした。\nもう一度試しますか？";  // offers to load the game again
inline constexpr char SeekEvidenceUnavailable[] = "証拠を読み込めませんでした。\nもう一度試しますか？";  // offers to load the evidence again
inline constexpr char SkipSeekStory[] = "物語へ";  // button that skips a game that can't be loaded
inline constexpr char SeekHome[] = "ホーム";
inline constexpr char SeekFriends[] = "友達";
inline constexpr char SeekMyPage[] = "マイページ";
inline constexpr char SeekComments[] = "{} 件のコメント";
inline constexpr char SeekMutualFriends[] = "共通の友達{}人";

}  // namespace Message
