/*
 * Reports events in the background, some with the route that led the reader there. The setters
 * keep routes in the session data, and the exchange and story start events read them back. A new
 * route can take in ones stored earlier, so the setters must run in the order in which the reader
 * moves: banner, story popup, then story start or exchange.
 */
#include "shell/calls/event_log.h"

#include "core/storage/session_data.h"
#include "platform/enum_names.h"
#include "shell/calls/common_web_request.h"
#include "shell/names/scene_name.h"
#include "shell/resident/non_cancellable.h"
#include "state/user/user_dao.h"

namespace {

using namespace SessionDataKey;

std::string Stored(SessionKey<std::string> key) { return SessionData::Get(key); }

std::string SceneNameAt(SessionKey<SceneName> key) {
    return std::string(EnumName(SessionData::Get<SceneName>(key)));
}

bool IsThroughStoryDetail(std::string_view route) {
    return route == EventLogConfig::ROUTE_STORY_DETAIL_POPUP ||
           route == EventLogConfig::ROUTE_STORY_DETAIL_CHART_LIST ||
           route == EventLogConfig::ROUTE_STORY_DETAIL_SIMPLE_POPUP;
}

// After a banner "&HOME_SCROLL_BANNER&a.png", the detail route "BANNER" is stored as
// "BANNER&HOME_SCROLL_BANNER&a.png". A start from "STORY_DETAIL_POPUP" then puts its own name and
// "&" before that. The banner part isn't added twice, because the stored detail route no longer
// equals "BANNER".
std::string WithWayThere(const std::string& route) {
    std::string result = route, last = route;
    const std::string detail = Stored(EVENT_LOG_STORY_DETAL_ROUTE);
    if (IsThroughStoryDetail(route) && !detail.empty()) {
        result += "&" + detail;
        last = detail;
    }
    if (last == EventLogConfig::ROUTE_BANNER) result += Stored(EVENT_LOG_BANNER_ROUTE);
    return result;
}

// The enum starts at 1, so index 0 is only a filler. A new type needs its name at the index of its
// value.
const char* NameOf(EventLogDao::EXCHANGE_TYPE type) {
    constexpr const char* kNames[] = {"", "point", "ticket", "coupon"};
    return kNames[static_cast<int>(type)];
}

}  // namespace

Task<> EventLogDao::DoEventLogAPI(std::string action, std::string screen, std::string popup,
                                  std::string button, std::string params) {
    Fields fields{{"action", action},
                  {EventLogConfig::SCREEN, screen},
                  {"popup", popup},
                  {"button", button},
                  {"params", params}};
    // Without the wrapper, the report would be cancelled along with the task that waits for it.
    co_await NonCancellable(CommonWebRequest::AsynchronousAPI(CairnConfig::API_EVENT_LOG, std::move(fields)));
}

Task<> EventLogDao::SendExchangeEvent(int itemId, int point, std::string itemName, EXCHANGE_TYPE type) {
    // This isn't a coroutine: screen and route are read at the call itself, so later changes to
    // the session data don't affect the report.
    return DoEventLogAPI(
        EventLogConfig::ACTION_EXCHANGE, CurrentScreenName(), "ExhangePopup", "",
        fmt::format("|item={}|route={}|point={}|name={}|exchange_type={}|user_type={}|", itemId,
                    Stored(EVENT_LOG_EXCHANGE_ROUTE), point, itemName, NameOf(type), User().playerType));
}

Task<> EventLogDao::SendStoryStartEvent(int titleId, int gstoryId, int scenarioId) {
    // During a story, SCENE_NAME holds the scene to which the reader returns, so story events read
    // this key instead.
    return DoEventLogAPI(EventLogConfig::ACTION_STORY_PLAY, SceneNameAt(REAL_NOW_SCENE_NAME), "", "",
                         fmt::format("|title={}|story={}|scenario={}|route={}|", titleId, gstoryId,
                                     scenarioId, Stored(EVENT_LOG_STORY_START_ROUTE)));
}

Task<> EventLogDao::SendReadingEvent(std::string action, std::string button, int titleId, int gstoryId,
                                     int scenarioId) {
    return DoEventLogAPI(std::move(action), SceneNameAt(REAL_NOW_SCENE_NAME), "", std::move(button),
                         fmt::format("|title={}|story={}|scenario={}|", titleId, gstoryId, scenarioId));
}

std::string EventLogDao::CurrentScreenName() { return SceneNameAt(SCENE_NAME); }

void EventLogDao::SetExchageRoute(const std::string& route) {
    SessionData::Set(EVENT_LOG_EXCHANGE_ROUTE, WithWayThere(route));
}

void EventLogDao::SetStoryDetailRoute(const std::string& route) {
    // The old value is read before it is replaced, so going on from "STORY_DETAIL_CHART_LIST"
    // makes the stored route longer each time.
    SessionData::Set(EVENT_LOG_STORY_DETAL_ROUTE, WithWayThere(route));
}

void EventLogDao::SetStoryStartRoute(const std::string& route) {
    SessionData::Set(EVENT_LOG_STORY_START_ROUTE, WithWayThere(route));
}

void EventLogDao::SetBannerRoute(const std::string& route, const std::string& imageUrl) {
    // The leading "&" is needed because WithWayThere appends this text without a separator. If
    // either part is missing, the empty string clears the previous banner.
    const bool isKnown = !route.empty() && !imageUrl.empty();
    SessionData::Set(EVENT_LOG_BANNER_ROUTE, isKnown ? "&" + route + "&" + imageUrl : "");
}
