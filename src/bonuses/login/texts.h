// The texts of the cards for login bonuses.
#pragma once

namespace Message {

inline constexpr char LoginBonusDayLabel[] = "{0}日目";
// Says where the reader finds a story that they got as a present.
inline constexpr char LoginBonusStoryGuide[] = "本棚の「購入済み」\nをチェック♥";
inline constexpr char ContinueLoginBonusSetTerm[] = "[u]{0}[/u]";  // when the bonuses start and end
inline constexpr char ContinueLoginBonusGetItemPoint[] = "ポイント×{0}";
inline constexpr char ContinueLoginBonusGetItemHeart[] = "ハート×{0}";

inline constexpr char LoginBonusSet[] = "ログボセット";  // heading: a purchased set of login bonuses
inline constexpr char LoginBonusSetTerm[] = "[0E143AFF]期間：{0}〜{1}[-]";  // first and last day of the set
// Points for today's login. {0}: its number, {1}: the points.
inline constexpr char LoginBonusSetNormalLoginGetPoint[] =
    "[0E143AFF]ログイン{0}日目　[FFC332FF][b]P[/b][-] {1} pt[-]";
inline constexpr char LoginBonusSetNormalLoginGetHeart[] =
    "[0E143AFF]ログイン{0}日目　[-][CE5296FF]♥[-] [0E143AFF]{1} 個[-]";
// Additional points for a number of logins in total.
inline constexpr char LoginBonusSetTotalLoginGetPoint[] =
    "[0E143AFF]{0}日目ボーナス　[FFC332FF][b]P[/b][-] {1} pt[-]";
inline constexpr char LoginBonusSetTotalLoginGetHeart[] =
    "[0E143AFF]{0}日目ボーナス　[-][CE5296FF]♥[-] [0E143AFF]{1} 個[-]";
// Additional points for a login on every day.
inline constexpr char LoginBonusSetCompleteLoginGetPoint[] =
    "[0E143AFF]コンプボーナス　[FFC332FF][b]P[/b][-] {0} pt[-]";
inline constexpr char LoginBonusSetCompleteLoginGetHeart[] =
    "[0E143AFF]コンプボーナス　[-][CE5296FF]♥[-] [0E143AFF]{0} 個[-]";
inline constexpr char LoginBonusSetCountDownTotalBonus[] = "[0E143AFF]通算ボーナスまであと{0}日[-]";
inline constexpr char LoginBonusSetCountDownCompleteBonus[] =
    "[0E143AFF]ログインコンプリートまであと{0}日[-]";
inline constexpr char LoginBonusSetGet[] = "[0E143AFF]ゲット♪[-]";  // follows the list of today's rewards
inline constexpr char LoginBonusSetTommorowLogin[] = "[CE5296FF]★明日もきてね★[-]";
// Thanks the reader for a login on every day. {0}: number of days.
inline constexpr char LoginBonusSetCompleteLogin[] =
    "[CE5296FF]{0}日ログイン達成♡\n毎日ログインありがとう！[-]";

}  // namespace Message
