// The candies that end a character's break, and their price.
#pragma once

#include "core/json/field.h"
#include "platform/device/countdown.h"
#include "shell/calls/common_web_request.h"
#include "state/user/my_room_dao.h"

// In names, "coffee" means the candies.
struct CoffeeCheckDto : Json::Record {
    int getItemId = Needed("m_get_item_id");                   // item ID of the candies
    int exchangeGetItemId = Needed("m_exchange_get_item_id");  // ID for buying candies with points
    int exchangeFlag = Needed("exchange_flag");                // 1: the reader can buy candies
    int point = Needed("point");                               // price of one candy
    int coffeeCount = Needed("coffee_count");                  // candies that the reader has
    std::string limitTime = Needed("limit_time");              // time left of the break, such as "01:30:00"
    int usableFlag = Needed("usable_flag");                    // 1: a candy can be used now
    Countdown breakLeft;  // counts limitTime down from the moment of the reply

    bool IsForSale() const { return exchangeFlag == 1 && point > 0; }
    bool IsOnBreak() const { return breakLeft.SecondsLeft() > 0; }
    bool IsUsable() const { return usableFlag == 1 && coffeeCount > 0 && IsOnBreak(); }
};

namespace MyRoomCoffeeCheckDao {

// Loads the data for the character who lives in the room. Returns nullopt after a failed call; a popup has
// told the reader why.
inline Task<std::optional<CoffeeCheckDto>> Using() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_COOFEE_CHECK,
                                                           {{"chara_id", MyRoom().charaId}});
    auto check = data ? Json::To<std::optional<CoffeeCheckDto>>(*data) : std::nullopt;
    if (check) check->breakLeft = Countdown(Dates::ParseDuration(check->limitTime));
    co_return check;
}

}  // namespace MyRoomCoffeeCheckDao
