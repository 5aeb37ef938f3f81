// The prize wheel, and the prize that the reader has won. The server chooses the prize; the wheel only shows
// it.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "shared/rewards/before_status.h"

// A prize on the wheel.
struct RouletteDto : Json::Record {
    int rouletteItemId = Needed("m_roulette_item_id");
    std::string name = Needed("name");
    int sortNumber = Needed("sort_number");  // not used: the wheel keeps the reply's order
    int bonusType = Needed("bonus_type");    // 1: points, 2: hearts
    int bonusRank = Needed("bonus_rank");    // size of the prize, from 1; selects its picture
};

struct RouletteDao : Json::Record {
    std::vector<RouletteDto> itemList = Nullable("item_list", AllOrNothing);
    int rouletteId = Nullable("m_roulette_id").Or(0);
    int rewardEnableFlag = Nullable("reward_enable_flag").Or(0);  // 1: the wheel can be turned today
    int feverFlag = Nullable("fever_flag").Or(0);                 // 1: the reader gets twice the points
    std::string helpUrl = Nullable("help_url").Or(std::string());

    // Loads the wheel. Returns nothing if the call failed or the reply is invalid; the reader has been told.
    static Task<std::optional<RouletteDao>> Using();
};

struct RouletterResultDao : Json::Record {
    struct Prize : Json::Record {
        std::string name = Needed("name");
        int rank = Optional("bonus_rank");
        int stopPosition = Needed("stop_position");  // where the wheel stops, in 120ths of a turn
        int point = Optional("add_point"), heart = Optional("add_heart");
        CurrencyAmount Gain() const { return {point, heart}; }
    };
    Prize prize = Needed("get_item_info");
    std::optional<BeforeStatusDto> balanceBefore = Nullable("before_status");
    std::string playDate = Nullable("last_play_date").Or(std::string());  // when the wheel was last played

    // Plays the wheel, and returns the prize. Returns nothing if the call failed, or if its reply was lost or
    // invalid. If it was lost, a message has told the reader the prize.
    static Task<std::optional<RouletterResultDao>> Using(int rouletteId);
};
