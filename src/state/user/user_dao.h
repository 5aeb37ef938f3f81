// The reader's data from the server's last replies: User().freePoint, User().IsMember(). It isn't stored on
// the device. Main thread only.
#pragma once

#include <boost/unordered/unordered_flat_set.hpp>

#include "platform/device/date_time.h"
#include "state/user/user_records.h"

// Ids in the order in which they were first added. None is ever removed.
class IdList {
public:
    void Add(int id) {
        if (known_.insert(id).second) ids_.push_back(id);
    }
    bool Has(int id) const { return known_.contains(id); }
    const std::vector<int>& Ids() const { return ids_; }

private:
    std::vector<int> ids_;
    boost::unordered_flat_set<int> known_;
};

// Dates are texts, as the server sends them. Maps have ids as text for keys; Json::To<int> reads their
// values.
struct UserDao {
    // Reads the reader's data from a reply. An invalid value is logged and ends the reading; the values
    // before it are used.
    static void CheckCommonUserData(const Json::Value& data);

    // Profile
    std::string lastName;
    std::string firstName;
    std::string nickName;
    int birthDay = 0;            // 20001231; 0 if not given
    int playerType = 1;          // 1, or 2 for the second group of readers
    int userInstallType = 0;     // 0 until known; 2: the reader has other apps of the maker, 1: only this one
    int idfvDifferenceFlag = 0;  // 1: the account was last seen on another device
    bool debugUserFlag = false;
    std::string nowDateTime;  // the server's time
    std::string FullName() const { return lastName + " " + firstName; }

    // Points and hearts
    int freePoint = 0;
    int chargePoint = 0;  // bought points
    int freeHeart = 0;
    int chargeHeart = 0;
    std::string freePointInvalidDate;  // when the next free points expire
    int freePointInvalidCount = 0;     // how many expire then
    std::string freeHeartInvalidDate;
    int freeHeartInvalidCount = 0;
    int TotalPoint() const { return freePoint + chargePoint; }
    int Heart() const { return freeHeart + chargeHeart; }

    // Subscriptions
    bool isMember = false;  // the server's value; use IsMember()
    int subscriptionContinuedMonths = 0;
    int newSubscriptionContinuedMonths = 0;
    int normalSubscribeContinueCount = 0;           // months of the normal plan
    Json::Object customSubscribeContinueMonthInfo;  // plan item id -> months, custom plans only
    Json::Object subscribeContinueMonthInfo;        // plan item id -> months
    std::vector<std::string> enableSubscription;
    int memberStoryTicket = 0;
    bool IsSubscriptionMember() const;
    bool IsMember() const;
    int GetCustomPlanCountByItemId(int itemId) const;

    // Purchases and sales
    IdList purchaseGstoryList;
    IdList purchaseTitleList;       // all titles that replies have ever contained
    Json::Object purchaseTitleDic;  // title id -> any value, from the last reply
    std::vector<UTimeSaleDto> timeSaleGstoryList;
    bool saleFlag = false;        // the shop has a sale
    bool hasBeginnerSet = false;  // the shop offers hearts for beginners
    bool isPaying = false;        // the reader counts as a paying one, according to the last story
    bool isPurchase() const;
    bool isGstoryPurchase(int gstoryId) const { return purchaseGstoryList.Has(gstoryId); }
    bool isTitlePurchase(int titleId) const;
    bool isGstoryTimeSale(int gstoryId) const;
    int GetTimeSalePoint(int gstoryId) const;  // 0 if it isn't on sale
    int GetTimeSaleDiscountRate(int gstoryId) const;

