// Texts of the room's screen, its tutorials, the memories, and the popup that offers items for points. Those
// of the closet, the keys and the candies are in myroom/texts.h.
#pragma once

// clang-format off
namespace Message {

inline constexpr char MyRoomTopLevelLabel[] = "親密度";  // heading of the level: "affection"
inline constexpr char MyRoomMaxLevelLabel[] = "親密度MAXになりました";

// New levels

// The affection between the reader and {0} has grown.
inline constexpr char MyRoomLevelUpCharaLabel[] = "[0E143AFF]あなたと[CE5296FF]{0}[0E143AFF]の\n親密度がアップしました！[-]";
// Points that the reader has collected by reading {0}'s stories were added.
inline constexpr char MyRoomLevelUpFirstCharaLabel[] = "[CE5296FF]{0}[0E143AFF]のストーリーを読んで\n貯まった[CE5296FF]カレpt[0E143AFF]が加算されました！[-]";
inline constexpr char MyRoomBoldLabel[] = "[b]{0}[-]";  // the number of the level, in bold
inline constexpr char MyRoomLevelUpLabel[] = "親密度";  // heading of the new level: "affection"
inline constexpr char MyRoomLevelUpFirstLabel[] = "現在の親密度";  // heading of the level at the first visit
inline constexpr char MyRoomLevelUpItemLabel[] = "アイテムが追加されました";
inline constexpr char MyRoomLevelUpNoItemLabel[] = "新しく取得したアイテムがありません";
// There are new stories with {0}, which affection unlocks.
inline constexpr char MyRoomCharaStoryAddMessage[] = "[0E143AFF][b]『親密度ストーリー』追加[/b]\n\n[CE5296FF]{0}\n[0E143AFF]の[CE5296FF]親密度ストーリー[0E143AFF]が\n追加されました♪\n\n※右上の「思い出」ボタン\nからご確認ください";

// Tutorials

// Asks the reader to touch the character {0} times.
inline constexpr char MyRoomTutorialMessageTouch[] = "[ce5396]彼に{0}回タッチ[0e1438]して、話しかけてみよう！\n反応が返ってくるよ♪";
// Asks the reader to read the story that the level has unlocked.
inline constexpr char MyRoomTutorialMessageStory[] = "[ce5396]解放されたストーリー[0e1438]を読もう！";
// Small print: some characters have no such stories yet.
inline constexpr char MyRoomTutorialMessageStorySmall[] = "[0e1438]※ 親密度ストーリーがまだ追加されていないカレは、\n追加され次第こちらからお楽しみいただけます";
inline constexpr char MyRoomTutorialMessageEvent[] = "[0e1438]限定アイテムがGETできる\n「[ce5396]イベント[0e1438]」に参加しよう！";
// A tap on the star makes the character a favourite.
inline constexpr char MyRoomTutorialMessageFavorite[] = "[0e1438]お気に入り登録は\n☆マークをタップ！";

// Memories
inline constexpr char RoomMemoryPopupNoStoryLabel[] = "カレとの親密度が足りません";  // the story needs more affection
// The character's stories are still being written.
inline constexpr char MyRoomCharaStoryAddLater[] = "親密度ストーリーは現在製作中です\n追加まで今しばらくお待ちください\n\n※カレの親密度を上げておくと、\nストーリー追加時にその親密度のストーリーまで\nすべて解放されます";
inline constexpr char MyRoomCharaNoneItem[] = "取得済みアイテムがありません";

// The popup that sells an item for points
inline constexpr char ClosetPopupDressTab[] = "衣装";
inline constexpr char ClosetPopupCommentPackTab[] = "会話";  // tab for sets of lines that the character says
inline constexpr char ClosetPopupBackGroundTab[] = "背景";
inline constexpr char ClosetPopupBackGroundMusicTab[] = "BGM";
// Asks whether to buy an item. {0}: the price, {1}: the kind of item.
inline constexpr char MyRoomExchangePopupComfirmMessage[] = "{0}ptで{1}と交換しますか？";
inline constexpr char MyRoomExchangePopupPointLabel[] = "所持ポイント：{0}pt";  // {0}: points that the reader has

}  // namespace Message
