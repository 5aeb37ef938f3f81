// Records in the reader's data.
#pragma once

#include "core/json/record.h"

// A tutorial, and whether it has been shown.
struct UTutorialDto : Json::Record {
    int displayFlag = Needed("display_flag");  // 0 until the tutorial has been shown
    int titleId = Needed("title_id");          // the title to which it belongs; 0: the whole app
    int tutorialId = Needed("tutorial_id");    // a TutorialType
};

// A tutorial of a vote that has been shown.
struct UVoteTutorialDto : Json::Record {
    int voteId = Needed("m_vote_id");
    int tutorialId = Needed("tutorial_type");
};

// A type of notifications for a title, and whether the reader wants them.
struct UPushNoticeDto : Json::Record {
    int pushNoticeType = Needed("m_push_notice_type_id");  // for example 6: the character's break is over
    int titleId = Needed("title_id");
    int ignorePushFlag = Needed("ignore_push_flag");
};

// A sale of a story for this reader.
struct UTimeSaleDto : Json::Record {
    int gstoryId = Needed("gstory_id");
    int salePoint = Needed("sale_epn");          // the sale price in points
    int discountRate = Needed("discount_rate");  // discount in percent

    bool CheckGstoryId(int id) const { return id == gstoryId; }
};

// A chapter whose waiting time is over.
struct UChapterTimeReleaseNotificationDto : Json::Record {
    int titleId = Optional("title_id");
    int gstoryId = Optional("gstory_id");
    int chapterId = Optional("chapter_id");
};

// Values of ticketUseStatus.
inline constexpr int kTicketInUse = 1;
inline constexpr int kTicketTimeOver = 2;

// A ticket from the shop for reading many stories without paying, for some hours.
struct UnlimitedTicketInfoDto : Json::Record {
    int unlimitedTicketId = Needed("m_unlimited_ticket_id");  // the kind of ticket
    int ticketUseStatus = Needed("ticket_use_status");
    std::string limitTime = Needed("limit_time");           // when the ticket expires
    std::string nowTime = Needed("now_time");               // the server's time, for the countdown
    int limitTimeInterval = Needed("limit_time_interval");  // for how many hours the ticket is valid
    std::string ticketName = Needed("ticket_name");
};

// Not used.
struct UnlimitedTicketInfoStoryDto : UnlimitedTicketInfoDto {};

// A beginner's ticket that is in use or has just expired.
struct UsedBeginnerTicketDataDto : Json::Record {
    int mGetItemId = Needed("m_get_item_id");  // the ticket's item id
    int ticketUseStatus = Needed("ticket_use_status");
    std::string limitTime = Needed("limit_time");
    std::string nowTime = Needed("now_time");
    int limitTimeInterval = Needed("limit_time_interval");  // hours
    std::string ticketName = Needed("ticket_name");
};

// A beginner's ticket that hasn't been used yet.
struct BeginnerTicketDataDto : Json::Record {
    int mGetItemId = Optional("m_get_item_id");
    int limitHours = Optional("hours");
    int limitMinutes = Optional("minutes");  // minutes in addition to the hours
};

// A record of a reward that the reader hasn't been told about yet.
struct GetRewardInfoDto : Json::Record {
    int mGetItemId = Needed("m_get_item_id");
    int couponType = Optional("coupon_type");              // kind of coupon, a CouponDetailDao::COUPON_TYPE
    std::string conditionType = Needed("condition_type");  // a text: why the reader gets the reward
    std::string couponName = Needed("coupon_name");
    int count = Needed("count");                 // how many of these coupons the reader gets
    int campaignId = Optional("m_campaign_id");  // the campaign with this reward; 0: none
};

// A challenge that the reader has completed, and its reward.
struct ChallengeClearDto : Json::Record {
    int challengeId = Needed("m_challenge_id");
    std::string name = Needed("name");
    std::string details = Needed("details");
    int addPoint = Needed("add_point");
    int addHeart = Needed("add_heart");
};

// A purchase with the passport account (Tessera), as reported to the attribution service (Adjust).
struct TesseraAdjustDto : Json::Record {
    std::string token = Needed("token", AsText | NotNull);  // the event's token at the attribution service
    std::string price = Needed("price", AsText | NotNull);
    int itemType = Needed("item_type");  // what was bought, a ShopDao::ItemType
};

// An item that the reader bought with the passport account (Tessera).
struct TesseraItemDto : Json::Record {
    std::string itemName = Optional("item_name");
    int count = Optional("count");
};

// The cleared challenges in the last reply that contained any.
namespace ChallengeClearDao {
const std::vector<ChallengeClearDto>& DtoList();
void Reset();  // empties the list; call it when the challenges were announced
}  // namespace ChallengeClearDao
