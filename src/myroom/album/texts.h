// Texts of the reader's album.
#pragma once

// clang-format off
namespace Message {

inline constexpr char AllPullDown[] = "全て";
inline constexpr char AlbumOwned[] = "所持済み";
inline constexpr char AlbumNothingYet[] = "ここに入るイラストは\nまだありません";

inline constexpr char SaveAlbumImage[] = "保存";
inline constexpr char SavedMessage[] = "保存しました";
inline constexpr char SaveFailedMessage[] = "失敗しました";

}  // namespace Message
