// The texts for new readers, and of notifications about offers for them.
#pragma once

// clang-format off
namespace Message {

inline constexpr char TutorialMessage4[] = "自分でストーリーを探す";  // button to look for a story without the guide
inline constexpr char TutorialMessage13[] = "無料ではじめる";  // button to start a title's first story, which is free
// Heading of the titles for beginners.
inline constexpr char TutorialMessage15[] = "おすすめのストーリーを集めたよ!\n気になったストーリーの詳細をみてみよう♡";
// Heading of the titles from older apps that the reader has.
inline constexpr char TutorialMessage21[] = "ようこそ！Pirouへ！\n遊んでいたタイトルを選んで、彼に会いに行こう♡";
inline constexpr char TutorialMessage27[] = "詳細をみる";  // button for details of a title
// Heading of the most popular titles.
inline constexpr char TutorialMessage31[] = "皆に読まれている大人気作品！\n気になる作品を選ぼう♡";
inline constexpr char TutorialMessage32[] = "選び直す";  // button to choose another title
inline constexpr char TutorialMessage33[] = "この\nストーリーを読む";  // button to read the chosen title's first story

// Asks the reader to choose genres.
inline constexpr char SelectTutorialPanel1[] = "[b]気になるジャンルをいくつでも選ぼう";
// Says that the choice leads to recommendations.
inline constexpr char SelectTutorialPanel2[] = "次の画面で興味にあった作品をオススメします";
inline constexpr char SelectTutorialPanel3[] = "[u]おまかせ自動選択";  // button that lets the app choose the genres

inline constexpr char TapTitleRecommend[] = "TITLE_RECOMMEND : title_id={0}";  // for the server's log

// Notification: today, the reader gets more points and hearts for their money for the last time.
inline constexpr char LocalPushBeginnerItem[] = "【本日まで】ポイント・ハートが❤3倍❤おトク♪\n「初心者応援キャンペーン」中✨";
// Notification: today is the last day with cheaper points for beginners.
inline constexpr char LocalPushBeginnerItemAnother[] = "【本日まで】お得❗にポイントが購入できる♪❤初心者応援キャンペーン❤実施中！";
// Notification: today is the last day with cheaper hearts for beginners.
inline constexpr char LocalPushBeginnerHeartAnother[] = "【本日まで】お得❗にハートが購入できる♪❤初心者応援キャンペーン❤実施中！";
// Notification: the reader has received the second day's ticket for an hour of reading.
inline constexpr char LocalPushBeginnerTicket[] = "初心者1時間読み放題チケット(2日目)を獲得しました";
// Notification: the reader has received the third day's ticket for an hour of reading.
inline constexpr char LocalPushBeginnerTicketNext[] = "初心者1時間読み放題チケット(3日目)を獲得しました";

}  // namespace Message
