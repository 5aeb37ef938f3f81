// Tells the server of videos that were watched to their end.
#pragma once

#include "shell/calls/spend.h"

namespace RewardPlayDao {

// False where the server hasn't taken it: then there is no reward.
inline Task<bool> PlayReward(Fields fields) {
    const Payment given =
        co_await CommonWebRequest::Spend(CairnConfig::API_REWARD_PLAY_HISOTRY, std::move(fields));
    co_return given.hasCounted;
}

}  // namespace RewardPlayDao
