#include "storyflow/panels/unlock.h"

#include "core/storage/session_data.h"
#include "doors/storydetail.h"
#include "shell/calls/event_log.h"
#include "shell/popups/closing.h"

using namespace SessionDataKey;

Task<bool> Unlock(StoryAction what) {
    EventLogDao::SetExchageRoute(EventLogConfig::ROUTE_STORY_END_POPUP);
    SessionData::Set(CLEAR_POPUP_EXCHANGE_FLAG, 1);
    const Closing closing;
    StoryDetail::ShowOffer(what, closing.Note());
    co_await closing.Wait();
    const bool isBought = SessionData::Get<int>(CLEAR_POPUP_EXCHANGE_COMP_FLAG) == 1;
    SessionData::Set(CLEAR_POPUP_EXCHANGE_FLAG, 0);
    SessionData::Set(CLEAR_POPUP_EXCHANGE_COMP_FLAG, 0);
    co_return isBought;
}
