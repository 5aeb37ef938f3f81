// The texts of the coupons and beginners' tickets.
#pragma once

// clang-format off
namespace Message {

// A coupon reduces the full price {0}, not the price in a sale.
inline constexpr char CouponAttentionMessage[] = "[ff0000][b]定価({0}pt)からのお値引きとなります。[/b]\n[0e1438]※クーポン使用の場合、[u]セール価格は不適用[/u]";
inline constexpr char CouponCountNumber[] = "×{0}枚";
inline constexpr char CouponNotSelect[] = "クーポンが選択されていません。";
// Asks whether to use the coupon {0}. {1}: price in hearts, {2}: hearts that the reader has.
inline constexpr char CouponUseCheckMessage[] = "{0}を使用します。よろしいですか？\n\n必要なハート：♥{1}\n現在のハート：♥{2}";
// Asks whether to use the coupon {0} with the full price, not the price in a sale.
inline constexpr char CouponUseCheckMessageWithSale[] = "{0}を使用します。よろしいですか？\n\n必要なハート：♥{1}\n現在のハート：♥{2}\n\n[ff0000][b]定価からのお値引きとなります。[/b]\n[0e1438]※クーポン使用の場合、[u]セール価格は不適用[/u]";

// First and last day to use a coupon.
inline constexpr char CouponUseLimit[] = "使用可能期間：{0}年{1}月{2}日~{3}年{4}月{5}日";
// First day to use a coupon that never expires.
inline constexpr char CouponUseLimitless[] = "使用可能期間：{0}年{1}月{2}日~無期限";
inline constexpr char CouponUseLimitOut[] = "使用可能期間：期限切れ";  // the coupon has expired

// Hours and minutes left to use a beginner's ticket.
inline constexpr char BeginnerTicketLimitTime[] = "[0e1438]使用期限\nあと[ff0000]{0}時間{1}分！";
// A beginner's ticket can't be used while another ticket is running.
inline constexpr char BeginnerTicketUsingNotice[] = "現在Unlimited Reading Time利用中の為、\nFREE 1 Hour Unlimited Reading Ticketは使用できません。\n利用が終了してから使用開始してください。\n\n*現在ご利用されているUnlimited Reading Timeの利用時間によっては\nFREE 1 Hour Unlimited Reading Ticketがexpireする可能性があります";

// Sort orders for the reader's coupons.
inline constexpr char CouponGetDateSelectLabel[] = "獲得順";  // latest receipt first
inline constexpr char CouponNearOfEndSelectLabel[] = "期限が近い順";  // first the coupons that expire soon

// Heading: stories for which the coupon can be used.
inline constexpr char CouponTargetStory[] = "▼ 対象ストーリーをチェック";
// Heading: events for which the coupon can be used.
inline constexpr char CouponTargetGacha[] = "▼ VIPルーム「イベント」をチェック";
inline constexpr char AllPurchasedLabel[] = "対象ストーリーを全て購入済みです";
inline constexpr char NoStoryLabel[] = "対象のストーリーはありません";  // the chosen tab has no stories
inline constexpr char TicketLimitTime[] = "使用期限：あと{0}時間{1}分";  // hours and minutes left to use a ticket
inline constexpr char TicketReadingStory[] = "▼ 今あなたが読んでいるストーリー";
inline constexpr char TicketNextStory[] = "続きのストーリー：{0}";  // {0}: the next chapter
// Asks the reader to choose a title first.
inline constexpr char TicketRecommend[] = "まずはお気に入りの作品を見つけよう！";
inline constexpr char UseTicketAndReadButton[] = "チケットを使って\n早速読む❤︎";
inline constexpr char OtherStoryButton[] = "他のストーリーも\n読んでみる？";  // opens the title's page

// Number of new coupons, which are in the present box.
inline constexpr char CouponAllGetDetailText[] = "[CE5296FF]クーポン{0}枚[0e1438]\nをプレゼントBOXにお届けしました";
inline constexpr char GetCouponDetail[] = "[0e1438]・{0} クーポン×{1}枚";  // name and number of a new coupon
// A new coupon. {0}: its occasion, such as the reader's birthday; {1}: name; {2}: number.
inline constexpr char CouponGetDetailText[] = "[0E143AFF][{0}]特典\nとして\n[CE5296FF][{1}]\n{2}枚\n[0E143AFF]をお届けしました";

}  // namespace Message
