// The texts of the challenges.
#pragma once

// clang-format off
namespace Message {

inline constexpr char NoLimitedChallenge[] = "期間限定のチャレンジはありません\n\n不定期で追加されます\nお楽しみに！";
inline constexpr char NoNormalChallenge[] = "現在挑戦できる\nチャレンジはありません。";
inline constexpr char ClearChallengeCount[] = "達成した数:{0}";
inline constexpr char ChallengeClearDate[] = "達成日:{0}";
// How often the prize wheel can still be played today.
inline constexpr char ChallengeRewardRemaining[] = "[bcaf75]本日あと[ce5396]{0}回";
inline constexpr char ChallengeRewardEnd[] = "[bcaf75]また明日♪";  // the prize wheel can be played again tomorrow
inline constexpr char ChallengeTutorial[] = "ポイントを使ってオススメの\nストーリーと交換しよう！";
inline constexpr char ChallengeTutorialName[] = "初心者チャレンジ";
inline constexpr char ChallengeTutorialDetail[] = "ポイントとストーリーを交換してみよう！";
inline constexpr char ChallengeTutorialBar[] = "0/1";  // progress of the first challenge

// After a character's name: asks whether to open the list of his stories.
inline constexpr char ShowCharaSceneMessage[] = "[0E143A]\nの本編ストーリー一覧へ\n行きますか？";
// After a title's name: asks whether to open its page.
inline constexpr char ShowTitleSceneMessage[] = "[0E143A]\nのTOPページへ\n行きますか？";
inline constexpr char ChallengeThanksPopupLabel[] = "ご褒美を受け取ってね！";  // the reader can get the reward now

// After a story that has cleared a challenge. {0}: the challenge's task.
inline constexpr char ChallengeClear[] = "[0e1438]{0} クリア！";
inline constexpr char ChallengeClearPointGet[] = "[ff0000]{0}ポイント[0e1438]GET！";
inline constexpr char ChallengeClearHeartGet[] = "[ff0000]{0}ハート[0e1438]GET！";
inline constexpr char ChallengeClearPointHeartGet[] = "[ff0000]{0}ポイント[0e1438]&[ff0000]{1}ハート[0e1438]GET！";

}  // namespace Message
