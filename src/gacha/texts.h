// The texts of gacha events and of the prize wheel.
#pragma once

// clang-format off
namespace Message {

inline constexpr char GachaEventItemInfoButton[] = "アイテム\n紹介";
inline constexpr char GachaEventGetItemList[] = "取得済み\nアイテム";
inline constexpr char GachaEventItemCompleteInfo[] = "コンプ状況";
inline constexpr char GachaEventItemCompleteNumber[] = "/{0}";
inline constexpr char GachaEventEndDate[] = "{0}/{1:02} {2:02}:{3:02}まで";
inline constexpr char GachaEventDiscountFreePlay[] = "{0}";
inline constexpr char GachaEventGachaUseHeart[] = "[ce5396]♡[0e1438] × {0}";
inline constexpr char GachaEventCouponBalloon[] = "クーポン対象";
inline constexpr char GachaEventNoMultiGacha[] = "残り2個以上の際\n連続で贈れます";
inline constexpr char GachaEventMultiGachaNumber[] = "{0}";
inline constexpr char GachaEventMultiGachaRare[] = "{0}";
inline constexpr char GachaEventReleaseGachaPoint[] = "{0}pt";
inline constexpr char GachaEventGachaEnd[] = "開催期間は\n終了しました";
inline constexpr char GachaEventGachaOnlyMember[] = "月額会員のみ\n参加できます";
inline constexpr char GachaEventLackHeart[] = "ハートが足りません\nハートを追加しますか？\n\n必要なハート：♥  {0}コ\n現在のハート：♥  {1}コ";

inline constexpr char GachaEventPlayLabel[] = "ハートを贈りますか？";
inline constexpr char GachaEventUseHeart[] = "所持ハート　{0} コ　▶　{1} コ";
inline constexpr char GachaEventPlayCouponLabel[] = "{0}を使用してハートを贈りますか？";
inline constexpr char GachaEventUseCoupon[] = "必要なハート：♥  {0}コ\n現在のハート：♥  {1}コ";
inline constexpr char GachaPlayExchangeLackHeart[] = "ハートが不足しています";
inline constexpr char GachaPlayExchangeEventOver[] = "イベントの開催期間が\n終了しました";
inline constexpr char GachaPlayExchangeAlreadyComplete[] = "既にコンプリートしています";
inline constexpr char GachaPlayExchangeImpossible[] = "不明なエラーが発生しました";
inline constexpr char GachaPlayCounted[] = "アイテムは届いています。\n一覧でご覧ください。";

inline constexpr char GachaEventAttention[] = "上記は｢取得済みアイテム一覧｣からお楽しみ頂けます";
inline constexpr char GachaEventPlayCount[] = "アイテム{0}個獲得特典";

inline constexpr char GachaItemDetailStory[] = "ストーリーを\n読む";
inline constexpr char GachaItemDetailIllust[] = "イラストを保存";
inline constexpr char GachaItemDetailBgm[] = "BGMを再生";
inline constexpr char GachaItemDetailBgmPreview[] = "BGMを試聴";
inline constexpr char GachaItemDetailCloset[] = "クローゼットへ";
inline constexpr char GachaItemDetailBackground[] = "背景を見る";
inline constexpr char GachaItemDetailNoticeHeader[] = "[CE5296]「\"{0}\"」\n[0E143A]にまだ会えません";
inline constexpr char GachaItemDetailNoticeMessage[] = "[0E143A]※会いに行けるようになると、\n獲得した衣装・台詞に変更できます";
inline constexpr char GachaItemDetailNoticeNoMemberHeader[] = "[0E143A]カレのお部屋";
inline constexpr char GachaItemDetailNoticeNoMemberMessage[] = "[CE5296]月額プラン入会者[-][0E143A]の方だけ\nお楽しみいただけます";
inline constexpr char GachaItemDetailNoticePlan[] = "月額プラン詳細";
inline constexpr char MyRoomCharaListPopupHeaderLabel[] = "カレに会いに行く";

inline constexpr char GachaOdds[] = "イベントアイテム提供割合";
inline constexpr char GachaItemPlayCount[] = "アイテム{0}個\n獲得特典";
inline constexpr char GachaItemKindIllust[] = "イラスト";
inline constexpr char GachaItemKindComment[] = "台詞";
inline constexpr char GachaItemKindStory[] = "ストーリー";
inline constexpr char GachaItemKindEventStory[] = "限定ストーリー";

inline constexpr char GachaEventReleaseCaption[] = "終了したイベントのため、\n解放するには pt が必要です";
inline constexpr char GachaEventReleaseNote[] = "※解放しただけではアイテムは獲得できません\n※ハートを1回贈るごとに、イベントのアイテムを\n　ランダムで1つ獲得できます\n※開催中に一度も贈っていない場合は、解放すると\n　1回無料で贈れます";
inline constexpr char GachaEventReleaseNote2[] = "※イベントは今後、再開催する可能性がございます";
inline constexpr char GachaEventReleaseUserPoint[] = "所持ポイント {0}pt";
inline constexpr char GachaEventReleaseLackPoint[] = "ポイントが不足しています\nポイントを追加しますか？\n\n必要なポイント：  {0}pt\n現在のポイント：  {1}pt";
inline constexpr char GachaReleaseHeader[] = "交換確認";
inline constexpr char GachaReleaseTitleCaption[] = "イベント\n『{0}』\nを解放しますか?";
inline constexpr char GachaReleasePoint[] = "所持ポイント {0}pt ▶ {1}pt";
inline constexpr char GachaReleaseSuccess[] = "イベント\n『{0}』\nを解放しました";
inline constexpr char GachaReleaseGoEventTop[] = "イベントページ";
inline constexpr char GachaReleaseFailed[] = "ポイントが不足しています";
inline constexpr char GachaReleaseImpossible[] = "不明なエラーが発生しました";

inline constexpr char GachaEventListEndDate[] = "{0:02}/{1:02} {2:02}:{3:02} まで";
inline constexpr char GachaEventListReleasePoint[] = "{0}pt";
inline constexpr char GachaEventListGachaEnd[] = "終了";
inline constexpr char GachaEventListReleased[] = "解放済み";
inline constexpr char GachaEventListEmptyLabel[] = "現在開催中のイベントはありません";
inline constexpr char GachaEventListNotFound[] = "条件に合うイベントがありません";

inline constexpr char RouletteTwiceLabel[] = "今ならポイント2倍！\nもう一度プレイしてみよう♪";
inline constexpr char RouletteViewingVideoLbal[] = "動画を視聴して\nポイントGET！";
inline constexpr char RouletteFinishLabel[] = "今日はおしまい！\nまた明日遊びに来てね♪";
inline constexpr char RouletteCountLabel[] = "あと{0}回";
inline constexpr char RouletteTapStopLabel[] = "スタートしたよ！\nストップを押してね♪";
inline constexpr char RouletteSkipLabel[] = "スキップすれば、\nすぐに結果がわかるよ！";
inline constexpr char RouletteResultMessage[] = "ルーレットで受け取った\n{0}は\n自動的に追加されます。";

}  // namespace Message
