// Texts of the reader's room: characters, closet, keys and candies.
#pragma once

// clang-format off
namespace Message {

inline constexpr char MyRoomPoints[] = "{0}pt";

// Characters
inline constexpr char MyRoomCharaListDefaultSortLabel[] = "配信順";  // the server's order
inline constexpr char MyRoomCharaListLevelDescSortLabel[] = "親密度が高い順";
inline constexpr char MyRoomCharaListLevelAscSortLabel[] = "親密度が低い順";
inline constexpr char MyRoomCharaListLevelFavoriteSortLabel[] = "お気に入り順";
inline constexpr char MyRoomCharaListPopupLevelLabel[] = "[0E143AFF]親密度[CE5296FF]{0}";
inline constexpr char MyRoomCharaListPopupScoreLabel[] = "累計カレpt{0}";  // {0}: points of affection over all levels
// Warns that affection unlocks no stories with this character yet.
inline constexpr char MyRoomCharaStoryAddLaterAttention[] = "[0E143AFF]<ご注意>\n{0}は親密度を貯めて解放される\n[CE5296FF]「親密度ストーリー」がまだ追加されていません\n\n[0E143AFF]※カレの親密度を上げておくと、\nストーリー追加時にその親密度のストーリーまで\nすべて解放されます";
// Asks whether {0} shall live in the room.
inline constexpr char MyRoomCharaListPopupComfirmMessage[] = "{0}に変更しますか？";
inline constexpr char MyRoomCharaListPopupSubmitButton[] = "決定";
inline constexpr char MyRoomCharaListPopupCancelButton[] = "キャンセル";
// Asks whether to buy the key to {1}'s room for {0} points.
inline constexpr char MyRoomCharaExchangeConfirmLabel[] = "{0}pt で「{1}」のお部屋の鍵と\n交換しますか？";

// The closet
inline constexpr char LoveCharaClosetPopupHeartText[] = "{0}個";
inline constexpr char MyRoomClosetPopupScoreNum[] = "[b]+{0}[-]";  // points of affection that an item gives
inline constexpr char MyRoomClosetPopupRemoveItem[] = "（外す）";  // follows the name of an item that is turned off
// Asks whether to change to the items {0}.
inline constexpr char MyRoomClosetPopupChangeItem[] = "{0}に変更します♪よろしいですか？";
inline constexpr char MyRoomClosetPopupNoChangeItem[] = "選択されていません。\n変更したいアイテムを選んでください";

// Breaks
inline constexpr char MyRoomKareTouchLabel[] = "カレをTouch {0}";  // {0}: touches until the next break
// Notification on the device: {0}'s break has ended.
inline constexpr char LocalPushEndofBreak[] = "「{0}」の休憩時間が0になりました✨\nカレに会いに行こう♡";
// Asks whether to shorten {0}'s break with a candy.
inline constexpr char MyRoomCoffeeUseComfirmLabel[] = "キャンディーを使って、\n{0}の休憩時間を\n短縮しますか？";
inline constexpr char MyRoomCoffeeNoLimitTimeLabel[] = "休憩時間中ではありません";  // there is no break
inline constexpr char MyRoomCoffeePointLabel[] = "{0}pt で交換";  // buys a candy for {0} points
// Videos that can still shorten breaks today.
inline constexpr char MyRoomCoffeeRewardCountLabel[] = "[0E143AFF]あと[CE5296FF][b]{0}[/b][-]回";
inline constexpr char MyRoomCoffeeRewardTomorrow[] = "[0E143AFF]また明日♪";  // no more videos today
inline constexpr char MyRoomCoffeeUsedLabel[] = "キャンディーを使用して\n休憩時間を短縮しました";
// A video has shortened the break.
inline constexpr char RewardCandyResultMessage[] = "休憩時間が\n短縮されました！";
inline constexpr char MyRoomCoffeeInputError[] = "入力された数字に\n不備があります";

// Extra plays of an event for members

// Offers {0} more free plays.
inline constexpr char MyRoomBonusChanceMessage2[] = "[0E143A]当イベントにて\n[CE5296]さらに{0}回無料[-]で\n遊ぶことができます♪[-]";
// The free plays save {0} hearts.
inline constexpr char MyRoomBonusChanceBox[] = "♥×{0}個もお得に遊べるチャンス♡";
// Warns that the offer ends if the reader declines.
inline constexpr char MyRoomBonusChanceRemindMessage[] = "当イベントにてお得に遊べる\nチャンスが失われますが、\nよろしいでしょうか？";
inline constexpr char MyRoomBonusChanceRemindBack[] = "考え直す";
inline constexpr char MyRoomBonusChanceRemindClose[] = "このままやめる";

// Line in the app's log, not for the reader.
inline constexpr char TapMyRoomBanner[] = "MY_ROOM_BANNER_TAP_ACTION : category_type={0} : layout_type={1} : home_layout_id={2} : layout_name={3} : param_id={4} : param_value={5} : pid={6} : banner_type={7}";

}  // namespace Message
