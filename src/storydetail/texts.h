// Texts of the popups in which stories are shown, bought and released.
#pragma once

// clang-format off
namespace Message {

// Exchanging points for an item, and giving a story to a friend
inline constexpr char ExchangeItemText[] = "ポイントと「{0}」を交換しますか？";  // asks whether to pay for the item {0}
inline constexpr char Gift[] = "友達にギフトする";  // button: give the story to a friend
inline constexpr char GiftRemind[] = "お友達に\n「{0}」\nを贈りますか？";  // asks whether to give a friend the story {0}
inline constexpr char ExchangeComplete[] = "交換が完了しました。\n\n現在のポイント:{0}pt";  // {0}: the points that are left
inline constexpr char ExchangeExchanged[] = "交換済みです。";  // the reader already has the item
inline constexpr char PointPurchaseButtonText[] = "ポイント購入";
inline constexpr char ShopSubscriptionMember[] = "月額プラン\n入会済み";  // button of readers who have a monthly plan
inline constexpr char PointSubscriptionAppealText[] = "ポイントが最大\n140%お得に貰える";  // advertises monthly plans
inline constexpr char VoteTicketAcquiredLabel[] = "{0}\nを{1}枚獲得しました";  // {0}: kind of ticket; {1}: number
// Tells where the tickets are listed.
inline constexpr char VoteTicketComfirmMessage[] = "\n\n※獲得履歴は対象イベントページの\n{0}枚数をTAPで確認できます";
// For the server's log.
inline constexpr char TapBuyRouteExchangePoint[] = "BUY_ROUTE_EXCHANGE_POINT : buy_route={0} : exchange_get_item_id={1} : point={2}";

// Getting a whole story
inline constexpr char ExchangeGstoryName[] = "ストーリー名：{0}";
inline constexpr char ExchangeGstoryUseTicket[] = "月額プランで入手";  // button: get it with the monthly plan
inline constexpr char ExchangeGstoryUseTicketNew[] = "ノーマル月額プラン\nで入手";  // button: get it with the normal monthly plan
inline constexpr char ExchangeGstoryUseTicketLimit[] = "月額プランで読める上限数に達しています";  // the plan includes no more stories
inline constexpr char ExchangeGstoryTicketCount[] = "残り:{0}ストーリー";  // {0}: stories that the plan still includes
inline constexpr char ExchangeGstoryUseTicketSuccess[] = "ストーリーを交換しました\n残り:{0}ストーリー";
// Tells where items that are sent by post are listed.
inline constexpr char ExchangeTicketDeliveryItem[] = "※お届け先・お届け内容は\nメニュー＞郵送アイテム一覧にて\nご確認いただけます";
// For the server's log.
inline constexpr char TapBuyRouteExchangeTicket[] = "BUY_ROUTE_EXCHANGE_TICKET : buy_route={0} : gstory_id={1}";

// Asks whether to watch a video to read {0}.
inline constexpr char RewardStoryPopupPlayInfo[] = "動画を視聴して\n無料で読みますか？\n\n{0}\n\n※視聴した日の23:59までは\n何度でも読めます";
inline constexpr char RewardStoryPopupNoPlayMovie[] = "現在視聴できる動画がありません\n\nしばらく時間が経ちましたら\n再度お試しください";

// Chapters that open over time. The chapter {1} opens after the time {0}, or now for points.
inline constexpr char TimeRelease_Confirm_Popup[] = "[0E143A]ストーリーを読み終わりました\n\n{0}後、[-][ce5396]{1}[-]\n[0E143A]を読むことが出来ます。\n\nポイントを使用すれば、\n続きを待たずにお楽しみ頂けます[-]";
// The chapter {1} opens at the hour {0}, or now for points.
inline constexpr char TimeRelease_Confirm_Popup_FixedTime[] = "[0E143A]ストーリーを読み終わりました\n\n{0}時に、[-][ce5396]{1}[-]\n[0E143A]を読むことが出来ます。\n\nポイントを使用すれば、\n続きを待たずにお楽しみ頂けます[-]";
// Too few points; {0}: price.
inline constexpr char TimeRelease_LackPt[] = "ポイントが足りません\n\n必要なポイント：{0}pt\n現在のポイント：{1}pt";
inline constexpr char TimeRelease_AlreadyReleased[] = "既に解放されています";
// Asks whether to pay {0} points for the chapter {1}.
inline constexpr char TimeRelease_Confirm[] = "[CE5296FF]{0}ポイント[0E143AFF]を使って\n「{1}」\nを読みますか？";
inline constexpr char TimeRelease_ConfirmFree[] = "[0E143AFF]「{0}」\nを読みますか？";  // asks whether to read the chapter {0}
inline constexpr char TimeRelease_NotReread[] = "[CE5296FF]こちらのストーリーは、\n何度も読み返す事は出来ません";
// {0}: when the chapter opens.
inline constexpr char TimeRelease_RestTime[] = "[CE5296FF][b]{0}[/b][0E143AFF]に制限時間が回復します";
inline constexpr char ReadNext[] = "続きを読む";
// Asks whether to pay {0} points for each later chapter without being asked.
inline constexpr char SelectPay_Skip_Message[] = "[0e1438]今後、確認せずに\n[ce5396]{0}pt使って[0e1438]次の話数に[ce5396]自動で読み進めますか？";
inline constexpr char LocalPushSwoonpick[] = "「{0}」\nの続きが読めるようになりました✨";  // notification: the next chapter is open

// Time sales. {0}, {1}: price before and during the sale.
inline constexpr char StoryTimeSaleLabelPurchase[] = "{0}pt→{1}ptで購入する";
inline constexpr char TimeSaleStoryName[] = "{0}を";  // the first half of a sentence; the next text is the other half
// Asks whether to buy the story. {0}, {1}: price before and during the sale.
inline constexpr char StoryClearPopupMessageTimeSale[] = "{0}pt→{1}ptで\n購入しますか？";

// Sections of a story's popup
inline constexpr char CheckReview[] = "おすすめコメント({0}件)";  // button to all reviews; {0}: number
inline constexpr char ReviewNumber[] = "おすすめコメント({0})";  // heading of some reviews; {0}: number of all
inline constexpr char StoryReviewJudgeMessage[] = "現在、このコメントは審査中です";  // the review isn't checked yet
inline constexpr char StoryReviewSpoilMessage[] = "このコメントにはネタバレが含まれます";
inline constexpr char StoryReviewUserPageRejectMessage[] = "このコメントは利用規約に反していた為\n削除されました";  // the review broke the rules
inline constexpr char MainStoryChartLabel[] = "メインストーリー一覧　全{0}本";  // heading; {0}: number
inline constexpr char SpecialStoryChartLabel[] = "シリーズ一覧　全{0}本";
inline constexpr char StoryChartSelected[] = "閲覧中";  // marks the story that is shown
inline constexpr char ReadMainStory[] = "[u]メインストーリーの最初から読む[/u]";  // link: read the main story from its start
inline constexpr char LandingPage[] = "特集ページを見る";  // button to a page about the story
inline constexpr char SwoonpickEndHelpLabel[] = "遊び方";  // help for stories whose chapters open over time
inline constexpr char EndHelpLabel[] = "エンド説明";  // explains the story's endings

// Tutorials. PlayLimit: for stories whose chapters open over time.
inline constexpr char TutorialMessage1[] = "[0e1438]あらすじをよんで";  // read the description
inline constexpr char TutorialMessage2[] = "[0e1438]気になったら1話を\n読んでみましょう☆";  // then read the first chapter, if you like
// If you like, read the first chapter, from the list of chapters.
inline constexpr char TutorialMessage2_2[] = "[0e1438]気になったら1話を\n[ce5396]Story List [0e1438]から読んでみましょう☆";
// Welcomes the reader to a story that is free if they wait between its chapters.
inline constexpr char PlayLimitTutorialMessage1[] = "ようこそ、Swoon Pickへ！\nはじめから終わりまで\n無料で読めるストーリーです。\n♡を使えば、ココだけの素敵なお話も読めます♪";
inline constexpr char PlayLimitTutorialMessage2[] = "早速始めてみましょう♪";  // start now
// The next chapter opens after a waiting time. Reread: chapters can be read again.
inline constexpr char PlayLimitTutorialMessage3_Reread[] = "待ち時間終了後、次の話が読めます。";
// For stories whose chapters can't be read again.
inline constexpr char PlayLimitTutorialMessage3[] = "待ち時間終了後、次の話が読めます。\n\n※既に読み終えた話数に戻ることはできません";

// Downloading a whole story
inline constexpr char ReStoryDownload[] = "ダウンロード済み\n(再ダウンロード)";  // the story is already stored
inline constexpr char StoryDownload[] = "ストーリーダウンロード";

}  // namespace Message
