// The texts about the daily character, and about unlocking the next one.
#pragma once

// clang-format off
namespace Message {

inline constexpr char AllCharaClearMessage[] = "全てのキャラを購入済みです";
inline constexpr char TitleGuide[] = "タイトル紹介";
inline constexpr char CharaGuide[] = "キャラ紹介";
inline constexpr char ReadStory[] = "本編を読む";
inline constexpr char CountDown[] = "あと {0:02}:{1:02}:{2:02} で無料";
inline constexpr char LocalPushDailyFree[] = "不思議な扉が開いたよ♪\"運命のカレ\"に会いに行こう！";
inline constexpr char DailyFreeTutorialMessage1[] = "[0E143A]誰に出会えるかは[-]運命次第\n 1日１回新しいカレと[0E143A]出会えるよ♪[-]";
inline constexpr char DailyFreeTutorialMessage2[] = "[0E143A]気になったら\n[-]カレのプロフィール[0E143A]を\n覗いてみてね！[-]";
inline constexpr char DailyFreeTutorialMessage3[] = "[0E143A]さらに、\n新しく出会ったカレとのストーリーを[-]\n無料で試し読み[0E143A]できるよ♪[-]";
inline constexpr char DailyFreeTutorialMessage4[] = "次のカレ[0E143A]に出会いたくなったら、\nここをTAP！[-]";

// Unlocking the next character
inline constexpr char NextCharaWaiting[] = "現在準備中です。\n開始まで、今しばらくお待ち下さい。";
inline constexpr char SkipNextChara[] = "[000000]♡×{0}[-]で\n次のカレに出会う";
inline constexpr char NextChara[] = "次のカレに出会う";
inline constexpr char DailyFreeErrorMessage[] = "全てのキャラクターを取得済みです。\n新しいキャラクターの追加まで、お待ちください。";
inline constexpr char NextCharaCheckMessage[] = "[0E143AFF]今のキャラクターには戻れませんが\nよろしいですか？[-]";
inline constexpr char ChoiceUseHaert[] = "[CE5296FF]あと{0:02}:{1:02}[0E143AFF]待つか[CE5296FF]♡を使う[0E143AFF]ことで\n次のキャラクターとの出会いを\n楽しむことができます♪[-]";
inline constexpr char HeartReductionTime[] = "[CE5296FF]♡×1で{0}時間短縮[0E143AFF]できます[-]";
inline constexpr char NowHeart[] = "[FF0000FF](現在の♡所持数：{0})[-]";
inline constexpr char DailyFreeTutorialMessage5[] = "{0}時間待つ[0E143AFF]か、[-]\n ♡を使って\n[0E143AFF]新しいカレに出会いに行こう♪[-]";
inline constexpr char HeartLack[] = "♡が足りません。\n♡を入手してから、再度お試し下さい。";
inline constexpr char ExchangeHeart[] = "♡×{0}を使用しました。\n次のカレに会いに行きましょう♪";

}  // namespace Message
