#include "storyflow/panels/unlock.h"

#include "core/storage/session_data.h"
#include "doors/storydetail.h"
#include "shell/calls/event_log_config.h"

using namespace SessionDataKey;

Task<bool> Unlock(StoryAction what) {
    SessionData::Set(CLEAR_POPUP_EXCHANGE_FLAG, 1);
    co_await StoryDetail::Follow(std::move(what), {.gstoryId = SessionData::Get<int>(GSTORY_ID),
                                                   .route = EventLogConfig::ROUTE_STORY_END_POPUP});
    const bool isBought = SessionData::Get<int>(CLEAR_POPUP_EXCHANGE_COMP_FLAG) == 1;
    SessionData::Set(CLEAR_POPUP_EXCHANGE_FLAG, 0);
    SessionData::Set(CLEAR_POPUP_EXCHANGE_COMP_FLAG, 0);
    co_return isBought;
}
