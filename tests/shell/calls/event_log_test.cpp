#include "shell/calls/event_log.h"

#include "core/storage/session_data.h"
#include "tests/support/run.h"

namespace {

class EventLogTest : public Run {};

TEST_F(EventLogTest, RoutesTellHowTheReaderCameThere) {
    const auto start = [](const char* route) {
        EventLogDao::SetStoryStartRoute(route);
        return SessionData::Get<std::string>(SessionDataKey::EVENT_LOG_STORY_START_ROUTE);
    };
    EXPECT_EQ(start("STORY_DETAIL_POPUP"), "STORY_DETAIL_POPUP");
    EventLogDao::SetStoryDetailRoute("NEW_TAB_STORY");
    EXPECT_EQ(start("HOME_RECOMMEND"), "HOME_RECOMMEND");
    EXPECT_EQ(start("STORY_DETAIL_POPUP"), "STORY_DETAIL_POPUP&NEW_TAB_STORY");

    EventLogDao::SetBannerRoute("HOME_SCROLL_BANNER");
    EXPECT_EQ(start("BANNER"), "BANNER") << "without a picture the banner is unknown";
    EventLogDao::SetBannerImageUrl("rain.png");
    EXPECT_EQ(start("BANNER"), "BANNER&HOME_SCROLL_BANNER&rain.png");
    EventLogDao::SetStoryDetailRoute("BANNER");
    EXPECT_EQ(start("STORY_DETAIL_POPUP"), "STORY_DETAIL_POPUP&BANNER&HOME_SCROLL_BANNER&rain.png");
}

}  // namespace
