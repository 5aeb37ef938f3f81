#include "storyflow/panels/unlock.h"

#include "core/storage/session_data.h"
#include "doors/story_end.h"
#include "doors/storydetail.h"
#include "storyflow/panels/read_on.h"

using namespace SessionDataKey;

Task<bool> Unlock(StoryAction what, int gstoryId, int scenarioId) {
    const auto kind = co_await StoryDetail::KindOf(gstoryId, StoryFlow::Ended().nextChapterId);
    if (auto* video = std::get_if<StoryTap::WatchVideo>(&what)) video->chapterStoryType = kind;
    const auto outcome = co_await StoryDetail::Follow(
        std::move(what),
        {.gstoryId = SessionData::Get<int>(GSTORY_ID), .route = EventLogConfig::ROUTE_STORY_END_POPUP});
    if (outcome != StoryDetail::Outcome::Bought) co_return false;
    ReadOn(gstoryId, scenarioId, kind);
    co_return true;
}
