/*
 * Asks the server for the reward that belongs to the code of a link, and returns its result and
 * web page name.
 */
#include "bonuses/campaign_url_reward_dao.h"

#include "core/json/record.h"
#include "shell/calls/common_web_request.h"

Task<CampaignUrlRewardDao> CampaignUrlRewardDao::Using(std::string code) {
    CampaignUrlRewardDao reward;
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_CAMPAIGN_URL_REWARD, {{"url_parameter", code}});
    // Without a reply, the caller gets a reward with its initial values.
    if (!data) co_return reward;
    Json::Reader reply(*data, "reward link");
    reply.Nullable("result").Into(reward.result);
    reply.Nullable("webview", Json::Rule::AsText).Into(reward.webviewFileName);
    co_return reward;
}
