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
    int playerType = 1;          // 1 or 2: two groups of readers, with different offers and tutorials
    int userInstallType = 0;     // 0 until known; 2: the reader has other apps of the maker, 1: only this one
    int idfvDifferenceFlag = 0;  // 1: the account was last seen on another device
    bool debugUserFlag = false;  // true: a developer, who has shorter waiting times
    std::string nowDateTime;     // the server's time
    std::string FullName() const { return lastName + " " + firstName; }

    // Points and hearts
    int freePoint = 0;
    int chargePoint = 0;  // bought points
    int freeHeart = 0;
    int chargeHeart = 0;
    std::string freePointInvalidDate;  // when the next free points expire
    int freePointInvalidCount = 0;     // how many points expire then
    std::string freeHeartInvalidDate;
    int freeHeartInvalidCount = 0;
    int TotalPoint() const { return freePoint + chargePoint; }
    int Heart() const { return freeHeart + chargeHeart; }

    // Subscriptions
    bool isMember = false;                             // the server's flag; use IsMember() instead
    int subscriptionContinuedMonths = 0;               // how long the older normal plan has run
    int newSubscriptionContinuedMonths = 0;            // how long the older custom plan has run
    int normalSubscribeContinueCount = 0;              // for how many months the new normal plan has run
    Json::Object customSubscribeContinueMonthInfo;     // custom plans: plan item id -> months since its start
    Json::Object subscribeContinueMonthInfo;           // all plans: plan item id -> months since its start
    std::vector<std::string> enableSubscription;       // not used
    int memberStoryTicket = 0;                         // number of tickets with which members unlock stories
    bool IsSubscriptionMember() const;                 // true if the reader has one of the older plans
    bool IsMember() const;                             // true if the reader has a plan
    int GetCustomPlanCountByItemId(int itemId) const;  // for how many months this plan has run; 0: none

    // Purchases and sales
    IdList purchaseGstoryList;
    IdList purchaseTitleList;                      // all titles that any reply has listed as bought
    Json::Object purchaseTitleDic;                 // bought titles in the latest list; the keys are their ids
    std::vector<UTimeSaleDto> timeSaleGstoryList;  // sales for this reader only
    bool saleFlag = false;                         // the shop has a sale
    bool isBeginnerSetForSale = false;             // the shop offers hearts for beginners
    bool isPaying = false;                         // a paying reader, according to the last story's replies
    bool isPurchase() const;                       // true if the reader has bought a story or a title
    bool isGstoryPurchase(int gstoryId) const { return purchaseGstoryList.Has(gstoryId); }
    bool isTitlePurchase(int titleId) const;  // true if the latest list of bought titles has it
    bool isGstoryTimeSale(int gstoryId) const;
    int GetTimeSalePoint(int gstoryId) const;         // the sale price in points; 0 if it isn't on sale
    int GetTimeSaleDiscountRate(int gstoryId) const;  // discount in percent; 0 if it isn't on sale

    // How far the reader has read. The maps' keys are ids of titles or stories.
    Json::Object titleContinueScenarioList;
    Json::Object titleContinueGstoryList;
    Json::Object titleContinueScenarioNameList;
    Json::Object titleContinueStoryTypeList;         // title id -> type of the story: MGstoryDao::TYPE_...
    Json::Object titleContinueChapterStoryTypeList;  // title id -> type of the chapter: text, chat or comic
    Json::Object gstoryContinueScenarioList;
    Json::Object gstoryContinueChapterStoryTypeList;
    int resumeStoryType = 0;
    int resumeChapterStoryType = 0;
    int latestContinueGstoryId = 0;  // the story that was read last
    int latestContinueScenarioId = 0;
    std::string latestContinueStoryName;
    bool isTitleContinue(int titleId) const;  // true if the title is begun
    // The chapter to continue with; 0 if the title isn't begun.
    int GetTitleContinueScenario(int titleId) const;
    std::string GetContinueScenarioName(int titleId) const;
    int GetTitleContinueStoryTypeId(int titleId) const;
    int GetTitleContinueChapterStoryTypeId(int titleId) const;
    bool isTitleGstoryContinue(int titleId) const;  // true if a story of the title is begun
    int GetTitleContinueGstory(int titleId) const;  // the story to continue with; 0: none
    bool isGstoryContinue(int gstoryId) const;
    int GetGstoryContinueScenario(int gstoryId) const;  // the chapter to continue with; 0: none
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
    bool beginnerTicketValidFlag = false;  // the reader has a beginner's ticket that hasn't been used yet

    // Tutorials, and whether the reader has seen them
    std::vector<UTutorialDto> tutorialList;          // all tutorials except those of votes
    std::vector<UVoteTutorialDto> voteTutorialList;  // tutorials of votes that the reader has seen
    Json::Object showTutorialTitleList;              // title id -> when its tutorial was shown
    bool GetDtoTutorialDisplay(int tutorialId, int titleId) const;  // true until it was shown
    UTutorialDto GetDtoTutoria(int tutorialId, int titleId) const;  // the tutorial's record; blank if unknown
    bool GetDtoVoteTutoriaDisplay(int voteId, int tutorialId) const;  // true until it was shown
    DateTime GetShowTutorialTitleDate(int titleId) const;  // when the title's tutorial was shown; 1970: never

    // Notifications and news
    std::vector<UPushNoticeDto> pushNoticeList;
    std::vector<UChapterTimeReleaseNotificationDto> chapterTimeReleaseNotificationList;
    std::vector<GetRewardInfoDto> getRewardInfoList;
    int rewardDataCount = 0;  // number of new rewards
    std::string presentLatestDate;
    std::string couponLatestDate;
    int rouletteRemainingCount = 0;
    int bonusPlayGachaSeriesId = 0;  // a series of gachas with a free bonus play; 0: none
    bool pushFlag(int type) const;   // whether the reader wants notifications of this type; 0: of any type
    // Returns which notifications the reader wants for a title: its first entry in pushNoticeList.
    std::optional<UPushNoticeDto> GetDtoTitleNotification(int titleId) const;

    // Tessera, the passport service, and the last purchases there
    bool tesseraJoinFlag = false;  // the reader has linked a passport account
    std::string tesseraNickname;
    std::string tesseraEmail;
    int tesseraExchangeStatus = 0;  // last purchases: 1 complete, 2 partly done, 3 failed
    int tesseraExchangePoint = 0;
    int tesseraExchangeHeart = 0;
    bool tesseraBonusFlag = false;
    bool isTesseraItemInfo = false;  // the last purchases included items
    std::vector<TesseraItemDto> tesseraItemInfoList;
    std::vector<TesseraAdjustDto> tesseraAdList;  // purchases to report to the attribution service
    bool GetTesseraItemFlag() const { return isTesseraItemInfo && !tesseraItemInfoList.empty(); }
    void ResetTesseraPurchaseInfo();
};

const UserDao& User();
// User() for code that changes the data outside CheckCommonUserData(), and for tests.
UserDao& EditUser();
