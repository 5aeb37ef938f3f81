#include "dailyfree/data/daily_free_dao.h"

#include "core/json/field.h"
#include "platform/log.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"

namespace {

// True if the reply is complete: it has a character with a story, or says that the reader owns all stories.
bool IsWhole(const DailyFreeDao& detail) {
    return detail.checkResult == DailyFreeDao::NOTHING_LEFT || (detail.dailyFreeInfo && detail.gStoryinfo);
}

}  // namespace

Task<std::optional<DailyFreeDao>> DailyFreeDao::Using(int dailyFreeId) {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_DAILY_FREE_DETAIL,
                                                           {{"m_daily_free_id", dailyFreeId}});
    if (!data) co_return std::nullopt;
    auto detail = Json::To<std::optional<DailyFreeDao>>(*data);
    if (detail && IsWhole(*detail)) co_return detail;
    Log::Error("the character of the day {} can't be read", dailyFreeId);
    co_await CommonSceneManager::ErrorScene();
    co_await Seconds{1};
    co_return std::nullopt;
}
