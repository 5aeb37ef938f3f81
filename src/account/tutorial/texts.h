// The texts for new readers, and of notifications about offers for them.
#pragma once

// clang-format off
namespace Message {

inline constexpr char TutorialMessage4[] = "自分でストーリーを探す";
inline constexpr char TutorialMessage13[] = "無料ではじめる";
inline constexpr char TutorialMessage15[] = "おすすめのストーリーを集めたよ!\n気になったストーリーの詳細をみてみよう♡";
inline constexpr char TutorialMessage21[] = "ようこそ！Pirouへ！\n遊んでいたタイトルを選んで、彼に会いに行こう♡";
inline constexpr char TutorialMessage27[] = "詳細をみる";
inline constexpr char TutorialMessage31[] = "皆に読まれている大人気作品！\n気になる作品を選ぼう♡";
inline constexpr char TutorialMessage32[] = "選び直す";
inline constexpr char TutorialMessage33[] = "この\nストーリーを読む";

inline constexpr char SelectTutorialPanel1[] = "[b]気になるジャンルをいくつでも選ぼう";
inline constexpr char SelectTutorialPanel2[] = "次の画面で興味にあった作品をオススメします";
inline constexpr char SelectTutorialPanel3[] = "[u]おまかせ自動選択";

inline constexpr char TapTitleRecommend[] = "TITLE_RECOMMEND : title_id={0}";

// Notifications about offers for beginners
inline constexpr char LocalPushBeginnerItem[] = "【本日まで】ポイント・ハートが❤3倍❤おトク♪\n「初心者応援キャンペーン」中✨";
inline constexpr char LocalPushBeginnerItemAnother[] = "【本日まで】お得❗にポイントが購入できる♪❤初心者応援キャンペーン❤実施中！";
inline constexpr char LocalPushBeginnerHeartAnother[] = "【本日まで】お得❗にハートが購入できる♪❤初心者応援キャンペーン❤実施中！";
inline constexpr char LocalPushBeginnerTicket[] = "初心者1時間読み放題チケット(2日目)を獲得しました";
inline constexpr char LocalPushBeginnerTicketNext[] = "初心者1時間読み放題チケット(3日目)を獲得しました";

}  // namespace Message
