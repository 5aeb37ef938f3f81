// Texts of the reader's album.
#pragma once

// clang-format off
namespace Message {

inline constexpr char AllPullDown[] = "全て";  // in a drop-down list: no filter
inline constexpr char AlbumOwned[] = "所持済み";  // filter: only the reader's pictures
inline constexpr char NoAlbumPictures[] = "ここに入るイラストは\nまだありません";

inline constexpr char SaveAlbumImage[] = "保存";
inline constexpr char SavedMessage[] = "保存しました";
inline constexpr char SaveFailedMessage[] = "失敗しました";

}  // namespace Message
