// Tells the server that the reader has watched a video to its end.
#pragma once

#include "shell/calls/spend.h"

namespace RewardPlayDao {

// Returns false if the server hasn't accepted the report: then there is no reward.
inline Task<bool> PlayReward(Fields fields) {
    const Payment given =
        co_await CommonWebRequest::Spend(CairnConfig::API_REWARD_PLAY_HISOTRY, std::move(fields));
    co_return given.wentThrough;
}

}  // namespace RewardPlayDao
