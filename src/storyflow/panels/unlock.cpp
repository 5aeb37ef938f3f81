#include "storyflow/panels/unlock.h"

#include "core/storage/session_data.h"
#include "shell/calls/event_log.h"
#include "storydetail/unlock_prompts.h"

using enum SessionDataKey;

Task<bool> Unlock(StoryAction what) {
    EventLogDao::SetExchageRoute(EventLogConfig::ROUTE_STORY_END_POPUP);
    SessionData::Set(CLEAR_POPUP_EXCHANGE_FLAG, 1);
    const auto isClosed = std::make_shared<bool>();
    Service<UnlockPrompts>().Open(what, [isClosed] { *isClosed = true; });
    while (!*isClosed) co_await NextFrame{};
    const bool isBought = SessionData::Get<int>(CLEAR_POPUP_EXCHANGE_COMP_FLAG) == 1;
    SessionData::Set(CLEAR_POPUP_EXCHANGE_FLAG, 0);
    SessionData::Set(CLEAR_POPUP_EXCHANGE_COMP_FLAG, 0);
    co_return isBought;
}
