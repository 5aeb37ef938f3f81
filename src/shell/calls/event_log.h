// Reports to the server how readers find their stories: events, and the route that led to each. Start these
// tasks without waiting for them:
//
//     using namespace EventLogDao;
//     Start(DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, CurrentScreenName(), "ShopPopup"));
#pragma once

#include "platform/scene/task.h"
#include "shell/calls/event_log_config.h"

namespace EventLogDao {

enum class EXCHANGE_TYPE { point = 1, ticket, coupon };  // how the reader pays

// `params`: name=value pairs between bars: "|story=101|".
Task<> DoEventLogAPI(std::string action, std::string screen, std::string popup = {}, std::string button = {},
                     std::string params = {});
Task<> SendExchangeEvent(int itemId, int point, std::string itemName, EXCHANGE_TYPE type);
Task<> SendStoryStartEvent(int titleId, int gstoryId, int scenarioId);
Task<> SendReadingEvent(std::string action, std::string button, int titleId, int gstoryId, int scenarioId);
std::string CurrentScreenName();  // the current screen; during a story, the one to which the reader returns

// Stores how the reader came to a place. Call it before the place opens. `route`: where the reader is now. If
// that is a story's popup or a banner, the route to it is added.
void SetExchageRoute(const std::string& route);
void SetStoryDetailRoute(const std::string& route);
void SetStoryStartRoute(const std::string& route);
// Stores which banner the reader has tapped. `route`: the block that contains the banner.
void SetBannerRoute(const std::string& route, const std::string& imageUrl);

}  // namespace EventLogDao
