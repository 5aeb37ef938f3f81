/*
 * Sends a link's code to the server and reads the present from the reply. Without data, the caller
 * gets the struct's defaults: result 0 and no page.
 */
#include "account/links/campaign_url_reward_dao.h"

#include "core/json/record.h"
#include "shell/calls/spend.h"

Task<CampaignUrlRewardDao> CampaignUrlRewardDao::Using(std::string code) {
    CampaignUrlRewardDao reward;
    const Payment given =
        co_await CommonWebRequest::Spend(CairnConfig::API_CAMPAIGN_URL_REWARD, {{"url_parameter", code}});
    if (!given.data) co_return reward;
    Json::Reader reply(*given.data, "reward link");
    reply.Nullable("result").Into(reward.result);
    reply.Nullable("webview", Json::Rule::AsText).Into(reward.webviewFileName);
    co_return reward;
}
