// Gets the present that belongs to a link's code:
//
//     const auto reward = co_await CampaignUrlRewardDao::Using(code);
//     if (reward.result != 0 && !reward.webviewFileName.empty()) WebPages::Open(reward.webviewFileName);
#pragma once

#include "platform/scene/task.h"

struct CampaignUrlRewardDao {
    int result = 0;               // 0 if the code gives no present
    std::string webviewFileName;  // web page about the present

    // If the call fails, `result` is 0, and the reader has been told.
    static Task<CampaignUrlRewardDao> Using(std::string code);
};
