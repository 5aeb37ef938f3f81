// A link into the app can bring a present: the server hands it over for the link's code.
//
//     const auto reward = co_await CampaignUrlRewardDao::Using(code);
//     if (reward.result != 0 && !reward.webviewFileName.empty()) WebPages::Open(reward.webviewFileName);
#pragma once

#include "platform/scene/task.h"

struct CampaignUrlRewardDao {
    int result = 0;               // 0: there was none
    std::string webviewFileName;  // a page about it

    // Where the server hasn't answered, there is none: the reader has been told.
    static Task<CampaignUrlRewardDao> Using(std::string code);
};
