// Tells the server of videos that were watched to their end.
#pragma once

#include "shell/calls/common_web_request.h"

namespace RewardPlayDao {

// False where the server hasn't taken it: then there is no reward.
inline Task<bool> PlayReward(Fields fields) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_REWARD_PLAY_HISOTRY, std::move(fields));
    co_return data != nullptr;
}

}  // namespace RewardPlayDao
