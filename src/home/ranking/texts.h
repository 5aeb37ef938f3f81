// The texts of the rankings.
#pragma once

// clang-format off
namespace Message {

inline constexpr char RankingWeekTab[] = "週間ランキング";
inline constexpr char RankingMonthTab[] = "月間ランキング";
inline constexpr char RankingTitleTab[] = "タイトル";
inline constexpr char RankingStoryTab[] = "ストーリー";
inline constexpr char RankingCharaTab[] = "キャラ";
inline constexpr char RankingTitleText[] = "- {0} -";  // the story's title
inline constexpr char RankingSortAverage[] = "★が高い順▼";
inline constexpr char RankingSortCount[] = "★をつけた人が多い順▼";

}  // namespace Message
