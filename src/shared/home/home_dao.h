// What the server last said of the home: HomeData().defaultTabType. It lives as long as the run; a reply
// replaces what it carries and leaves the rest. What the header and the footer show goes to homeNotices. Main
// thread only.
#pragma once

#include "platform/device/countdown.h"
#include "platform/scene/task.h"
#include "shared/home/home_lists.h"
#include "shared/home/home_records.h"
#include "shared/rewards/coupon_records.h"
#include "shared/rewards/login_bonus_records.h"
#include "state/user/currency_amount.h"

struct HomeDao : HomeLists {
    static constexpr int ATION_TYPE_NEWS = 1;  // of a notification

    // Takes the "home" object of a reply. A value that can't be read is logged and ends the intake: what came
    // before it stays.
    void homeDataDao(const Json::Value& home);

    // What may have changed since, and notices for the device to show later. False when the server didn't
    // answer, which nobody is told.
    static Task<bool> UsingBackUser();
    // The reader has opened the notices of this type: they are gone once the server knows. False when there
    // are none, or when it wasn't reached.
    static Task<bool> OpenNotification(int actionType);

    std::shared_ptr<MStartupPopupDao> mStartupPopupDao;  // web pages that the home opens with
    std::int64_t nowTimeStamp = 0;                       // the server's clock, in seconds since 1970
    int defaultTabType = 0;                              // the tab to open with; 0: the usual one
    int tesuserTabType = 0;                              // ... for readers of the second player type
    bool isFavoriteTitlePopUpFlag = false;
    std::string subscriptionPopupUrl;
    int bonusPopupDisplayGachaId = 0;  // of the series that offers a bonus; 0 for none

    // Pictures of the round buttons.
    std::string dailyfreeButtonImage, notificationButtonImage, timeSaleButtonImage;
    std::string DailyfreeButtonImage() const { return MasterDao::SetPathUrl(dailyfreeButtonImage); }
    std::string NotificationButtonImage() const { return MasterDao::SetPathUrl(notificationButtonImage); }
    std::string TimeSaleButtonImage() const { return MasterDao::SetPathUrl(timeSaleButtonImage); }

    // A time sale: when it ends, and the server's time when it said so.
    std::string timeSaleLimit, timeSaleLimitNow;
    Countdown timeSale;
    std::vector<int> saleStoryIdList;

    // Dates of what is new, and whether marks for it are shown
    std::string newBadgeDate, freeBadgeDate;
    std::string promotionSummaryBannerLatestDate;
    bool promotionSummaryDisplayFlag = false;

    int challengeClearCount = 0;
    std::optional<MVoteEventDto> mVoteEventDto;
    std::optional<ScoreNoticeListDto> scoreNoticeListDto;
    std::vector<BirthdayCouponListDto> birthdayCouponList;
    void ResetBirthdayCouponList() { birthdayCouponList.clear(); }  // the reader has seen them

    // Messages that wait in the reader's room.
    int hisBirthdayId = 0, yourBirthdayId = 0, normalMessageId = 0;
    std::string freeGachaStartDate;
    bool profileImageBallonFlag = false;
    std::vector<NewStoryNoticeInfoDto> newStoryNoticeInfoList;  // of titles on the reader's bookshelf

    std::vector<LoginBonusDto> loginBonusList;
    std::vector<ContinueLoginBonusDto> continueLoginBonusList;
    std::optional<LoginBonusImagesDto> loginBonusImagesDto;
    std::vector<LoginBonusSalesDto> loginBonusSalesList;
    std::optional<BeginnerSetDto> beginnerSetDto;
    std::vector<BeginnerLoginBonusDto> beginnerLoginBonusList;
    std::vector<ComeBackBonusDto> comeBackBonusList;
    CurrencyAmount TodaysGain() const;  // all that their cards bring, whether the reader looks at them or not

    std::optional<DailyFreeDto> dailyFree;
    std::set<int> isFirstFrag;  // daily-free ids whose character the reader meets for the first time

    // Notices, and the types of which there are any.
    std::vector<NotificationDto> notificationList;
    std::optional<std::set<int>> actionTypeList;
    std::string notificationGetTime;
    std::vector<NotificationDto> NotificationListActionType(int actionType);
    void RemoveActionType(int actionType);

    // A story's text on its banners. The first one that comes stays.
    const std::string* GetStoryCaption(int gstoryId) const;  // null until there is one
    void SetGstoryCaptionList(const Json::Value& captions);  // {"101": "…"}; anything else adds nothing

private:
    void CreateActionTypeList();
    void Read(HomePart& reader);
    void ReadPresents(HomePart& reader);
    void ReadDailyFree(Json::Reader& reader);
    void ReadChallenge(Json::Reader& reader);

    std::map<int, std::string> captions_;
};

const HomeDao& HomeData();
HomeDao& EditHomeData();

// Adds the captions under `key` to those of the home.
void ReadCaptions(Json::Reader& reader, std::string_view key);

// A mission is cleared if its key is present, whatever the value. `withNull`: null counts, too.
void ReportBeginnerMissions(Json::Reader& reader, bool withNull = true);
