// Texts that only the home uses.
#pragma once

namespace Message {

inline constexpr char StoryTimeSaleEndTime[] = "{0}時{1}分";  // time of day at which a sale ends
inline constexpr char StoryTimeSaleEndTimepublic[] = "まで";  // "until", next to the time
// Asks whether to meet the next character.
inline constexpr char NextCharaMessage[] = "次のカレに出会いますか？";
// For the server's log.
inline constexpr char TapABtestHomeAnnounceBanner[] =
    "ABTEST_OF_HOME_ANNOUNCE_BANNER : user_type={0} : abtest_id={1} : image_file_name={2}";
// Until when a story is free: month/day hour:minute.
inline constexpr char FreeStoryEndTime[] = "{0}/{1} {2:02}:{3:02} まで";
inline constexpr char NewReleaseMonth[] = "{0}月の更新";  // {0}: month; heading for its new stories
inline constexpr char SaleDiscountPt[] = "{0}ptOFF";      // {0}: by how many points a sale lowers the price
inline constexpr char MicrointeractionSaleDiscountPt[] = "{0}pt\nOFF";            // on a story's cover
inline constexpr char StoryTimeSaleMicrointeractionDiscountRate[] = "{0}%\nOFF";  // on a story's cover
inline constexpr char HomeRecommendPopupRead[] = "これを読む";                    // button: read this story
// Advises the reader to bookmark stories that they can't read now.
inline constexpr char HomeRecommendPopupInfo[] =
    "すぐに読めないストーリーは「あとで読む」を設定しておこう！！";
inline constexpr char TapSaleHomeLayout[] = "TAP_SALE_HOME_LAYOUT : gstory_id={0}";
inline constexpr char TapAdBanner[] =
    "AD_BANNER_TAP_ACTION : category_type={0} : layout_type={1} : home_layout_id={2} : layout_name={3} : "
    "param_id={4} : param_value={5} : pid={6} : banner_type={7}";
inline constexpr char TapHomeVipButton[] = "TAP_HOME_VIP_BUTTON";
inline constexpr char HeartNotice[] = "ハート付与表示";  // shown after a tap on the notice about new hearts
inline constexpr char BonusNotice[] = "特典付与表示";    // shown after a tap on the notice about a new bonus
inline constexpr char FeatureTap[] = "TAP";
// Headings on the page with all current promotions.
inline constexpr char CampaignSummaryEndTodayLabel[] = "本日終了";
inline constexpr char CampaignSummarySaleLabel[] = "セール";
inline constexpr char CampaignSummaryCampaignLabel[] = "キャンペーン";
inline constexpr char CampaignSummaryVIPEventLabel[] = "VIPイベント";
inline constexpr char CampaignSummaryNewsLabel[] = "お知らせ";
// No promotion ends today.
inline constexpr char CampaignSummaryNoEndTodayabel[] = "本日終了のものはございません";
// {0}: one of the headings above.
inline constexpr char CampaignSummaryNoCategoryLabel[] = "現在実施中の{0}は\nありません";

}  // namespace Message
