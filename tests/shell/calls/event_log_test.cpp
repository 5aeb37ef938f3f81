/*
 * Checks the events that the app reports to the server. Setters of EventLogDao store in the
 * session how the reader got to a story or a purchase, and later events join these routes into
 * their parameters. The routes build on each other, so the order of the calls within a test
 * matters.
 */
#include "shell/calls/event_log.h"

#include "core/json/json.h"
#include "core/net/api_paths.h"
#include "core/storage/session_data.h"
#include "shell/names/scene_name.h"
#include "tests/support/server_run.h"

namespace {

class EventLogTest : public ServerRun {
protected:
    // Returns what the server gets for an event, in one line.
    std::string Report(Task<> event) {
        // The event must be over before LastCall, or an earlier event could be read instead.
        Finish(std::move(event));
        std::string line;
        const Json::Object sent = LastCall(CairnConfig::API_EVENT_LOG);
        for (const char* field : {"action", "screen", "popup", "button", "params"})
            line += Json::TextOf(sent.at(field)) + " ";
        return line;
    }
};

TEST_F(EventLogTest, RecordsWhichScreensAndBannerLedToAStory) {
    const auto start = [](const char* route) {
        EventLogDao::SetStoryStartRoute(route);
        return SessionData::Get<std::string>(SessionDataKey::EVENT_LOG_STORY_START_ROUTE);
    };
    EXPECT_EQ(start("STORY_DETAIL_POPUP"), "STORY_DETAIL_POPUP");
    EventLogDao::SetStoryDetailRoute("NEW_TAB_STORY");
    // Only some routes take on what was stored before: HOME_RECOMMEND stays as it is, while
    // STORY_DETAIL_POPUP gains the screen behind it.
    EXPECT_EQ(start("HOME_RECOMMEND"), "HOME_RECOMMEND");
    EXPECT_EQ(start("STORY_DETAIL_POPUP"), "STORY_DETAIL_POPUP&NEW_TAB_STORY");

    EventLogDao::SetBannerRoute("HOME_SCROLL_BANNER", "");
    EXPECT_EQ(start("BANNER"), "BANNER") << "without a picture, the route must not name the banner";
    EventLogDao::SetBannerRoute("HOME_SCROLL_BANNER", "rain.png");
    EXPECT_EQ(start("BANNER"), "BANNER&HOME_SCROLL_BANNER&rain.png");
    EventLogDao::SetStoryDetailRoute("BANNER");
    // The banner route was joined when the detail route was set, so the whole chain appears:
    // popup, banner, place and picture.
    EXPECT_EQ(start("STORY_DETAIL_POPUP"), "STORY_DETAIL_POPUP&BANNER&HOME_SCROLL_BANNER&rain.png");
}

// A tap may open another scene before the report is sent.
TEST_F(EventLogTest, TheServerReceivesAnEventEvenIfItsScreenHasClosed) {
    Object& screen = *Object::Create("Screen");
    screen.Add<Component>()->Start(EventLogDao::DoEventLogAPI("banner_tap", "HomeScene", "", "banner"));
    screen.DestroyNow();
    EXPECT_TRUE(WaitUntil([this] { return !server_->Calls(CairnConfig::API_EVENT_LOG).empty(); }));
}

TEST_F(EventLogTest, TellsTheServerWhichScreenLedToAPurchase) {
    SessionData::Set(SessionDataKey::SCENE_NAME, SceneName::HomeScene);
    // The two scenes differ on purpose: a purchase is reported with SCENE_NAME, a story start with
    // REAL_NOW_SCENE_NAME.
    SessionData::Set(SessionDataKey::REAL_NOW_SCENE_NAME, SceneName::PlayScene);
    EventLogDao::SetExchageRoute("SEE_MORE_POPUP");
    EXPECT_EQ(Report(EventLogDao::SendExchangeEvent(12, 300, "続き", EventLogDao::EXCHANGE_TYPE::coupon)),
              "exchange HomeScene ExhangePopup  "
              "|item=12|route=SEE_MORE_POPUP|point=300|name=続き|exchange_type=coupon|user_type=1| ");
    EXPECT_EQ(Report(EventLogDao::SendStoryStartEvent(3, 101, 7)),
              "story_play PlayScene   |title=3|story=101|scenario=7|route=| ");
}

}  // namespace
