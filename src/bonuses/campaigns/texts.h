// The texts of campaigns and the present box.
#pragma once

// clang-format off
namespace Message {

inline constexpr char CampaignHeader[] = "実施中のキャンペーン一覧";  // heading: running campaigns
inline constexpr char CampaignNearofEndSelectLabel[] = "終了間近順";  // sorts campaigns that end soon first
inline constexpr char CampaignNewArrivalSelectLabel[] = "新着順";  // sorts new campaigns first
inline constexpr char CampaignNoDataLabel[] = "実施中のキャンペーンは\nありません";  // no campaign is running
// The reader has no items from campaigns.
inline constexpr char ReceiveItemNoDataLabel[] = "獲得アイテムはありません\nキャンペーンをチェックして\nアイテムを貰おう♪";

inline constexpr char CampaignBoxName[] = "プレゼントBOX";  // heading: present box
inline constexpr char CampaignReceiveItemtabLabel[] = "獲得アイテム";  // tab with items from campaigns
// Tab with points, hearts and gifts.
inline constexpr char CampaignReceiveGifttabLabel[] = "ポイント・ハート\nギフト受取り";
inline constexpr char CampaignCouponButton[] = "所持クーポン";  // opens the reader's coupons
inline constexpr char CouponNewBalloon[] = "クーポンは\nこちら";  // balloon for a new coupon
inline constexpr char TapPresentButton[] = "TAP_PRESENT_BUTTON";  // for the server's log
inline constexpr char GiftNoDataLabel[] = "受取れるポイント・ハート・ギフトは\nありません";  // there are no gifts
inline constexpr char GiftGetLimitLabel[] = "受取り期限：{0}まで";  // last day to receive a gift
// The reader would have too many points or hearts.
inline constexpr char NotAcquiredAmountLimitMessage[] = "所持上限を上回るため受け取れませんでした";
// The gift has expired.
inline constexpr char NotAcquiredExceedTimeLimitMessage[] = "受け取り期限が過ぎているため受け取れませんでした";

}  // namespace Message
