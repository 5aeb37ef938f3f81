// The home data from the server, for example HomeData().defaultTabType. It is kept until the app ends or the
// reader changes. Most fields keep their values if a reply doesn't contain them. Data for the header and the
// footer is in homeNotices. Main thread only.
#pragma once

#include "platform/device/countdown.h"
#include "platform/scene/task.h"
#include "shared/home/home_lists.h"
#include "shared/home/home_records.h"
#include "shared/rewards/coupon_records.h"
#include "shared/rewards/login_bonus_records.h"
#include "state/user/currency_amount.h"

struct HomeDao : HomeLists {
    static constexpr int ATION_TYPE_NEWS = 1;  // type of notifications about news

    // Reads the "home" object of a reply. Logs an error and stops at the first invalid value; earlier values
    // are kept.
    void homeDataDao(const Json::Value& home);

    // Loads what may have changed since the home opened, and schedules notifications on the device. Returns
    // false if that failed; the reader isn't told.
    static Task<bool> UsingBackUser();
    // Marks all notifications of this type as read on the server, and removes them. Returns false if there
    // are none, or if the call failed.
    static Task<bool> OpenNotification(int actionType);

    std::shared_ptr<MStartupPopupDao> mStartupPopupDao;  // web pages to show when the home opens
    std::int64_t nowTimeStamp = 0;                       // the server's clock, in seconds since 1970
    int defaultTabType = 0;                              // the tab that opens first; 0: the usual one
    int tesuserTabType = 0;                              // first tab for readers with other apps of ours
    bool isFavoriteTitlePopUpFlag = false;
    std::string subscriptionPopupUrl;  // web page that advertises monthly plans; empty for none
    int bonusPopupDisplayGachaId = 0;  // the gacha whose bonus popup opens; 0 for none

    // Pictures of the round buttons, as paths on the server.
    std::string dailyfreeButtonImage, notificationButtonImage, timeSaleButtonImage;
    // The URLs of these pictures.
    std::string DailyfreeButtonImage() const { return MasterDao::SetPathUrl(dailyfreeButtonImage); }
    std::string NotificationButtonImage() const { return MasterDao::SetPathUrl(notificationButtonImage); }
    std::string TimeSaleButtonImage() const { return MasterDao::SetPathUrl(timeSaleButtonImage); }

    // When the current time sale ends, and the server's clock in the same reply.
    std::string timeSaleLimit, timeSaleLimitNow;
    Countdown timeSaleCountdown;
    std::vector<int> saleStoryIdList;

    // Dates of the latest content on the "new" and the "free" tab. A tab shows a badge if its date is newer
    // than the reader's last visit.
    std::string newBadgeDate, freeBadgeDate;
    std::string promotionSummaryBannerLatestDate;  // date of the newest campaign
    bool promotionSummaryDisplayFlag = false;      // there are campaigns to list

    int challengeClearCount = 0;  // completed challenges that the reader hasn't seen yet
    std::optional<MVoteEventDto> mVoteEventDto;
    std::optional<ScoreNoticeListDto> scoreNoticeListDto;
    std::vector<BirthdayCouponListDto> birthdayCouponList;          // coupons that aren't announced yet
    void ResetBirthdayCouponList() { birthdayCouponList.clear(); }  // call it when the reader has seen them

    // Ids of the latest messages in "my room". hisBirthdayId: on the character's birthday; yourBirthdayId: on
    // the reader's birthday; normalMessageId: any other message.
    int hisBirthdayId = 0, yourBirthdayId = 0, normalMessageId = 0;
    std::string freeGachaStartDate;       // since when a gacha can be played for free
    bool profileImageBallonFlag = false;  // show a balloon for the profile instead of a badge
    std::vector<NewStoryNoticeInfoDto> newStoryNoticeInfoList;

    // Login bonuses to show on the home.
    std::vector<LoginBonusDto> loginBonusList;
    std::vector<ContinueLoginBonusDto> continueLoginBonusList;
    std::optional<LoginBonusImagesDto> loginBonusImagesDto;
    std::vector<LoginBonusSalesDto> loginBonusSalesList;  // bonuses from sets that the reader has bought
    std::optional<BeginnerSetDto> beginnerSetDto;         // not a bonus: web pages with offers for beginners
    std::vector<BeginnerLoginBonusDto> beginnerLoginBonusList;
    std::vector<ComeBackBonusDto> comeBackBonusList;
    CurrencyAmount TodaysGain() const;  // today's gain from these bonuses, except loginBonusSalesList

    std::optional<DailyFreeDto> dailyFree;
    std::set<int> isFirstFrag;  // ids of the daily characters whom the reader hasn't met yet

    std::vector<NotificationDto> notificationList;
    std::optional<std::set<int>> actionTypeList;  // types of these notifications; nullopt until loaded
    std::string notificationGetTime;
    // Returns the notifications of this type, and stores the date of the last one in notificationGetTime.
    std::vector<NotificationDto> NotificationListActionType(int actionType);
    void RemoveActionType(int actionType);  // removes the notifications of this type

    // Short texts about stories, for their banners. The first text for a story is kept.
    const std::string* GetStoryCaption(int gstoryId) const;  // the text for a story; null if there is none
    void SetGstoryCaptionList(const Json::Value& captions);  // takes {"101": "…"}; ignores other data

private:
    void CreateActionTypeList();
    void Read(HomeDataReader& reader);
    void ReadLoginBonuses(HomeDataReader& reader);
    void ReadDailyFree(Json::Reader& reader);
    void ReadChallenge(Json::Reader& reader);

    std::map<int, std::string> captions_;
};

const HomeDao& HomeData();
HomeDao& EditHomeData();

// Adds short texts about stories to HomeData(). `key`: where the reply has them.
void ReadStoryCaptions(Json::Reader& reader, std::string_view key);

// Reports each beginners' mission that the reader has completed to the usage statistics. A mission is
// completed if its key is in the reply. `withNull`: also if the key's value is null.
void ReportBeginnerMissions(Json::Reader& reader, bool withNull = true);
