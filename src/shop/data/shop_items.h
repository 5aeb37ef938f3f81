// The items that the shop sells, as the server lists them.
#pragma once

#include "core/json/record.h"
#include "platform/device/countdown.h"

// The fields that all items in the shop have.
struct ShopItemDto : Json::Record {
    std::string productId = Needed("product_id", NotNull);  // ID in the device's store
    int price = Needed("price");                            // yen
    std::string eventToken = Optional("token", AsText);  // identifies the event for the attribution service
    std::string eventRevenue = Optional("ad_price", AsText);  // revenue that is reported with the event
};

// The end, picture and text of an offer: a pack that is sold for a limited time only.
struct LimitedOfferDto : Json::Record {
    std::string endTime = Optional("limited_item_time");
    std::string serverTime = Optional("limited_now_date_time");
    Countdown timeLeft;
    std::string imagePath = Optional("limited_item_image_file_name");
    std::string caption = Optional("limited_item_caption");
};

// A pack of points or hearts. The server sends only the fields for the pack's own currency.
struct PackDto : ShopItemDto {
    int itemId = Needed("m_item_id");
    std::string name = Needed("name", AsText);  // the amount, or the title of a set
    bool isLimitedItem = Needed("is_limited_item", AsFlag);
    std::optional<LimitedOfferDto> limitedOffer = Nullable("limited_item_info", IfFits);
    bool isDeliveredDaily = Optional("is_login_bonus_sale", AsFlag);  // a set delivered over several days
    std::string contentsPageUrl = Optional("webview_page");  // web page that lists the set's contents
    std::string contentsText = Optional("caption_page");
    int freePoint = Optional("free_point"), freeHeart = Optional("free_heart");  // added to the pack for free
    int salePoint = Optional("sale_point"), saleHeart = Optional("sale_heart");  // added during a sale
    int salePurchasesLeft = Optional("sale_item_limit_count");  // purchases to which the sale still applies
    int bonusItemCount = Optional("bonus_item");       // number of bonus items, such as voting tickets
    int bonusPurchasesLeft = Optional("limit_count");  // purchases that still include bonus items
    std::string bonusItemImagePath = Optional("bonus_item_file_name");

    // Numbers of points or hearts, depending on what the pack sells.
    int FreeAmount() const { return std::max(0, freePoint + freeHeart); }
    int SaleAmount() const { return salePoint + saleHeart; }
    bool HasSale() const { return salePurchasesLeft > 0 && SaleAmount() > 0; }
    bool HasBonus() const { return bonusPurchasesLeft > 0 && bonusItemCount > 0; }
    bool IsOffer() const { return isLimitedItem && limitedOffer && !limitedOffer->endTime.empty(); }
};

// A ticket for some hours of unlimited reading.
struct TicketDto : ShopItemDto {
    std::string name = Needed("name");
    int hours = Needed("limit_time");
    bool canBeBought = Needed("ticket_buy_flag");
    std::string infoPageUrl = Needed("unlimited_info_url");
};

// OLD: the normal plan, without a bonus. NEW: a custom plan, with a bonus that the reader chooses.
enum class SubscribeItemType { Unknown, OLD, NEW };

// A monthly plan that the shop sells.
struct PlanDto : ShopItemDto {
    SubscribeItemType type = Optional("type");
    int itemId = Optional("item_id");
};

// The currency of a plan's bonus. Half: points and hearts.
enum class BonusKind { None, Point, Half, Heart };

// A bonus that readers can choose for a plan.
struct PlanBonusDto : Json::Record {
    int itemId = Needed("m_item_id");                  // ID of the plan
    int bonusId = Optional("subscription_select_id");  // ID of this bonus, sent when the reader chooses it
    BonusKind type = Optional("type").Or(BonusKind::None);
    // Points that the reader pays for, gets free with them, and gets free as an extra bonus.
    int paidPoints = Optional("charge_point");
    int freePoints = Optional("free_point");
    int extraPoints = Optional("bonus_point");
    int paidHearts = Optional("charge_heart");
    int freeHearts = Optional("free_heart");
    int extraHearts = Optional("bonus_heart");

    int Points() const { return paidPoints + freePoints + extraPoints; }
    int Hearts() const { return paidHearts + freeHearts + extraHearts; }
};

// Points and hearts that the reader has received with a plan.
struct BonusTotalDto : Json::Record {
    int point = Optional("point");
    int heart = Optional("heart");
};

struct HeldPlanDto : Json::Record {
    int itemId = Optional("m_item_id");
    int planType = Optional("subscribe_type");   // kind of plan: a SubscribeItemType
    std::string endDate = Optional("end_date");  // when the plan ends or renews
    BonusKind chosenBonus = Optional("select_type").Or(BonusKind::None);
    BonusTotalDto receivedBonus = Optional("bonus_info", OrBlank);
};

// An extra bonus for readers who join a plan before `endTime`.
struct JoiningBonusDto : Json::Record {
    std::string serverTime = Needed("now_date_time");
    std::string endTime = Needed("subscribe_limited_item_time");
    // Worth of the bonus in yen, for the cheaper and the more expensive custom plan.
    std::string lowPlanYen = Needed("custom_low_plan_beginner_item_deal_amount", AsText);
    std::string highPlanYen = Needed("custom_high_plan_beginner_item_deal_amount", AsText);
};
