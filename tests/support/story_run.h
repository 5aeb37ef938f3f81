// A reader before the sample stories: known to the server, with the catalogue at hand, and a name of their
// own. Nothing is left to be explained to them, and they have no coupons that come up on the way.
//
//     class LoadingTest : public StoryRun {};
//     TEST_F(LoadingTest, ...) {
//         Enter({.gstoryId = kStory});
//         ASSERT_TRUE(Arrives(SceneName::PlayScene));
//     }
#pragma once

#include "core/storage/session_data.h"
#include "interfaces/storyflow.h"
#include "sample/server/readers/belongings.h"
#include "shell/calls/common_web_request.h"
#include "shell/texts/message.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

class StoryRun : public ServerScreen {
protected:
    // The first chapter of the first story.
    static constexpr int kTitle = 1, kStory = 101, kChapter = 1011, kScenario = 201011;

    // As from any screen.
    static void Enter(const StoryVisit& visit) { StoryFlow::Begin(visit); }

    StoryRun() : ServerScreen(Stories::Sample) {
        server_->Set("home_renewal", 0);
        server_->Set("presents", 0);  // they would cover the home
        const Sample::User reader = BecomeUser();
        server_->Change(reader.id, [](Sample::User& user) {
            for (const int tutorial : {SelectPay, SelectPayScore, FirstStoryPlay})
                Sample::SetTutorial(user, 0, tutorial, true);
            Sample::Part(user, "coupons") = {{"502", 0}, {"504", 0}};  // for answers, and a ticket
        });
        Result(CommonWebRequest::Api(CairnConfig::API_POST_PROFILE,
                                     {{"first_name", "澪"}, {"last_name", "水野"}}));
        FetchCatalogueAndReader();
        SessionData::Set(SessionDataKey::SCENE_NAME, SceneName::TopScene);
    }

    // Where the server's files are.
    static void SetContents(const std::string& address) {
        MasterDao::CheckConfigData(Json::Object{{"config_data", {{"other", {{"src_domain", address}}}}}});
    }

    // The number of a chapter's script, as long as its text stays the same.
    static std::string Script(int story = kStory, int chapter = kChapter) {
        const Json::Tree reply =
            Result(CommonWebRequest::Api(CairnConfig::API_GET_STORY_SCRIPT_LIST_API, {{"gstory_id", story}}));
        return reply ? Json::TextOf(reply->at("script_list").at(std::to_string(chapter))) : "";
    }

    // Two popups tell it.
    static void ReadThatTheTicketIsOver() {
        for (const char* words : {"が終了しました", "引き続きPirouを"}) {
            ASSERT_TRUE(Sees(words));
            TapText(Message::OK);
        }
    }
};
