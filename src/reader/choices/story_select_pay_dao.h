// Sends the reader's answer to the server, and pays for it if it costs hearts.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

// The server's reply to the choice of an answer.
struct StorySelectPayDto : Json::Record {
    enum class Status { LackOfPoint = 0, Success = 1, Error = 9 };  // LackOfPoint: too few hearts

    Status pay_result = Optional("exchange_result").Or(Status::Error);
    std::optional<int> score = Nullable("score");    // points that the special ending still needs
    int exchangeHeart = Optional("exchange_heart");  // hearts that the answer needs
    // Whether the shop sells a set of hearts for new readers.
    bool beginnerSetHeartStatusFlag = Optional("beginner_set_heart_status_flag", AsFlag);
};

class PersonalConfig;

namespace StorySelectPayDao {

// `index` counts the answers from 0. `coupon` is the id of the coupon to use, or 0. Returns nullopt if the
// payment failed, after a popup has told the reader why.
Task<std::optional<StorySelectPayDto>> Using(std::shared_ptr<const PersonalConfig> config, int index,
                                             int coupon, bool hasPrice);

}  // namespace StorySelectPayDao
