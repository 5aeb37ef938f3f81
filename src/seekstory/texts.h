// Texts of the games, in which readers search a made-up social network for evidence.
#pragma once

// clang-format off
namespace Message {

inline constexpr char SeekStoryUnavailable[] = "ゲームを読み込めませんでした。\nもう一度試しますか？";  // offers to load the game again
inline constexpr char SeekEvidenceUnavailable[] = "証拠を読み込めませんでした。\nもう一度試しますか？";  // offers to load the evidence again
inline constexpr char SkipSeekStory[] = "物語へ";  // button that skips a game that can't be loaded
inline constexpr char SeekHome[] = "ホーム";  // title of the network's home page
inline constexpr char SeekFriends[] = "友達";  // title of the page with a person's friends
inline constexpr char SeekMyPage[] = "マイページ";  // title of the reader's own page
inline constexpr char SeekComments[] = "{} 件のコメント";  // number of comments on a post
inline constexpr char SeekMutualFriends[] = "共通の友達{}人";  // number of friends that both people have

}  // namespace Message
