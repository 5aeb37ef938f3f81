#include "home/opening/opening.h"

#include "core/storage/session_data.h"
#include "platform/scene/types.h"
#include "shell/calls/event_log.h"
#include "shell/web/web_pages.h"
#include "storydetail/storydetail.h"

using enum SessionDataKey;

namespace {

// After a story, the home opens where the reader had left it.
void ReopenStoryDetail(SessionDataKey flag, SessionDataKey story) {
    if (SessionData::Get<int>(flag) != 1) return;
    SessionData::Set(flag, 0);
    EventLogDao::SetStoryDetailRoute(EventLogConfig::ROUTE_STORY_END);
    StoryDetail::Show(SessionData::Get<int>(story));
}

// The page that the story ended with.
void OpenWebPage() {
    if (SessionData::Get<int>(WEBVIEW_POPUP_FLAG) != 1) return;
    SessionData::Set(WEBVIEW_POPUP_FLAG, 0);
    WebPages::Open(SessionData::Get<std::string>(WEBVIEW_URL));
    SessionData::Delete(WEBVIEW_URL);
}

}  // namespace

Task<> HomeOpening::ReopenWhatWaits() {
    ReopenStoryDetail(STORY_DETAIL_POPUP_FLAG, GSTORY_ID);
    ReopenStoryDetail(STORY_DETAIL_POPUP_FROM_MOVIE_FLAG, MOVIE_GSTORY_ID);
    OpenWebPage();
    co_return;
}

void HomeOpening::CheckSubscriptionUpdate() {}

Task<> HomeOpening::WelcomeReader() { co_return; }

void HomeOpening::ShowOffers() {}

void HomeOpening::CheckCompelMessage() {}

void HomeOpening::UseExchangeHeartInfo(int) {}

static const auto type = ComponentType<HomeOpening>("HomeOpening");