    // Where the reader stopped reading, by title or story
    Json::Object titleContinueScenarioList;
    Json::Object titleContinueGstoryList;
    Json::Object titleContinueScenarioNameList;
    Json::Object titleContinueStoryTypeList;
    Json::Object titleContinueChapterStoryTypeList;
    Json::Object gstoryContinueScenarioList;
    Json::Object gstoryContinueChapterStoryTypeList;
    int resumeStoryType = 0;
    int resumeChapterStoryType = 0;
    int latestContinueGstoryId = 0;
    int latestContinueScenarioId = 0;
    std::string latestContinueStoryName;
    bool isTitleContinue(int titleId) const;
    int GetTitleContinueScenario(int titleId) const;  // this and the next ones: 0 or empty if not begun
    std::string GetContinueScenarioName(int titleId) const;
    int GetTitleContinueStoryTypeId(int titleId) const;
    int GetTitleContinueChapterStoryTypeId(int titleId) const;
    bool isTitleGstoryContinue(int titleId) const;
    int GetTitleContinueGstory(int titleId) const;
    bool isGstoryContinue(int gstoryId) const;
    int GetGstoryContinueScenario(int gstoryId) const;
    int GetGstoryContinueChapterStoryType(int gstoryId) const;

    // The offer to unlock all choices of a story
    int allChoiceMgstoryId = 0;
    int chapterMinScenarioId = 0;  // the chapter in which the offer appears
    int allChoiceHeartNumber = 0;  // the price in hearts

    // Favourite titles
    Json::Object titleFavoriteList;  // title id -> 1 for a favourite
    bool isFavoriteTitle(int titleId) const;
    int GetFavoriteFlag(int titleId) const;

    // Tickets for reading without paying
    std::optional<UnlimitedTicketInfoDto> unlimitedTicketInfo;
    std::optional<BeginnerTicketDataDto> beginnerTicketData;
    std::optional<UsedBeginnerTicketDataDto> usedBeginnerTicketData;
    bool beginnerTicketValidFlag = false;  // the shop offers a beginner's ticket

    // Tutorials that the reader has seen
    std::vector<UTutorialDto> tutorialList;
    std::vector<UVoteTutorialDto> voteTutorialList;
    Json::Object showTutorialTitleList;                             // title id -> date
    bool GetDtoTutorialDisplay(int tutorialId, int titleId) const;  // true if it hasn't been shown yet
    UTutorialDto GetDtoTutoria(int tutorialId, int titleId) const;
    bool GetDtoVoteTutoriaDisplay(int voteId, int tutorialId) const;
    DateTime GetShowTutorialTitleDate(int titleId) const;  // 1970 if there is none

    // Notifications and news
    std::vector<UPushNoticeDto> pushNoticeList;
    std::vector<UChapterTimeReleaseNotificationDto> chapterTimeReleaseNotificationList;
    std::vector<GetRewardInfoDto> getRewardInfoList;
    int rewardDataCount = 0;
    std::string presentLatestDate;  // date of the newest gift
    std::string couponLatestDate;
    int rouletteRemainingCount = 0;
    int bonusPlayGachaSeriesId = 0;  // the gacha series with a free bonus play; 0 for none
    bool pushFlag(int type) const;   // whether the reader wants this type of notifications; 0: any type
    std::optional<UPushNoticeDto> GetDtoTitleNotification(int titleId) const;

    // The passport service, and the last exchange made there
    bool tesseraJoinFlag = false;
    std::string tesseraNickname;
    std::string tesseraEmail;
    int tesseraExchangeStatus = 0;
    int tesseraExchangePoint = 0;
    int tesseraExchangeHeart = 0;
    bool tesseraBonusFlag = false;
    bool isTesseraItemInfo = false;
    std::vector<TesseraItemDto> tesseraItemInfoList;
    std::vector<TesseraAdjustDto> tesseraAdList;  // purchases there, for the attribution service
    bool GetTesseraItemFlag() const { return isTesseraItemInfo && !tesseraItemInfoList.empty(); }
    void ResetTesseraPurchaseInfo();
};

const UserDao& User();
// For changes that a screen has made on the server, and for tests.
UserDao& EditUser();
