// The reader opens a first story in different ways, leaves it, and opens a second one from the home screen.
// The second story has no offers, so any popup after it belongs to the first.

#include <gmock/gmock.h>

#include "platform/at_start.h"
#include "shell/popups/popup_panel.h"
#include "tests/support/story_reader.h"

namespace {

using namespace SessionDataKey;

class TwoStoriesTest : public StoryReader {
protected:
    static constexpr int kLastChapter = 201013;

    TwoStoriesTest() {
        AtStart::Run();
        Window::OpenInMemory({800, 450});
        Go(SceneName::HomeScene);
        EXPECT_TRUE(IsHome());
    }

    static bool IsHome() {
        return Arrives(SceneName::HomeScene) &&
               WaitUntil([] { return SessionData::Get(NEXT_SCENE_NAME) == SceneName{}; });
    }

    // Ends the story. The server's reply has all possible offers, or none.
    void End(bool hasOffers) {
        Json::Object reply{{"gstory_type_id", kStory}, {"clear_flag", 1}, {"scenario_play_end_flag", 1}};
        if (hasOffers)
            for (const char* flag : {"rating_popup_flag", "next_popup_flag", "serial_gstory_flag",
                                     "recommend_count", "play_limit_popup_flag"})
                reply[flag] = 1;
        if (hasOffers) reply["next_gstory_type_id"] = "102";
        const std::string answer = boost::json::serialize(Json::Object{{"result", true}, {"data", reply}});
        for (const char* path : {CairnConfig::API_STORY_END, CairnConfig::API_STORY_END_DAILY_FREE})
            server_->SetFault(path, 200, answer);
        ASSERT_TRUE(WaitUntil(IsPlaying));
        const auto* handler = ScriptEngine::StoryHandler::Singleton();
        handler->Engine2Site.OnEndScript(handler->GetConfig());
        ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
    }

    // Makes a ticket expire. The app says so before any offers, and then opens the home screen.
    static void LoseTicket(int number) {
        UsedBeginnerTicketDataDto ticket;
        ticket.ticketUseStatus = kTicketTimeOver;
        ticket.limitTime = fmt::format("2024-05-{:02} 12:00:00", number);
        EditUser().usedBeginnerTicketData = ticket;
    }

    // The names of all popups until the home screen appears, and during the first seconds there.
    static std::vector<std::string> SeenOnTheWayHome() {
        std::vector<std::string> seen;
        const auto note = [&seen] {
            const auto* panel = Object::FindFirst<PopupPanel>();
            for (const Object* popup :
                 panel&&* PopupPanel::popupCount > 0 ? panel->Host().Children() : std::vector<Object*>())
                if (popup->Name().ends_with("(Clone)") && std::ranges::count(seen, popup->Name()) == 0)
                    seen.push_back(popup->Name());
            return !seen.empty() || Scenes::Active() == EnumName(SceneName::HomeScene);
        };
        EXPECT_TRUE(WaitUntil(note));
        for (int i = 0; i < 30; ++i) {
            Wait(0.1f);
            note();
        }
        return seen;
    }
};

TEST_F(TwoStoriesTest, TheSecondStoryEndsWithoutPopupsOfTheFirstStory) {
    const std::pair<const char*, StoryVisit> ways[] = {
        {"from the home", {}},
        {"from the story's popup", {.reopensStory = true}},
        {"from a page",
         {.returnTo = SceneName::HomeScene, .returnPageUrl = CairnConfig::WEBVIEW_NEWS_TOPICS_URL}},
        {"from the character of the day", {.dailyFreeId = 1}}};
    int tickets = 0;
    for (const auto& [name, way] : ways) {
        SCOPED_TRACE(name);
        StoryVisit visit = way;
        visit.gstoryId = kStory;
        visit.scenarioId = kLastChapter;
        Enter(visit);
        ASSERT_TRUE(Arrives(SceneName::PlayScene));
        LoseTicket(++tickets);
        End(true);
        ReadThatTheTicketIsOver();
        ASSERT_TRUE(IsHome());
        EditUser().usedBeginnerTicketData.reset();
        Wait(2);

        Enter({.gstoryId = kSoldWhole, .scenarioId = 202011});
        ASSERT_TRUE(Arrives(SceneName::PlayScene));
        End(false);
        EXPECT_THAT(SeenOnTheWayHome(), testing::IsEmpty());
    }
}

}  // namespace
