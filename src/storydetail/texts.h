// Texts of the popups in which stories are shown, bought and released.
#pragma once

// clang-format off
namespace Message {

// Exchanging points for an item, and giving a story to a friend
inline constexpr char ExchangeItemText[] = "ポイントと「{0}」を交換しますか？";
inline constexpr char Gift[] = "友達にギフトする";
inline constexpr char GiftRemind[] = "お友達に\n「{0}」\nを贈りますか？";
inline constexpr char ExchangeComplete[] = "交換が完了しました。\n\n現在のポイント:{0}pt";
inline constexpr char ExchangeExchanged[] = "交換済みです。";
inline constexpr char PointPurchaseButtonText[] = "ポイント購入";
inline constexpr char ShopSubscriptionMember[] = "月額プラン\n入会済み";
inline constexpr char PointSubscriptionAppealText[] = "ポイントが最大\n140%お得に貰える";
inline constexpr char VoteTicketAcquiredLabel[] = "{0}\nを{1}枚獲得しました";
inline constexpr char VoteTicketComfirmMessage[] = "\n\n※獲得履歴は対象イベントページの\n{0}枚数をTAPで確認できます";
inline constexpr char TapBuyRouteExchangePoint[] = "BUY_ROUTE_EXCHANGE_POINT : buy_route={0} : exchange_get_item_id={1} : point={2}";

// Getting a whole story
inline constexpr char ExchangeGstoryName[] = "ストーリー名：{0}";
inline constexpr char ExchangeGstoryUseTicket[] = "月額プランで入手";
inline constexpr char ExchangeGstoryUseTicketNew[] = "ノーマル月額プラン\nで入手";
inline constexpr char ExchangeGstoryUseTicketLimit[] = "月額プランで読める上限数に達しています";
inline constexpr char ExchangeGstoryTicketCount[] = "残り:{0}ストーリー";
inline constexpr char ExchangeGstoryUseTicketSuccess[] = "ストーリーを交換しました\n残り:{0}ストーリー";
inline constexpr char ExchangeTicketDeliveryItem[] = "※お届け先・お届け内容は\nメニュー＞郵送アイテム一覧にて\nご確認いただけます";
inline constexpr char TapBuyRouteExchangeTicket[] = "BUY_ROUTE_EXCHANGE_TICKET : buy_route={0} : gstory_id={1}";

// Watching a video for a chapter
inline constexpr char RewardStoryPopupPlayInfo[] = "動画を視聴して\n無料で読みますか？\n\n{0}\n\n※視聴した日の23:59までは\n何度でも読めます";
inline constexpr char RewardStoryPopupNoPlayMovie[] = "現在視聴できる動画がありません\n\nしばらく時間が経ちましたら\n再度お試しください";

// Chapters that open over time
inline constexpr char TimeRelease_Confirm_Popup[] = "[0E143A]ストーリーを読み終わりました\n\n{0}後、[-][ce5396]{1}[-]\n[0E143A]を読むことが出来ます。\n\nポイントを使用すれば、\n続きを待たずにお楽しみ頂けます[-]";
inline constexpr char TimeRelease_Confirm_Popup_FixedTime[] = "[0E143A]ストーリーを読み終わりました\n\n{0}時に、[-][ce5396]{1}[-]\n[0E143A]を読むことが出来ます。\n\nポイントを使用すれば、\n続きを待たずにお楽しみ頂けます[-]";
inline constexpr char TimeRelease_LackPt[] = "ポイントが足りません\n\n必要なポイント：{0}pt\n現在のポイント：{1}pt";
inline constexpr char TimeRelease_AlreadyReleased[] = "既に解放されています";
inline constexpr char TimeRelease_Confirm[] = "[CE5296FF]{0}ポイント[0E143AFF]を使って\n「{1}」\nを読みますか？";
inline constexpr char TimeRelease_ConfirmFree[] = "[0E143AFF]「{0}」\nを読みますか？";
inline constexpr char TimeRelease_NotReread[] = "[CE5296FF]こちらのストーリーは、\n何度も読み返す事は出来ません";
inline constexpr char TimeRelease_RestTime[] = "[CE5296FF][b]{0}[/b][0E143AFF]に制限時間が回復します";
inline constexpr char ReadNext[] = "続きを読む";
inline constexpr char SelectPay_Skip_Message[] = "[0e1438]今後、確認せずに\n[ce5396]{0}pt使って[0e1438]次の話数に[ce5396]自動で読み進めますか？";
inline constexpr char LocalPushSwoonpick[] = "「{0}」\nの続きが読めるようになりました✨";

// Time sales
inline constexpr char StoryTimeSaleLabelPurchase[] = "{0}pt→{1}ptで購入する";
inline constexpr char TimeSaleStoryName[] = "{0}を";
inline constexpr char StoryClearPopupMessageTimeSale[] = "{0}pt→{1}ptで\n購入しますか？";

// Sections of a story's popup
inline constexpr char CheckReview[] = "おすすめコメント({0}件)";
inline constexpr char ReviewNumber[] = "おすすめコメント({0})";
inline constexpr char StoryReviewJudgeMessage[] = "現在、このコメントは審査中です";
inline constexpr char StoryReviewSpoilMessage[] = "このコメントにはネタバレが含まれます";
inline constexpr char StoryReviewUserPageRejectMessage[] = "このコメントは利用規約に反していた為\n削除されました";
inline constexpr char MainStoryChartLabel[] = "メインストーリー一覧　全{0}本";
inline constexpr char SpecialStoryChartLabel[] = "シリーズ一覧　全{0}本";
inline constexpr char StoryChartSelected[] = "閲覧中";
inline constexpr char ReadMainStory[] = "[u]メインストーリーの最初から読む[/u]";
inline constexpr char LandingPage[] = "特集ページを見る";
inline constexpr char SwoonpickEndHelpLabel[] = "遊び方";
inline constexpr char EndHelpLabel[] = "エンド説明";

// Tutorials
inline constexpr char TutorialMessage1[] = "[0e1438]あらすじをよんで";
inline constexpr char TutorialMessage2[] = "[0e1438]気になったら1話を\n読んでみましょう☆";
inline constexpr char TutorialMessage2_2[] = "[0e1438]気になったら1話を\n[ce5396]Story List [0e1438]から読んでみましょう☆";
inline constexpr char PlayLimitTutorialMessage1[] = "ようこそ、Swoon Pickへ！\nはじめから終わりまで\n無料で読めるストーリーです。\n♡を使えば、ココだけの素敵なお話も読めます♪";
inline constexpr char PlayLimitTutorialMessage2[] = "早速始めてみましょう♪";
inline constexpr char PlayLimitTutorialMessage3_Reread[] = "待ち時間終了後、次の話が読めます。";
inline constexpr char PlayLimitTutorialMessage3[] = "待ち時間終了後、次の話が読めます。\n\n※既に読み終えた話数に戻ることはできません";

// Downloading a whole story
inline constexpr char ReStoryDownload[] = "ダウンロード済み\n(再ダウンロード)";
inline constexpr char StoryDownload[] = "ストーリーダウンロード";

}  // namespace Message
