// Tells the server how readers find their stories: events, and the route that led to each. Nobody waits for
// these reports:
//
//     using namespace EventLogDao;
//     Start(DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, Screen(), "ShopPopup"));
#pragma once

#include "platform/scene/task.h"
#include "shell/calls/event_log_config.h"

namespace EventLogDao {

enum class EXCHANGE_TYPE { point = 1, ticket, coupon };

// `params` are pairs between bars: "|story=101|".
Task<> DoEventLogAPI(std::string action, std::string screen, std::string popup = {}, std::string button = {},
                     std::string params = {});
Task<> SendExchangeEvent(int itemId, int point, std::string itemName, EXCHANGE_TYPE type);
Task<> SendStoryStartEvent(int titleId, int gstoryId, int scenarioId);
// Of a chapter that is being read.
Task<> SendReadingEvent(std::string action, std::string button, int titleId, int gstoryId, int scenarioId);
std::string Screen();  // the name of the one that the reader is on

// From where the reader is about to go to a purchase, to a story's popup or into a chapter. A route through
// the popup or a banner takes with it how they came there.
void SetExchageRoute(const std::string& route);
void SetStoryDetailRoute(const std::string& route);
void SetStoryStartRoute(const std::string& route);
void SetBannerRoute(const std::string& route, const std::string& imageUrl);

}  // namespace EventLogDao
