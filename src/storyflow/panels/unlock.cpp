#include "storyflow/panels/unlock.h"

#include "core/storage/session_data.h"
#include "doors/storydetail.h"
#include "shell/calls/event_log_config.h"

using namespace SessionDataKey;

Task<bool> Unlock(StoryAction what) {
    const auto outcome = co_await StoryDetail::Follow(
        std::move(what),
        {.gstoryId = SessionData::Get<int>(GSTORY_ID), .route = EventLogConfig::ROUTE_STORY_END_POPUP});
    co_return outcome == StoryDetail::Outcome::Bought;
}
