// The texts about the daily character, and about unlocking the next one.
#pragma once

// clang-format off
namespace Message {

// The reader owns the stories of all characters.
inline constexpr char AllCharaClearMessage[] = "全てのキャラを購入済みです";
inline constexpr char TitleGuide[] = "タイトル紹介";
inline constexpr char CharaGuide[] = "キャラ紹介";
inline constexpr char ReadStory[] = "本編を読む";  // opens the character's main story
inline constexpr char CountDown[] = "あと {0:02}:{1:02}:{2:02} で無料";  // time until the next character is free
// Notification: the next character is free.
inline constexpr char LocalPushDailyFree[] = "不思議な扉が開いたよ♪\"運命のカレ\"に会いに行こう！";
// Tutorial: a new character appears every day.
inline constexpr char DailyFreeTutorialMessage1[] = "[0E143A]誰に出会えるかは[-]運命次第\n 1日１回新しいカレと[0E143A]出会えるよ♪[-]";
// Tutorial: the button for the character's profile.
inline constexpr char DailyFreeTutorialMessage2[] = "[0E143A]気になったら\n[-]カレのプロフィール[0E143A]を\n覗いてみてね！[-]";
// Tutorial: the chapters are free.
inline constexpr char DailyFreeTutorialMessage3[] = "[0E143A]さらに、\n新しく出会ったカレとのストーリーを[-]\n無料で試し読み[0E143A]できるよ♪[-]";
// Tutorial: the button for the next character.
inline constexpr char DailyFreeTutorialMessage4[] = "次のカレ[0E143A]に出会いたくなったら、\nここをTAP！[-]";

// The next character isn't available yet.
inline constexpr char NextCharaWaiting[] = "現在準備中です。\n開始まで、今しばらくお待ち下さい。";
// Pays {0} hearts for the next character.
inline constexpr char SkipNextChara[] = "[000000]♡×{0}[-]で\n次のカレに出会う";
inline constexpr char NextChara[] = "次のカレに出会う";  // shows the next character, who is free
// There is no other character to unlock.
inline constexpr char DailyFreeErrorMessage[] = "全てのキャラクターを取得済みです。\n新しいキャラクターの追加まで、お待ちください。";
// The current character will be gone.
inline constexpr char NextCharaCheckMessage[] = "[0E143AFF]今のキャラクターには戻れませんが\nよろしいですか？[-]";
// Hours and minutes to wait, unless the reader pays hearts.
inline constexpr char ChoiceUseHaert[] = "[CE5296FF]あと{0:02}:{1:02}[0E143AFF]待つか[CE5296FF]♡を使う[0E143AFF]ことで\n次のキャラクターとの出会いを\n楽しむことができます♪[-]";
// Hours of waiting that each heart saves.
inline constexpr char HeartReductionTime[] = "[CE5296FF]♡×1で{0}時間短縮[0E143AFF]できます[-]";
inline constexpr char NowHeart[] = "[FF0000FF](現在の♡所持数：{0})[-]";
// Tutorial: the reader can wait {0} hours or pay hearts.
inline constexpr char DailyFreeTutorialMessage5[] = "{0}時間待つ[0E143AFF]か、[-]\n ♡を使って\n[0E143AFF]新しいカレに出会いに行こう♪[-]";
inline constexpr char HeartLack[] = "♡が足りません。\n♡を入手してから、再度お試し下さい。";
// The reader has paid {0} hearts.
inline constexpr char ExchangeHeart[] = "♡×{0}を使用しました。\n次のカレに会いに行きましょう♪";

}  // namespace Message
