// The texts of the shop.
#pragma once

// clang-format off
namespace Message {

inline constexpr char ShopDetailButton[] = "内 訳  ▶";  // shows how many points and hearts are paid or free
inline constexpr char ShopHeaderNoUnlimitedTicket[] = "よみほタイム 未購入";
inline constexpr char ShopPt[] = "{0} pt";
inline constexpr char HeartUnit[] = " 個";
inline constexpr char ShopHeaderFree[] = "無料配布:{0} pt";  // {0}: points that the reader got for free
// Followed by the date when free points or hearts expire.
inline constexpr char ShopHeaderInvalidDate[] = " 最短失効日:";
inline constexpr char ShopHeaderHeartFree[] = "無料配布:{0} 個";
inline constexpr char ShopHeaderSubscribeStatus[] = "月額入会状況";  // heading of the reader's monthly plans
inline constexpr char ShopHeaderSubscribe[] = "月額プラン 入会";  // the reader has a monthly plan
inline constexpr char ShopHeaderSubscribeStory[] = "残り：{0} ストーリー";  // {0}: stories that the plan still includes
inline constexpr char ShopHeaderSubscribeNone[] = "月額プラン未入会";
inline constexpr char ShopHeaderUnlimitedTicket[] = "よみほタイム";
inline constexpr char ShopSubscriptionCustomLowPlanMember[] = "カスタム1,100円";
inline constexpr char ShopSubscriptionCustomHighPlanMember[] = "カスタム11,000円";
inline constexpr char ShopSubscriptionNormalPlanMember[] = "ノーマル";
inline constexpr char ShopSubscriptionNewPlanMember[] = "カスタムプラン入会済";
inline constexpr char ShopSubscriptionNewPlanNoMember[] = "カスタムプラン入会";
inline constexpr char ShopSubscriptionOldPlanMember[] = "ノーマルプラン入会済";
inline constexpr char ShopSubscriptionOldPlanNoMember[] = "ノーマルプラン入会";
inline constexpr char ShopSubscribeEndDate[] = "次回更新日：{0}";  // {0}: when the plan renews
inline constexpr char ShopHeart[] = "{0} ♥";
// Points ({1}) and hearts ({2}) expire on the same date ({0}).
inline constexpr char ShopInvalidDouble[] = "{0} 3:00 に {1} が失効します\n{0} 3:00 に {2} が失効します";
inline constexpr char ShopInvalid[] = "{0} 3:00 に {1} が失効します";  // {1}: points or hearts that expire on the date {0}
inline constexpr char ShopButtonTorihikiHou[] = "特定商取引法に\n基づく表記";  // opens the information about the seller
inline constexpr char ShopButtonKessaiHou[] = "資金決済法に\n基づく表記";  // opens the information about prepaid money
inline constexpr char ShopHowToPoint[] = "ポイントって？";
inline constexpr char InAppPurchase[] = "購入";
inline constexpr char ShopPriceUnit[] = "¥";
inline constexpr char ShopTesseraPurchaseButtonCaption[] = "テセラptが貯まる！";  // advertises the passport account
inline constexpr char ShopSaleLimitCount[] = "[b]{0}回[/b]まで！\n";  // {0}: how often the sale still applies
inline constexpr char ShopFreePoint[] = "おまけ";  // before an amount that the reader gets for free
inline constexpr char ShopPlusPoint[] = "+{0}pt";
inline constexpr char ShopBonusItemButton[] = "{0}付き";  // {0}: name of the bonus items in a pack
inline constexpr char ShopBonusItemButtonDefault[] = "投票券付き";  // the pack has voting tickets as bonus items
// {0}: purchases that still include bonus items.
inline constexpr char ShopBonusItemCount[] = "購入回数：[0e143a]あと[ce5296][b]{0}回[/b]";
// {0}: bonus items, which can only be used in their event.
inline constexpr char ShopBonusItemNote[] = "※おまけで獲得できる{0}は対象のイベントのみで使用できます。";
inline constexpr char ShopBonusItemNoteDefault[] = "※おまけで獲得できる投票券は対象のイベントのみで使用できます。";
inline constexpr char ShopBeginnerItemTimeLabel[] = "1回限り！";  // the offer can be bought only once
inline constexpr char ShopLimitedItemCountDownDate[] = "あと {0} 日";
inline constexpr char ShopLimitedItemCountDownHour[] = "あと{0:02}:{1:02}:{2:02}";
inline constexpr char ShopLoginBonusSetDetial[] = "セット内容";
inline constexpr char ShopPlusHeart[] = "+{0}個";
inline constexpr char ShopHowToHeart[] = "ハートって？";
// The purchase would exceed the monthly limit. {0}: yen spent this month, {1}: yen that the reader may still
// spend.
inline constexpr char ShopAgeConfirm[] = "購入上限金額を超えるため\n購入できません\n\n今月の購入金額合計:{0:6}円\n残りの購入可能金額:{1:6}円";
// The next three texts: the points, hearts or ticket of this purchase were already delivered.
inline constexpr char ShopApiPointSubNormal[] = "購入時に獲得するポイントは、以前付与されています。";
inline constexpr char ShopApiHeartSubNormal[] = "購入時に獲得するハートは、以前付与されています。";
inline constexpr char ShopApiUnlimitedTicketSubNormal[] = "購入時に獲得するよみほチケットは、以前付与されています。";
inline constexpr char AgeVerifyTitle[] = "年齢確認";
// Asks for the reader's age, which limits how much they may spend.
inline constexpr char AgeVerifyDetail[] = "年齢によって購入できる金額が決まっています\nあなたの年齢を選んでください";
inline constexpr char AgeVerifyUnderName[] = "{0}歳未満";
inline constexpr char AgeVerifyUnderLimit[] = "月5,000円まで";
inline constexpr char AgeVerifyMiddleName[] = "{0}〜{1}歳";
inline constexpr char AgeVerifyMiddleLimit[] = "月20,000円まで";
inline constexpr char AgeVerifyAdultName[] = "{0}歳以上";
inline constexpr char AgeVerifyAdultLimit[] = "制限なし";  // no limit
// Asks minors whether their parents agree. {0}: yen spent this month, {1}: yen allowed in a month.
inline constexpr char ShopParentConfirm[] = "アイテム購入には保護者の方の承諾が必要です\n承諾をもらいましたか？\n\n今月の購入金額合計:{0:6}円\n現在の購入上限金額:{1:6}円";
inline constexpr char ShopResumePurchase[] = "前回中断された購入処理を\n再開します";
inline constexpr char ShopPocessComp[] = "処理が完了しました";  // all interrupted purchases were delivered
// Asks whether to restore monthly plans that the reader bought earlier.
inline constexpr char ShopRestoreMessage[] = "以前入会していた月額プランの継続情報を復元します。購入したストーリー等を復元したい場合はデータ引継ぎを行ってください。";
inline constexpr char ShopSubscribeRestoreNone[] = "復元できる月額プランは\nありませんでした。";
inline constexpr char ShopSubscribeRestoreSuccess[] = "復元可能な月額プランを\n復元しました。";
inline constexpr char ShopCourseAdmission[] = "月額プラン入会 {0}";  // buys a monthly plan for {0}
inline constexpr char ShopHowToSubscrive[] = "月額プランって？";
// The terms of the monthly plan.
inline constexpr char ShopSubscribeMessage[] = "[888888]\n月額プランとは月額1,000円（税抜）でお得に楽しめるプランです\n\n◆入会方法\nページ上部の［月額プラン入会］ボタン押下すると、\n1,000円（税抜）の課金が発生し、「月額プラン」が開始されます。\n\n◆購買期間・金額 について\n・購買期間：購入日を起算日として向こう1ヶ月\n例）8/22に入会⇒8/22～9/22が購買期間\n ・購買金額：1,000円 （税抜）\n\n◆自動更新の詳細\n現在の月額購買期間が終了する24時間以上前までに解約しない限り、月額プランが自動更新され、1,000円（税抜）の課金が発生します。\n月額プランの停止（解約）をするには、Googleplayの[定期購入]から管理をすることができ、[解約]をする事で、次回以降の自動更新を停止できます。\n\n◆月額プラン利用中のアイテム獲得について\n月額プラン入会中にVIPルームで交換したアイテムは、退会後は利用できなくなる可能性があります";
inline constexpr char ShopRestore[] = "月額プラン復元";
inline constexpr char ShopButtonSubscribeHelp[] = "月額プランについて";
inline constexpr char ShopSubscriptionSelectHead[] = "カスタム月額プラン";  // heading of the custom plan
// The reader can change the bonus every month.
inline constexpr char ShopSubscriptionNewPlanCaution[] = "[8D6DBF]※受け取り方法は、入会後、ショップの「月額プラン」タブから\n　月ごとに変更可能です。";
inline constexpr char ShopMemberInfoOldHeader[] = "ノーマル月額プラン";
// Says which stories the normal plan includes.
inline constexpr char ShopSubscriptionOldPlanCaution[] = "[8D6DBF]※500pt未満のストーリーが対象となります。\n　ハートを用いるSwoonpickやVIPイベントは対象外です";
inline constexpr char ShopDescriptionSubscrive[] = "月額プラン説明";
inline constexpr char ShopCourseAdmissionOld[] = "ノーマル月額プラン入会 {0}";
inline constexpr char ShopCourseAdmissionNew[] = "カスタム月額プラン入会 {0}";
inline constexpr char ShopPlanInfoViproomDetail[] = "VIPルームについて詳しく";
// The price is charged every month; there is no free trial.
inline constexpr char ShopSubscribeCaution[] = "※選択した月額プランの価格が毎月請求されます。\n無料の試用期間やお試し価格はありません。";
// The offer ends today. {0}: yen that it saves.
inline constexpr char ShopSubscribePlanLimitedItemLabelWithin24Hours[] = "本日まで！\nさらに{0}円お得";
// {0}: days until the offer ends, {1}: yen that it saves.
inline constexpr char ShopSubscribePlanLimitedItemLabel[] = "残り {0} 日！\nさらに{1}円お得";
inline constexpr char ShopPlanInfoBuyButton2[] = "入会 {0}";  // buys a plan for {0}
inline constexpr char ShopPlanInfoBuyButtonOff[] = "入会済み";  // the reader has this plan
// A plan that the reader bought earlier was restored.
inline constexpr char ShopSubscribeDeprivation[] = "以前入会していた月額プランを復元しました。";
// The plan has expired; the reader can buy it again.
inline constexpr char ShopSubscribeExpired[] = "期限切れのデータを処理しました\n再度入会をお試しください";
inline constexpr char ShopUnlimitedTicketOverFlow[] = "{0} ({1}h)";  // name and hours of a ticket, on one line
inline constexpr char ShopUnlimitedTicket[] = "{0}\n({1}h)";  // name and hours of a ticket, on two lines
inline constexpr char ShopHowToUnlimitedTicket[] = "よみほタイムって？";
// The next ticket can only be bought when the current one has ended.
inline constexpr char ShopUnlimitedTicketUsingNotice[] = "読み放題チケットの購入は現在の読み放題チケットの効果が切れてから可能になります。";
// Warns that a free ticket may expire unused if the reader buys another one now.
inline constexpr char ShopUnlimitedTicketCaution[] = "ー 注意 ー\nまだ使用していない「FREE 1 Hour Unlimited Reading Ticket」があります！\n今回のpurchaseでよみほを開始すると、「FREE 1 Hour Unlimited Reading Ticket」が使用できなくなる可能性がありますので購入前にご注意＆ご確認お願いします\n\n*ふたつのよみほチケットは並行して使用できず、\nFree Ticketの使用期限が切れる可能性がありますのでご留意ください";
inline constexpr char TimeSaleLabelPurchase[] = "購入する";  // buys the ticket
inline constexpr char ShopHeaderUnlimitedTicketTime[] = "(あと {0:02}:{1:02}:{2:02})";
// The reader can buy tickets for unlimited reading here.
inline constexpr char TutorialMessage17[] = "[0e1438]こちらでは、\n時間内にストーリーが読み放題\nになる[ce5396]「よみほタイム」[0e1438]を\n購入することができます★";
// This button explains the tickets.
inline constexpr char TutorialMessage18[] = "[0e1438]よみほタイムの詳細は、\nこちらから♪";
// The kinds of bonus: all in points, half in points and half in hearts, or all in hearts.
inline constexpr char ShopSubscriptionConfirmTypePoint[] = "全額ポイント";
inline constexpr char ShopSubscriptionConfirmTypeHalf[] = "ハーフ＆ハーフ";
inline constexpr char ShopSubscriptionConfirmTypeHeart[] = "全額♥";
inline constexpr char ShopSubscriptionSelectItemPoint[] = "[ffffff]{0}pt";
// {0}: paid points, {1}: free points.
inline constexpr char ShopSubscriptionSelectItemPointDetail[] = "※有償{0}pt/無償{1}pt";
inline constexpr char ShopSubscriptionSelectItemHalf[] = "[ffffff]{0}pt+{1}[-][ce5396]♥";
// {0}: paid points, {1}: free points, {2}: paid hearts, {3}: free hearts.
inline constexpr char ShopSubscriptionSelectItemHalfDetail[] = "※有償{0}pt/無償{1}pt\n　有償{2}♥/無償{3}♥";
inline constexpr char ShopSubscriptionSelectItemHeart[] = "[ffffff]{0}[-][ce5396]♥";
// {0}: paid hearts, {1}: free hearts.
inline constexpr char ShopSubscriptionSelectItemHeartDetail[] = "※有償{0}♥/無償{1}♥";
inline constexpr char ShopMemberInfoItemSelected[] = "選択中";  // marks the chosen bonus
inline constexpr char ShopMemberInfoContinueCapiton[] = "継続";  // followed by how long the reader has had the plan
inline constexpr char ShopMemberInfoContinueMonth[] = "{0}ヶ月目";
inline constexpr char ShopMemberInfoEndDate[] = "次回更新日：{0}年{1}月{2}日";  // {0}/{1}/{2}: when the plan renews
inline constexpr char ShopMemberInfoFreeStoryCaption[] = "残りの\n交換ストーリー数";
inline constexpr char ShopMemberInfoFreeStory[] = "{0}ストーリー";  // {0}: stories that the plan still includes
// {0}: stories that the reader can no longer choose after the next renewal.
inline constexpr char ShopMemberInfoFreeStoryCautionLabel[] = "次回更新で{0}ストーリーの\n交換枠がなくなります";
inline constexpr char ShopMemberInfoBirthdayCapiton[] = "生年月日";
inline constexpr char ShopMemberInfoBirthday[] = "{0}年{1}月{2}日";
inline constexpr char ShopMemberInfoNoBirthday[] = "未設定";
inline constexpr char ShopMemberInfoHeader[] = "受け取り方法変更";  // heading of the choice of another bonus
inline constexpr char ShopMemberInfoSelect[] = "▼ご希望の方法をお選びください▼";  // asks the reader to choose a bonus
// The new bonus counts from the next renewal.
inline constexpr char ShopMemberInfoNewCaution[] = "[8D6DBF]※受け取り方法変更は、次の月額更新から反映されます\n※反映に時間がかかることがございますので、\r月額プラン\nの更新までに余裕を持って設定をお願いいたします";
inline constexpr char ShopMemberInfoNewLowHeader[] = "カスタム月額プラン1,100円コース";
inline constexpr char ShopMemberInfoNewHighHeader[] = "カスタム月額プラン11,000円コース";
// Heading of all points and hearts received so far.
inline constexpr char ShopMemberInfoBonus[] = "これまでお得に獲得できたポイント・ハート";
inline constexpr char ShopMemberInfoBonusPoint[] = "{0}pt";
inline constexpr char ShopMemberInfoBonusHeart[] = "{0}♡";
// Three parts of a question: change the bonus from one kind to another? The kinds are shown between them.
inline constexpr char ShopSubscriptionChangeConfirmLabel1[] = "特典の受け取り方法を";
inline constexpr char ShopSubscriptionChangeConfirmLabel2[] = "から";
inline constexpr char ShopSubscriptionChangeConfirmLabel3[] = "に変更しますか？";
inline constexpr char ShopSubscriptionMessageSmallLabel[] = "受け取り方法を変更しました";  // the bonus was changed
inline constexpr char LocalPushSubscribeAppeal[] = "❤1000円以上使うならオトク✨月額プラン❤\nストーリーをたくさん読みたいアナタにオススメ☆\nメニュー＞ショップ＞月額プランをチェック♪";
inline constexpr char NoHistory[] = "履歴がありません";
inline constexpr char ShopMinusPoint[] = "-{0}pt";
inline constexpr char ShopMinusHeart[] = "-{0}個";
// Explains the shop's tabs.
inline constexpr char TutorialMessage8[] = "[0e1438]ここを[ce5396]切り替え、[0e1438]\n選択できます☆";
// The first bonus comes at once. The next ones can be changed every month.
inline constexpr char ShopSubscriptionSelectCaution[] = "※入会1か月目の特典は、上記ご選択いただいた方法で入会後\n　即付与されます\n※2か月目以降の特典受け取り方法は、入会後、\n　ショップの「月額プラン」タブから月ごとに変更可能です";
// Two parts of a question: is this the right bonus? Its kind is shown between them.
inline constexpr char ShopSubscriptionConfirmLabel1[] = "特典の受け取り方法は、";
inline constexpr char ShopSubscriptionConfirmLabel2[] = "でよろしいですか？";
// A tap on "yes" leads to the payment.
inline constexpr char ShopSubscriptionConfirmCaution[] = "※はい を選ぶとお支払いに進みます";
inline constexpr char ShopSubscriptionConfirmTypeLabel[] = "「{0}受け取り」";  // {0}: the kind of bonus
// The reader hasn't bought the plan yet.
inline constexpr char ShopSubscriptionSelectTitle[] = "※まだ入会は完了していません※";
// Asks which bonus the reader wants first.
inline constexpr char ShopSubscriptionSelectInfo[] = "入会初月の特典の受け取り方法を\n下記３種類からお選びください";
// The next three texts recommend a bonus: in points, half and half, or in hearts.
inline constexpr char ShopSubscriptionSelectPointBalloon[] = "個別課金\nストーリーを堪能♪";
inline constexpr char ShopSubscriptionSelectHalfBalloon[] = "迷ったらコレ！";
inline constexpr char ShopSubscriptionSelectHeartBalloon[] = "Swoonpickも\nVIPイベントも♪";

// The reader has too few hearts. {0}: hearts that they need, {1}: hearts that they have.
inline constexpr char SelectPay_Error_LackPt[] = "ハートが足りません\nハートを追加しますか？\n\n必要なハート：♥  {0}コ\n現在のハート：♥  {1}コ";
inline constexpr char HeartPurchaseButtonText[] = "ハート購入";

// Bundles
inline constexpr char PurchaseTabLabel[] = "交換済み";  // the reader has the bundle
inline constexpr char BundleExchangeNotReplaced[] = "交換不可";  // the bundle can't be bought
inline constexpr char BundleExchangeComp[] = "全て交換済み";  // the reader has all items of the bundle
inline constexpr char BundleSaleLabel[] = "{0}pt\nOFF";  // {0}: points that the sale saves
inline constexpr char BundleLimitMessage[] = "購入期間が終了しました";  // the bundle is no longer sold

}  // namespace Message
