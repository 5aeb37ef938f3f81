// For tests with the sample stories. The reader is registered and has a name, and the catalogue is loaded.
// The tutorials in stories are over, and the reader has no coupons that a story would offer.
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
    // Ids of a title, its first story, that story's first chapter, and the chapter's scenario. Calls to the
    // server name a chapter by its scenario's id.
    static constexpr int kTitle = 1, kStory = 101, kChapter = 1011, kScenario = 201011;

    static void Enter(const StoryVisit& visit) { StoryFlow::Begin(visit); }

    StoryRun() : ServerScreen(Stories::Sample) {
        server_->Set("home_renewal", 0);
        server_->Set("presents", 0);  // presents would cover the home
        const Sample::User reader = BecomeUser();
        server_->ChangeUser(reader.id, [](Sample::User& user) {
            for (const int tutorial : {SelectPay, SelectPayScore, FirstStoryPlay})
                Sample::SetTutorialSeen(user, 0, tutorial, true);
            // No coupons for answers, and no ticket.
            Sample::StatePart(user, "coupons") = {{"502", 0}, {"504", 0}};
        });
        Result(CommonWebRequest::Api(CairnConfig::API_POST_PROFILE,
                                     {{"first_name", "澪"}, {"last_name", "水野"}}));
        FetchCatalogueAndReader();
        SessionData::Set(SessionDataKey::SCENE_NAME, SceneName::TopScene);
    }

    static void SetContentAddress(const std::string& address) {
        MasterDao::CheckConfigData(Json::Object{{"config_data", {{"other", {{"src_domain", address}}}}}});
    }

    static std::string ScriptId(int story = kStory, int chapter = kChapter) {
        const Json::Tree reply =
            Result(CommonWebRequest::Api(CairnConfig::API_GET_STORY_SCRIPT_LIST_API, {{"gstory_id", story}}));
        return reply ? Json::TextOf(reply->at("script_list").at(std::to_string(chapter))) : "";
    }

    static void ReadThatTheTicketIsOver() {
        for (const char* words : {"が終了しました", "引き続きPirouを"}) {
            ASSERT_TRUE(Sees(words));
            TapText(Message::OK);
        }
    }
};
