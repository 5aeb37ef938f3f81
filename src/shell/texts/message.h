// Fixed texts of the app, one line each. fmt::format fills in {0}. Labels read colours and styles in
// brackets: "[ce5396]", "[-]", "[b]", "[u]", "[s]".
#pragma once

// clang-format off
namespace Message {

// Names of screens, for the header.
inline constexpr char HomeSceneName[] = "home";
inline constexpr char BookshelfSceneName[] = "本棚";
inline constexpr char MyPageSceneName[] = "メニュー";
inline constexpr char VoteOfficeName[] = "投票する";  // the screen for voting in an event
inline constexpr char VoteRankingName[] = "ランキング";
inline constexpr char SearchScenename[] = "探す";
inline constexpr char SearchByName[] = "ストーリー名・キャラ名で探す";  // hint in a search field
inline constexpr char FilterReadStatus[] = "プレイ状況";
inline constexpr char FreeSceneName[] = "無料";
inline constexpr char NewSceneName[] = "新着";
inline constexpr char RankingSceneName[] = "ランキング";
inline constexpr char VoteHomeSceneName[] = "投票イベント";
inline constexpr char GachaEventListSceneName[] = "イベント";
inline constexpr char GachaEventTopSceneName[] = "イベント";
inline constexpr char GachaEventResultSceneName[] = "イベント";
inline constexpr char GachaEventItemListSceneName[] = "イベント";
inline constexpr char AlbumSceneName[] = "アルバム";
inline constexpr char SkinSceneName[] = "着せ替え";
inline constexpr char MyRoomSceneName[] = "Room";
inline constexpr char TitleSceneName[] = "タイトル";
// Captions of the footer's buttons.
inline constexpr char FOOTER_VIP[] = "VIPルーム";
inline constexpr char FOOTER_CHALLENGE[] = "チャレンジ";
inline constexpr char FOOTER_HOME[] = "home";
inline constexpr char FOOTER_BOOKSHELF[] = "本棚";
inline constexpr char FOOTER_MENU[] = "メニュー";  // the reader's page
inline constexpr char FOOTER_RANKING[] = "ランキング";
inline constexpr char FOOTER_SEARCH[] = "探す";
inline constexpr char TopVersion[] = "{0}_{1}";  // on the title screen: the reader's id and the app's version
inline constexpr char TopBuyDataTransferLable[] = "購入データ移行";
inline constexpr char ShopPriceExc[] = "exc";  // the store doesn't have the product
inline constexpr char ShopPriceNo[] = "---";  // there is no price, or it couldn't be loaded
inline constexpr char SubscribeButtonText[] = "カスタム月額\nプランへ入会";
inline constexpr char HeartSubscriptionAppealText[] = "ハートが最大\n140%お得に貰える";
inline constexpr char LackSpace[] = "[000000]端末の容量がひっ迫しています\n\n十分な用量を確保しないと\n正常にプレイできない可能性が\nあります";
inline constexpr char MessageSmallPopupBalloonLabel[] = "今だけおトク!";  // balloon that advertises an offer
// Too many popups are open.
inline constexpr char AlertMessage[] = "ポップアップが規定の枚数\nに達しました。\n\n続行するとアプリの動作に\n不具合が生じる可能性が\nございます。\n\n一度、ポップアップを全て\n閉じることを推奨します。";
// {0}: the story's name.
inline constexpr char ShareMessage[] = "「{0}」を読んでいます♪\n恋は、つづきから。恋愛ストーリーアプリ「Pirou」";
// {0}: how long the ticket was valid, {1}: its name.
inline constexpr char UnlimitedTicketTimeOverNotScriptMessage[] = "[0e1438]{0}が経過したため、\n[ce5396]{1}\n[0e1438]が終了しました";
inline constexpr char UnlimitedTicketFinishMessage[] = "[ce5396]素敵な時間を過ごせましたか？\n\n引き続きPirouを\nお楽しみください♪";
inline constexpr char UnlimitedTicketCountDown[] = "{0:02}:{1:02}:{2:02}";
inline constexpr char RewardVideoNoMassage[] = "現在視聴できる動画がありません\n\nしばらく時間がたちましたら\n再度お試しください。";
// A ticket is running, and a tap on its countdown lists its stories.
inline constexpr char TutorialMessage19[] = "[0e1438]よみほタイムが始まりました！\n制限時間が表示されます。\n[ce5396]マークをタップ[0e1438]すると、対象のストーリー\n一覧をみることができます★";
// Explains the list of a ticket's stories.
inline constexpr char TutorialMessage20[] = "[0e1438]こちらがよみほタイム対象ストーリーです。\n早速選んでみましょう♪\n\n[ce5396]それでは素敵な時間をお過ごしください♪";
// Points out the challenges.
inline constexpr char TutorialMessage25[] = "[0e1438]まずはチャレンジで、\nアプリに慣れていこう!\n[ce5396]ご褒美[0e1438]がもらえるよ♪";
inline constexpr char ApiErrorUnknown[] = "予期せぬエラーが発生しました。\n\n改善されない場合は、端末の再起動をお試し下さい。";
inline constexpr char ApiErrorTimeout[] = "通信に失敗しました。\n\n電波の良い所でリトライして下さい。";
// The account was moved to another device.
inline constexpr char ApiErrorTransferred[] = "アカウントの引継ぎが完了しているため、この端末ではご利用いただけません。";
inline constexpr char ApiErrorApiErrorCode[] = "通信に失敗しました({0})\n\n通信状況を確認して下さい。\n改善されない場合は、端末の再起動をお試し下さい。";
// A call failed, and the reader should contact support.
inline constexpr char ApiErrorInquiry[] = "通信に失敗しました。\n\n運営にお問い合わせください。";
inline constexpr char ApiErrorPurchase[] = "予期せぬエラーが発生しました。\n端末の再起動、AppStoreもしくはGooglePlayStoreをサインアウト後、再度サインインをお試しください。";
inline constexpr char ApiErrorButtonRetry[] = "リトライ";
inline constexpr char ApiErrorButtonGiveup[] = "諦める";
inline constexpr char ApiErrorButtonReset[] = "新しく始める";  // starts as a new reader
inline constexpr char ApiErrorButtonQuit[] = "アプリ終了";
inline constexpr char ApiErrorButtonInquiry[] = "問い合わせる";
inline constexpr char AccountRestoreFailed[] = "アカウント復元に失敗しました。\n運営にお問い合わせください。";
// Notifications on the device, from here to LocalPushRemindComeBack.
inline constexpr char LocalPushBirthday[] = "❤❤HAPPY BIRTHDAY❤❤\n【本日限定】彼からお誕生日メッセージが届きました。VIPルームでお待ちしております✨";
// A week before the reader's birthday.
inline constexpr char LocalPushBeforeBirthday[] = "もうすぐお誕生日ですね✨\n「Pirou」で彼からのメッセージが待っています♪";
// The next four are for readers who haven't opened the app for 5, 10, 15 or 20 days.
inline constexpr char LocalPushFiveDaysLeft[] = "【恋のつづき♪】彼があなたを待っています✨\n気になるあのストーリーのつづきを読みませんか？";
inline constexpr char LocalPushTenDaysLeft[] = "【全話無料♪】憧れの上司が夜はセフレ！？\n始まりはカラダ･･･だけど心は真剣な大人の恋の行方はー？✨";
inline constexpr char LocalPushFifteenDaysLeft[] = "【無料で胸キュン♪】ドラマのような恋愛ストーリー満載！\n彼と迎える感動のラストを体験してみてね❤";
inline constexpr char LocalPushTwentyDaysLeft[] = "アナタの運命の恋がきっと見つかる✨\n色んな恋愛シチュエーションがいっぱい♪";
// The last day of a sale. {0}: its name.
inline constexpr char LocalPushInstallTimeSale[] = "【最終日】✨{0}✨\n初心者オススメ♪厳選キャラをチェック❗\nお得に素敵な出会いをしちゃおう❤";
// A week before a challenge ends.
inline constexpr char LocalPushInstallChallengeWeek[] = "期間限定チャレンジ終了まで❗あと1週間❗\nクリアして✨ポイント✨をゲットしよう♪";
inline constexpr char LocalPushInstallChallengeDay[] = "期間限定チャレンジ終了まで❗あと1日❗\nクリアして✨ポイント✨をゲットしよう♪";
// {0}: a favourite character.
inline constexpr char LocalPushFavoriteCharaNewStory[] = "{0}の新作ストーリーがあります。要チェック！";
// {0}: a story to read later, {1}: its sale.
inline constexpr char LocalPushBookmarkStorySale[] = "後で読むに登録した{0}などが{1}";
inline constexpr char LocalPushRemindBeginnerBonus[] = "今日アプリを開くだけで❤豪華アイテムGET❤\nお得な初心者ログインボーナス実施中✨";
// Offers a present to readers who haven't opened the app for 60 days.
inline constexpr char LocalPushComeBack[] = "❤【10日間限定】今すぐ500ptプレゼント❤\n60日以上起動していないアナタヘ、また恋を始めるチャンス✨";
// Reminds readers who have returned of their login bonus.
inline constexpr char LocalPushRemindComeBack[] = "❤【まだ貰える】ポイントやクーポンなど❤\n✨お得なログインボーナスをお届け中✨";
inline constexpr char MovieFailedMessage[] = "動画再生に失敗しました";
inline constexpr char BulkDownloadComp[] = "ダウンロード\n完了しました。";  // a whole story was downloaded
inline constexpr char AppricationQuit[] = "アプリを終了しますか？";
inline constexpr char OK[] = "OK";
inline constexpr char Close[] = "閉じる";
inline constexpr char Back[] = "戻る";
inline constexpr char Yes[] = "はい";
inline constexpr char No[] = "いいえ";
inline constexpr char Cancel[] = "キャンセル";
inline constexpr char DataUpdate[] = "データが更新されたため\nTOPに戻ります";  // the server's data has changed
inline constexpr char DataError[] = "通信エラーが発生したため\nTOPに戻ります";  // a screen's data is missing
inline constexpr char DataUnreadable[] = "情報を読み込めませんでした。\n\nしばらくしてから、\nもう一度お試し下さい。";  // a reply is invalid
inline constexpr char DataFileError[] = "ファイルの取得に失敗したため\nTOPに戻ります";  // the catalogue is invalid
// A story's script can't be read.
inline constexpr char FileLoadError[] = "Unable to load file.\nReturn to the previous screen.";
inline constexpr char ChatStoryRestart[] = "中断したところから再開しますか？";  // continue where the reader left the chat?
// Answers after a ticket has ended.
inline constexpr char MoreRead[] = "もっと読む";  // get another ticket
inline constexpr char Finish[] = "終了する";  // no more tickets
inline constexpr char Point[] = "ポイント";
inline constexpr char Heart[] = "ハート";
inline constexpr char Shop[] = "ショップ";
inline constexpr char DataFileFailed[] = "ファイルの取得に失敗しました";  // the catalogue doesn't have the story
inline constexpr char SeeMore[] = "もっと見る";
inline constexpr char NowPage[] = "{0}/{1}";
inline constexpr char Detail[] = "詳細";
inline constexpr char Complete[] = "完了";
// Buttons of chapters.
inline constexpr char FreeChapter[] = "無料";
inline constexpr char PointChapter[] = "{0}pt";
inline constexpr char PurchaseChapter[] = "購入済";  // already bought
inline constexpr char RewardChapter[] = "動画で無料";  // free after a video
inline constexpr char ChapterCount[] = "(全{0}話)";
inline constexpr char EndSetPoint[] = "エンドセット\n{0}pt";  // all endings of a story, and their price
inline constexpr char MultiEndSetPoint[] = "{0}\n{1}pt";  // a set of endings, and its price
inline constexpr char StoryBundle[] = "セット購入へ";  // opens the bundle that contains the story
inline constexpr char ReadUnlimited[] = "よみほ中";  // a ticket opens the story
inline constexpr char ReadAllFree[] = "無料で全話読む";
inline constexpr char ReadFreeChapterCount[] = "{0}話分を無料で読む";
// Button that pays for a web story through the passport account.
inline constexpr char ExchangeBrightmoorPassportStory[] = "テセラで交換";
inline constexpr char ReadWebStory[] = "WEBサイトで読む";
inline constexpr char ReadMore[] = "{0}から読む";  // {0}: the next chapter
inline constexpr char ReadFromFirst[] = "初めから読む";
inline constexpr char TutorialMessage30[] = "無料で読む";  // label of a button, not a tutorial
inline constexpr char PurchaseStory[] = "{0}pt で購入";  // price of a story or bundle
inline constexpr char SaleAfterPoint[] = "→     {0}pt";  // the price in a sale
inline constexpr char SaleDiscountPoint[] = "{0}pt OFF!";
inline constexpr char StoryTimeSaleDiscountRate[] = "{0}%OFF";
inline constexpr char CouponStoryBalloon[] = "クーポン対象";
// These say when the next chapter opens. {0}: a colour tag.
inline constexpr char StoryRelease[] = "{0}今スグ読めます！[-]";  // now
inline constexpr char StoryRemaining[] = "{0}あと{1}[-]";  // {1}: the time left
inline constexpr char StoryRemainingFixed[] = "{0}{1}時に制限時間が回復";  // {1}: the hour of the day
// Asks before the reader loses their progress.
inline constexpr char FirstRemind[] = "これまで読んだ続きへ戻れませんがこの話から読みますか？";
inline constexpr char CaptionAll[] = "あらすじ全文";  // shows the whole description
inline constexpr char ReadPrologue[] = "まずはプロローグから！";  // recommends to begin with the prologue
inline constexpr char PrologueLabel[] = "プロローグを読む";
inline constexpr char ChoicePossession[] = "保存版";  // mark of a story that can be owned with all its answers
// A "Swoonpick" is an answer that costs hearts.
inline constexpr char SwoonpickSaleBalloon[] = "[b]{0}[/b]";  // {0}: the discount in percent
inline constexpr char SwoonpickSaleBalloon2[] = "%OFF!";  // follows SwoonpickSaleBalloon
inline constexpr char SwoonpickSaleText[] = "[b]ハート選択肢SALE中！";
inline constexpr char SwoonpickCoupon[] = "クーポン対象";
// A story's bookmark. There is no shopping cart.
inline constexpr char AddToCart[] = "あとで読む";
inline constexpr char RemoveFromCart[] = "外す";
inline constexpr char ReviewCount[] = "({0})";
inline constexpr char AccordionExpand[] = "もっと見る ▼";
inline constexpr char AccordionShrink[] = "閉じる ▲";
inline constexpr char StoryDetailError[] = "ストーリーを読み込めませんでした。\n\n電波の良い所で、\nもう一度お試し下さい。";
// Reports of taps, for LogCallDao.
inline constexpr char TapHomeBanner[] = "HOME_TAP_ACTION : category_type={0} : layout_type={1} : home_layout_id={2} : layout_name={3} : param_id={4} : param_value={5} : pid={6} : banner_type={7}";
// {0}: the home's tab.
inline constexpr char TapStoryDetailFromHome[] = "GSTORYPOPUP_FROM_HOME : category_type={0} : gstory_id={1}";
// A chapter was begun after a tap on a web page's link. {0}: the link's number.
inline constexpr char TapBuyRouteStartStory[] = "BUY_ROUTE_START_STORY : buy_route={0} : gstory_id={1}, scenario_id={2}";
// A new reader has chosen their first story on a web page.
inline constexpr char TapTitleRecommendWebView[] = "TITLE_RECOMMEND : title_id={0} : WebView";
inline constexpr char ExchangeDeliveryItem[] = "※お届け先・お届け内容は\nメニュー＞郵送アイテム一覧にてご確認いただけます";
inline constexpr char ExchangeShort[] = "ポイントが不足しています。\nポイントを追加しますか？";  // the reader has too few points
inline constexpr char ExchangeFailed[] = "交換できませんでした。";
// The reader must enter an address before the purchase is complete.
inline constexpr char ExchangeGstoryBottomLabel[] = "[0e1438]※当アイテムは、[ff0000][u]お届け先情報入力後[/u]に\n交換が完了[0e1438]いたします";
// Monthly plans don't include the story.
inline constexpr char ShopNoSubscriptionExchange[] = "当ストーリーは\n月額プラン交換の対象外です。";
inline constexpr char ExternalBrowserMessage[] = "WEBサイトを表示しますか？";  // asks whether to open a website
inline constexpr char NoExternalBrowser[] = "WEBサイトを表示できるアプリが\nこの端末にありません。";
inline constexpr char FProfileNoName[] = "登録されていません";
inline constexpr char Read[] = "読む";
inline constexpr char TrialRead[] = "試し読み";
inline constexpr char WebLimited[] = "詳細を確認";  // button of a story that is read on a website
inline constexpr char AllFreeRead[] = "無料で全話読む";
inline constexpr char ExchangePointText[] = "{0}pt";
inline constexpr char ShopBonusItemAddNumber[] = "×{0}";
inline constexpr char ReadFirst[] = "はじめから";
inline constexpr char ReadChapter[] = "{0}を無料で読む";  // reads a chapter free of charge
// These say when a free story's next chapter opens.
inline constexpr char FreeStoryRemainingNow[] = "今スグ読めます！";
inline constexpr char FreeStoryRemainingHour[] = "あと{0}時間";
inline constexpr char FreeStoryRemainingMinutes[] = "あと{0}分";
inline constexpr char LoadingPanelBookshelf[] = "[0e1438]ストーリーデータ読み込み中...\n※[ce5396]初回のみ[0e1438]数分[ce5396]お時間[0e1438]をいただきます。ご了承ください。";
// The time left until something ends.
inline constexpr char ChallengeLimitTimeDays[] = "あと {0}日";
inline constexpr char ChallengeLimitTimeHours[] = "あと {0}時間";
inline constexpr char ChallengeLimitTimeMinutes[] = "あと {0}分";
// Reports of errors, for ErrorCallDao.
inline constexpr char ErrorDeletePreference[] = "Delete Prefarense : {0}";  // the reader's identity was lost, and restored from its backup
inline constexpr char ErrorMaterial[] = "Material Download Error : url={0}";
inline constexpr char NickNameInputError[] = "入力されたニックネームに\n不備があります。";
inline constexpr char NameInputError[] = "入力された名前に\n不備があります。";  // the given name is invalid
inline constexpr char FirstNameInputError[] = "入力された名字に\n不備があります。";  // the family name is invalid
inline constexpr char BirthDayInputError[] = "入力された誕生日に\n不備があります。";
inline constexpr char NamePostComp[] = "登録完了";  // the names are stored
// Promises new readers a present if they read a first chapter.
inline constexpr char NameNotice[] = "[0e1438]プロローグを読んで1話目を読むと\n今だけ[ce5396]特別なプレゼントがもらえるよ！";
inline constexpr char TitlePolicy[] = "規約";
inline constexpr char PolicyAgreePopupText[] = "このアプリをご利用いただくには、\n「利用規約」「プライバシーポリシー」に\n同意いただく必要があります。\n\n規約をご確認のうえ、\nチェックボックスにチェックし\n「同意する」ボタンを押して、\nゲームをお楽しみください。";
inline constexpr char LabelPolicyAgree[] = "[u]利用規約[-]";
inline constexpr char LabelPrivacyPolicyAgree[] = "[u]プライバシーポリシー[-]";
inline constexpr char TitlePolicyAgree[] = "利用規約";
inline constexpr char TitlePrivacyPolicyAgree[] = "プライバシーポリシー";
inline constexpr char PolicyNotAgree[] = "「利用規約」に\n同意いただけないと\nゲームを開始できません";
inline constexpr char DisagreeLabel[] = "If you wish to revoke your agreement, press the button below.";
inline constexpr char DisagreeCautionLavel[] = "Your game data will reset if you choose to revoke agreement.";
inline constexpr char Disagree[] = "Revoke agreement";
inline constexpr char DisagreeCautionMessage[] = "All of your game data will reset.\nDo you still wish to revoke your agreement?\n\n*Make sure you have registered a Transfer Account before proceeding.";
inline constexpr char Like[] = "ナイス！";  // stands before the number of likes
inline constexpr char StoryReviewReadNext[] = ">>続きを読む";  // shows the rest of a review

}  // namespace Message
