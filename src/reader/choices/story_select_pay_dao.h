// Buys an answer that costs hearts.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct StorySelectPayDto : Json::Record {
    enum class Status { LackOfPoint = 0, Success = 1, Error = 9 };

    Status pay_result = Optional("exchange_result").Or(Status::Error);
    std::optional<int> score = Nullable("score");    // points of love that the special ending still needs
    int exchangeHeart = Optional("exchange_heart");  // hearts that the answer needs
    bool beginnerSetHeartStatusFlag = Optional("beginner_set_heart_status_flag", AsFlag);
};

class PersonalConfig;

namespace StorySelectPayDao {

// The answer of the current question, counted from 0, and the coupon to use, or 0. Nothing where it hasn't
// been paid: the reader has been told why.
Task<std::optional<StorySelectPayDto>> Using(std::shared_ptr<const PersonalConfig> config, int index,
                                             int coupon, bool hasPrice);

}  // namespace StorySelectPayDao
