/*
 * Waits for the purchase and starts the chapter only if the outcome is Bought; with any other
 * outcome it returns false and starts nothing.
 */
#include "storyflow/panels/unlock.h"

#include "core/storage/session_data.h"
#include "interfaces/storydetail.h"
#include "storyflow/panels/begin_from_panel.h"

using namespace SessionDataKey;

Task<bool> BuyAndBegin(StoryAction what, int gstoryId, int scenarioId) {
    const auto outcome = co_await StoryDetail::RunAction(
        std::move(what),
        {.gstoryId = SessionData::Get<int>(GSTORY_ID), .route = EventLogConfig::ROUTE_STORY_END_POPUP});
    if (outcome != StoryDetail::Outcome::Bought) co_return false;
    BeginFromPanel(gstoryId, scenarioId);
    co_return true;
}
