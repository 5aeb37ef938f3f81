// The texts of the bookshelf. Texts that all screens share are in shell/texts/message.h.
#pragma once

namespace Message {

inline constexpr char SortLabelReading[] = "最近読んだ順";
inline constexpr char SortLabelRanking[] = "人気順";
inline constexpr char SortLabelRelease[] = "新着順";
inline constexpr char SortLabelPurchased[] = "購入順";
inline constexpr char SortLabelBookmark[] = "後で読む登録順";
inline constexpr char SortLabelReleaseOld[] = "配信順";

inline constexpr char FilterDiscountStatus[] = "値引き状況";  // heading of the filters for coupons and sales

// The reasons why a list is empty.
inline constexpr char NotFoundStory[] = "条件に合うストーリーがありません";  // no story matches the filters
inline constexpr char NoDataReading[] = "最近読んだストーリーはありません";
inline constexpr char NoDataPurchased[] = "購入済みのストーリーがありません";
// Bought stories appear here.
inline constexpr char NoDataPurchasedSmall[] = "ストーリーを購入すると表示されます";
inline constexpr char NoDataBookmark[] = "後で読む に登録したストーリーがありません";
inline constexpr char NoDataBookmarkSmall[] = "後で読む をタップすると登録できます";  // how to mark stories
// New stories about favourite characters appear here.
inline constexpr char NoDataNew[] = "お気に入り登録したキャラの\n新作が配信されると表示されます";
inline constexpr char RecommendLabel[] = "あなたへのおすすめ";

// New stories about favourites, in a popup on the home screen. {0}: the reader's name.
inline constexpr char NewStoryNoticeMessage[] = "{0}のお気に入りストーリーが入荷しました。";
inline constexpr char NewStoryNoticeButton[] = "本棚を見る";             // opens the bookshelf
inline constexpr char NewStoryNoticeReleaseDate[] = "{0}/{1} 配信開始";  // release date. {0}: month, {1}: day

}  // namespace Message
