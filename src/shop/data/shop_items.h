// The items that the shop sells, as the server lists them.
#pragma once

#include "core/json/record.h"
#include "platform/device/countdown.h"

// The fields that all items in the shop have.
struct ShopItemDto : Json::Record {
    std::string productId = Needed("product_id", NotNull);  // ID in the device's store
    int price = Needed("price");                            // yen
    std::string token = Optional("token", AsText);          // of the purchase, for the attribution service
    std::string adPrice = Optional("ad_price", AsText);     // reported to the attribution service
};

// The end, picture and text of an offer: a pack that is sold for a limited time only.
struct LimitedItemInfoDto : Json::Record {
    std::string limitedItemTime = Optional("limited_item_time");         // when the offer ends
    std::string limitedNowDateTime = Optional("limited_now_date_time");  // the server's time when it replied
    Countdown timeLeft;                                                  // until the offer ends
    std::string limitedItemImageFileName = Optional("limited_item_image_file_name");  // the offer's picture
    std::string limitedItemCaption = Optional("limited_item_caption");                // text about the offer
};

// A pack of points or hearts. The server sends only the fields for the pack's own currency.
struct PackDto : ShopItemDto {
    int itemId = Needed("m_item_id");                        // ID of the pack
    std::string name = Needed("name", AsText);               // the amount; for sets, a title
    bool isLimitedItem = Needed("is_limited_item", AsFlag);  // sold for a limited time
    std::optional<LimitedItemInfoDto> limitedItemInfo = Nullable("limited_item_info", IfFits);
    bool isLoginBonusSale = Optional("is_login_bonus_sale", AsFlag);  // a set delivered over several days
    std::string webviewPage = Optional("webview_page");  // web page that lists the set's contents
    std::string captionPage = Optional("caption_page");  // lists the set's contents
    int freePoint = Optional("free_point"), freeHeart = Optional("free_heart");  // added to the pack for free
    int salePoint = Optional("sale_point"), saleHeart = Optional("sale_heart");  // added during a sale
    int saleItemLimitCount = Optional("sale_item_limit_count");  // how often the sale still applies
    int bonusItem = Optional("bonus_item");    // number of bonus items, such as voting tickets
    int limitCount = Optional("limit_count");  // how many purchases still include bonus items
    std::string bonusItemFileName = Optional("bonus_item_file_name");  // picture of a bonus item

    // Numbers of points or hearts, depending on what the pack sells.
    int FreeAmount() const { return std::max(0, freePoint + freeHeart); }
    int SaleAmount() const { return salePoint + saleHeart; }
    bool HasSale() const { return saleItemLimitCount > 0 && SaleAmount() > 0; }
    bool HasBonus() const { return limitCount > 0 && bonusItem > 0; }
    bool IsOffer() const {  // true if the pack is sold for a limited time
        return isLimitedItem && limitedItemInfo && !limitedItemInfo->limitedItemTime.empty();
    }
};

// A ticket for some hours of unlimited reading.
struct TicketDto : ShopItemDto {
    std::string name = Needed("name");
    int limitTime = Needed("limit_time");                         // how long the ticket runs
    bool ticketBuyFlag = Needed("ticket_buy_flag");               // true if the reader can buy the ticket now
    std::string unlimitedInfoUrl = Needed("unlimited_info_url");  // web page about the ticket
};

enum class SubscribeItemType { Unknown, OLD, NEW };  // OLD: no bonus. NEW: a bonus that the reader chooses

// A monthly plan that the shop sells.
struct PlanDto : ShopItemDto {
    SubscribeItemType type = Optional("type");
    int itemId = Optional("item_id");  // ID of the plan
};

// The currency of a plan's bonus. Half: points and hearts.
enum class BonusKind { None, Point, Half, Heart };

// A bonus that readers can choose for a plan.
struct PlanBonusDto : Json::Record {
    int itemId = Needed("m_item_id");                   // ID of the plan
    int selectId = Optional("subscription_select_id");  // ID of this bonus, sent when the reader chooses it
    BonusKind type = Optional("type").Or(BonusKind::None);
    // Points that the reader pays for, gets free, and gets in addition.
    int chargePoint = Optional("charge_point");
    int freePoint = Optional("free_point");
    int bonusPoint = Optional("bonus_point");
    // The same amounts in hearts.
    int chargeHeart = Optional("charge_heart");
    int freeHeart = Optional("free_heart");
    int bonusHeart = Optional("bonus_heart");

    int Points() const { return chargePoint + freePoint + bonusPoint; }
    int Hearts() const { return chargeHeart + freeHeart + bonusHeart; }
};

// Numbers of points and hearts.
struct BonusTotalDto : Json::Record {
    int point = Optional("point");
    int heart = Optional("heart");
};

// A plan that the reader has.
struct HeldPlanDto : Json::Record {
    int itemId = Optional("m_item_id");                                  // ID of the plan
    int subscribeType = Optional("subscribe_type");                      // a SubscribeItemType
    std::string endDate = Optional("end_date");                          // when the plan ends or renews
    BonusKind selectType = Optional("select_type").Or(BonusKind::None);  // the chosen bonus
    BonusTotalDto bonusInfo = Optional("bonus_info", OrBlank);           // total received so far
};

// An extra bonus for readers who join a plan before `endTime`.
struct BeginnerItemDto : Json::Record {
    std::string nowDateTime = Needed("now_date_time");  // the server's time when it replied
    std::string limitedItemTime = Needed("subscribe_limited_item_time");
    // What the bonus is worth in yen, for the cheaper and the more expensive custom plan.
    std::string lowAmount = Needed("custom_low_plan_beginner_item_deal_amount", AsText);
    std::string highAmount = Needed("custom_high_plan_beginner_item_deal_amount", AsText);
};
