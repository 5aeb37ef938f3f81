// Texts that only the search uses.
#pragma once

namespace Message {

// For the server's log.
inline constexpr char TapSearchWord[] = "SEARCH_INFO : search_category={0} : search_word={1}";
inline constexpr char ClearTagLabel[] = "チェックを外す";
inline constexpr char IntroductionLabel[] = "内容紹介";  // the button that opens a title's description
// The last row of the list of titles.
inline constexpr char CommingSoonLabel[] = "Coming soon!\n続々と新タイトル追加予定！";
// How the reviews are sorted.
inline constexpr char SearchTabSortRecommend[] = "おすすめ順 ▼";
inline constexpr char SearchTabSortNewer[] = "新着順 ▼";

}  // namespace Message
