#include <gmock/gmock.h>

#include "home/screen/data/home_dao.h"
#include "platform/scene/layout.h"
#include "platform/ui/ui.h"
#include "sample/server/belongings.h"
#include "tests/support/story_run.h"
#include "vote/data/vote_home_dao.h"
#include "vote/data/vote_select_number_dao.h"

using testing::SizeIs;

namespace {

class VoteTest : public StoryRun {
protected:
    VoteTest() {
        const Json::Tree home = Result(CommonWebRequest::Api(CairnConfig::API_GET_HOME));
        EditHomeData().homeDataDao(home->at("home"));
        SessionData::Set(SessionDataKey::VOTE_ID, 1);
    }

    void Open(SceneName scene) {
        Go(scene);
        ASSERT_TRUE(Arrives(scene));
    }
    // The server's own count, which the app must agree with.
    int Tickets() {
        const Json::Tree data =
            Result(CommonWebRequest::Api(CairnConfig::API_GET_VOTE_TICKET_NUMBER, {{"vote_id", 1}}));
        return Json::To<int>(data->at("ticket_count"));
    }
    void ChooseInOffice(const char* name) {
        Open(SceneName::VoteOfficeScene);
        ASSERT_TRUE(Sees(name));
        TapText(name);
        ASSERT_TRUE(Sees("総合ランキング"));
    }
    static void TapIn(std::string_view popup, std::string_view button) {
        Wait(1);
        Tap(*Object::Find(fmt::format("{}(Clone)", popup))->Child(button));
    }
    void Send() {
        TapIn("VotePopup", "SendButton");
        ASSERT_TRUE(Sees("必要な投票チケット"));
        TapIn("VoteConfirmPopup", "SendButton");
    }
};

TEST_F(VoteTest, AVoteCountsAndIsThankedFor) {
    Open(SceneName::VoteHomeScene);
    ASSERT_TRUE(Sees("お届けしました"));
    Look("vote_tickets");
    TapText("はい");
    ASSERT_TRUE(Sees("カレに投票する"));
    Wait(2);
    Look("vote_home_first");
    ChooseInOffice("三田村 千景");
    Wait(2);
    Look("vote_popup");
    Send();
    ASSERT_TRUE(Sees("ありがとう"));
    Wait(1);
    Look("vote_thanks");
    EXPECT_EQ(Tickets(), 10);
    EXPECT_EQ(voteHome->totalTicketCount, 10);
    TapText("閉じる");
    Open(SceneName::VoteHomeScene);
    EXPECT_TRUE(Sees("総合1位")) << "ten votes were enough to pass the first one";
    EXPECT_TRUE(Sees("澪、見る目があるね")) << "thanks by name";
    Wait(2);
    Look("vote_home");
}

}  // namespace
