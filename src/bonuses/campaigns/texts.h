// The texts of campaigns and the present box.
#pragma once

// clang-format off
namespace Message {

inline constexpr char CampaignHeader[] = "実施中のキャンペーン一覧";
inline constexpr char CampaignNearofEndSelectLabel[] = "終了間近順";
inline constexpr char CampaignNewArrivalSelectLabel[] = "新着順";
inline constexpr char CampaignNoDataLabel[] = "実施中のキャンペーンは\nありません";
inline constexpr char ReceiveItemNoDataLabel[] = "獲得アイテムはありません\nキャンペーンをチェックして\nアイテムを貰おう♪";

inline constexpr char CampaignBoxName[] = "プレゼントBOX";  // heading: present box
inline constexpr char CampaignReceiveItemtabLabel[] = "獲得アイテム";
inline constexpr char CampaignReceiveGifttabLabel[] = "ポイント・ハート\nギフト受取り";
inline constexpr char CampaignCouponButton[] = "所持クーポン";
inline constexpr char CouponNewBalloon[] = "クーポンは\nこちら";
inline constexpr char TapPresentButton[] = "TAP_PRESENT_BUTTON";  // for the server's log
inline constexpr char GiftNoDataLabel[] = "受取れるポイント・ハート・ギフトは\nありません";
inline constexpr char GiftGetLimitLabel[] = "受取り期限：{0}まで";  // last day to receive a gift
inline constexpr char NotAcquiredAmountLimitMessage[] = "所持上限を上回るため受け取れませんでした";
inline constexpr char NotAcquiredExceedTimeLimitMessage[] = "受け取り期限が過ぎているため受け取れませんでした";

}  // namespace Message
