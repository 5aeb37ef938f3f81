// The texts of gacha events and of the prize wheel.
#pragma once

// clang-format off
namespace Message {

inline constexpr char GachaEventItemInfoButton[] = "アイテム\n紹介";  // opens a web page about the event's items
inline constexpr char GachaEventGetItemList[] = "取得済み\nアイテム";
inline constexpr char GachaEventItemCompleteInfo[] = "コンプ状況";  // heading: how many items the reader has
inline constexpr char GachaEventItemCompleteNumber[] = "/{0}";  // number of items in the event
inline constexpr char GachaEventEndDate[] = "{0}/{1:02} {2:02}:{3:02}まで";
inline constexpr char GachaEventDiscountFreePlay[] = "{0}";  // number of free plays
inline constexpr char GachaEventGachaUseHeart[] = "[ce5396]♡[0e1438] × {0}";
inline constexpr char GachaEventCouponBalloon[] = "クーポン対象";  // a coupon lowers the price
// Several plays at once are possible only while two or more items are left.
inline constexpr char GachaEventNoMultiGacha[] = "残り2個以上の際\n連続で贈れます";
inline constexpr char GachaEventMultiGachaNumber[] = "{0}";  // number of plays at once
inline constexpr char GachaEventMultiGachaRare[] = "{0}";  // number of guaranteed rare items
inline constexpr char GachaEventReleaseGachaPoint[] = "{0}pt";  // price in points of opening a past event again
inline constexpr char GachaEventGachaEnd[] = "開催期間は\n終了しました";
// Only members of a monthly plan can play.
inline constexpr char GachaEventGachaOnlyMember[] = "月額会員のみ\n参加できます";
// Asks whether to buy the missing hearts. {0}: hearts that the reader needs, {1}: has.
inline constexpr char GachaEventLackHeart[] = "ハートが足りません\nハートを追加しますか？\n\n必要なハート：♥  {0}コ\n現在のハート：♥  {1}コ";

inline constexpr char GachaEventPlayLabel[] = "ハートを贈りますか？";  // asks whether to pay hearts for an item
// The reader's hearts before and after the play.
inline constexpr char GachaEventUseHeart[] = "所持ハート　{0} コ　▶　{1} コ";
// Asks whether to play with the coupon {0}.
inline constexpr char GachaEventPlayCouponLabel[] = "{0}を使用してハートを贈りますか？";
// Hearts that the reader needs with a coupon, and has.
inline constexpr char GachaEventUseCoupon[] = "必要なハート：♥  {0}コ\n現在のハート：♥  {1}コ";
inline constexpr char GachaPlayExchangeLackHeart[] = "ハートが不足しています";
inline constexpr char GachaPlayExchangeEventOver[] = "イベントの開催期間が\n終了しました";
inline constexpr char GachaPlayExchangeAlreadyComplete[] = "既にコンプリートしています";  // the reader has all items
// The play failed for an unknown reason.
inline constexpr char GachaPlayExchangeImpossible[] = "不明なエラーが発生しました";
// The reply was lost, but the reader has the items.
inline constexpr char GachaPlayCounted[] = "アイテムは届いています。\n一覧でご覧ください。";

// The reader finds the new items in the list of their items.
inline constexpr char GachaEventAttention[] = "上記は｢取得済みアイテム一覧｣からお楽しみ頂けます";
inline constexpr char GachaEventPlayCount[] = "アイテム{0}個獲得特典";  // bonus for having collected {0} items

inline constexpr char GachaItemDetailStory[] = "ストーリーを\n読む";
inline constexpr char GachaItemDetailIllust[] = "イラストを保存";  // saves the picture
inline constexpr char GachaItemDetailBgm[] = "BGMを再生";
inline constexpr char GachaItemDetailBgmPreview[] = "BGMを試聴";  // plays music that the reader doesn't have yet
inline constexpr char GachaItemDetailCloset[] = "クローゼットへ";
inline constexpr char GachaItemDetailBackground[] = "背景を見る";
// The reader can't visit the character {0} yet.
inline constexpr char GachaItemDetailNoticeHeader[] = "[CE5296]「\"{0}\"」\n[0E143A]にまだ会えません";
// Clothes and lines can be chosen as soon as the reader can visit the character.
inline constexpr char GachaItemDetailNoticeMessage[] = "[0E143A]※会いに行けるようになると、\n獲得した衣装・台詞に変更できます";
inline constexpr char GachaItemDetailNoticeNoMemberHeader[] = "[0E143A]カレのお部屋";  // heading: the character's room
// Only members of a monthly plan can visit the character.
inline constexpr char GachaItemDetailNoticeNoMemberMessage[] = "[CE5296]月額プラン入会者[-][0E143A]の方だけ\nお楽しみいただけます";
inline constexpr char GachaItemDetailNoticePlan[] = "月額プラン詳細";  // opens the monthly plans
inline constexpr char MyRoomCharaListPopupHeaderLabel[] = "カレに会いに行く";  // opens the list of characters

inline constexpr char GachaOdds[] = "イベントアイテム提供割合";  // opens a web page that says how likely the items are
inline constexpr char GachaItemPlayCount[] = "アイテム{0}個\n獲得特典";  // the item is a bonus for {0} items
inline constexpr char GachaItemKindIllust[] = "イラスト";
inline constexpr char GachaItemKindComment[] = "台詞";  // lines that a character says
inline constexpr char GachaItemKindStory[] = "ストーリー";
inline constexpr char GachaItemKindEventStory[] = "限定ストーリー";  // a story that only events offer

// Opening a past event costs points.
inline constexpr char GachaEventReleaseCaption[] = "終了したイベントのため、\n解放するには pt が必要です";
// Notes on what the reader gets in a past event.
inline constexpr char GachaEventReleaseNote[] = "※解放しただけではアイテムは獲得できません\n※ハートを1回贈るごとに、イベントのアイテムを\n　ランダムで1つ獲得できます\n※開催中に一度も贈っていない場合は、解放すると\n　1回無料で贈れます";
// The event may take place again.
inline constexpr char GachaEventReleaseNote2[] = "※イベントは今後、再開催する可能性がございます";
inline constexpr char GachaEventReleaseUserPoint[] = "所持ポイント {0}pt";
// Asks whether to buy the missing points. {0}: points that the reader needs, {1}: has.
inline constexpr char GachaEventReleaseLackPoint[] = "ポイントが不足しています\nポイントを追加しますか？\n\n必要なポイント：  {0}pt\n現在のポイント：  {1}pt";
inline constexpr char GachaReleaseHeader[] = "交換確認";
// Asks whether to open the event {0} again.
inline constexpr char GachaReleaseTitleCaption[] = "イベント\n『{0}』\nを解放しますか?";
inline constexpr char GachaReleasePoint[] = "所持ポイント {0}pt ▶ {1}pt";  // the reader's points before and after
inline constexpr char GachaReleaseSuccess[] = "イベント\n『{0}』\nを解放しました";  // the event {0} is open again
inline constexpr char GachaReleaseGoEventTop[] = "イベントページ";
inline constexpr char GachaReleaseFailed[] = "ポイントが不足しています";  // the reader has too few points
// Opening the event failed for an unknown reason.
inline constexpr char GachaReleaseImpossible[] = "不明なエラーが発生しました";

inline constexpr char GachaEventListEndDate[] = "{0:02}/{1:02} {2:02}:{3:02} まで";
inline constexpr char GachaEventListReleasePoint[] = "{0}pt";
inline constexpr char GachaEventListGachaEnd[] = "終了";  // a past event that can't be opened again
inline constexpr char GachaEventListReleased[] = "解放済み";  // a past event that the reader has opened again
inline constexpr char GachaEventListEmptyLabel[] = "現在開催中のイベントはありません";
inline constexpr char GachaEventListNotFound[] = "条件に合うイベントがありません";  // no event matches the filter

// Today, the reader gets twice the points.
inline constexpr char RouletteTwiceLabel[] = "今ならポイント2倍！\nもう一度プレイしてみよう♪";
// The reader can watch a video to play.
inline constexpr char RouletteViewingVideoLbal[] = "動画を視聴して\nポイントGET！";
inline constexpr char RouletteFinishLabel[] = "今日はおしまい！\nまた明日遊びに来てね♪";  // no plays are left today
inline constexpr char RouletteCountLabel[] = "あと{0}回";  // number of plays left today
// The wheel is turning until the reader presses stop.
inline constexpr char RouletteTapStopLabel[] = "スタートしたよ！\nストップを押してね♪";
inline constexpr char RouletteSkipLabel[] = "スキップすれば、\nすぐに結果がわかるよ！";
// The prize {0} is added to the balance.
inline constexpr char RouletteResultMessage[] = "ルーレットで受け取った\n{0}は\n自動的に追加されます。";

}  // namespace Message
