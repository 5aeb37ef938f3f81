// The candies that end a character's break, and what they cost.
#pragma once

#include "core/json/field.h"
#include "platform/device/countdown.h"
#include "shell/calls/common_web_request.h"
#include "state/user/my_room_dao.h"

struct CoffeeCheckDto : Json::Record {
    int getItemId = Needed("m_get_item_id");
    int exchangeGetItemId = Needed("m_exchange_get_item_id");
    int exchangeFlag = Needed("exchange_flag");    // 1: they are sold
    int point = Needed("point");                   // for one
    int coffeeCount = Needed("coffee_count");      // that the reader has
    std::string limitTime = Needed("limit_time");  // left of the break, "01:30:00"
    int usableFlag = Needed("usable_flag");        // 1: one may be used now
    Countdown breakLeft;                           // counts limitTime from the answer on

    bool IsForSale() const { return exchangeFlag == 1 && point > 0; }
    bool IsOnBreak() const { return breakLeft.SecondsLeft() > 0; }
    bool IsUsable() const { return usableFlag == 1 && coffeeCount > 0 && IsOnBreak(); }
};

namespace MyRoomCoffeeCheckDao {

// Of the character who lives in the room. None after a failed call: the reader has been told why.
inline Task<std::optional<CoffeeCheckDto>> Using() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_COOFEE_CHECK,
                                                           {{"chara_id", MyRoom().charaId}});
    auto check = data ? Json::To<std::optional<CoffeeCheckDto>>(*data) : std::nullopt;
    if (check) check->breakLeft = Countdown(Dates::ReadDuration(check->limitTime));
    co_return check;
}

}  // namespace MyRoomCoffeeCheckDao
