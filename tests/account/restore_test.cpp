/*
 * Plays through the account restore screen against a test server whose replies are fixed
 * beforehand. The fixture registers a reader, fixes the reply with the account's names and only
 * then loads the scene, so each test starts on a loaded screen. From there a test taps buttons by
 * their text or name and checks the texts shown, the calls that reached the server and the
 * reader's ID on the phone.
 */
#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/scenes.h"
#include "state/user/user_dao.h"
#include "tests/support/browser.h"
#include "tests/support/server_screen.h"

namespace {

using Tacet::TcPermanentData::KEY;

class RestoreTest : public ServerScreen {
protected:
    RestoreTest() {
        BecomeUser();
        server_->SetFault(
            CairnConfig::API_GET_USER_RESTORE_INFO, 200,
            R"({"result": true, "data": {"nickname": "みお", "last_name": "早瀬", "first_name": "澪"}})");
        Scenes::Load("UserRestoreScene");
        Wait(1);
    }
    // Call this before the tap that sends the restore request. The outer "result" stays true, so
    // only restore_result tells success from failure: Answer(0) sends {"result": true, "data":
    // {"restore_result": 0}}.
    void Answer(int result) {
        server_->SetFault(CairnConfig::API_USER_RESTORE, 200,
                          fmt::format(R"({{"result": true, "data": {{"restore_result": {}}}}})", result));
    }
};

TEST_F(RestoreTest, RestoresTheAccountAfterConfirmation) {
    Answer(1);
    ASSERT_TRUE(Sees("無効になりました"));
    TapText("データ復旧する");
    ASSERT_TRUE(Sees("早瀬"));
    TapText("いいえ");
    ASSERT_TRUE(Sees("無効になりました"));
    TapText("データ復旧する");
    ASSERT_TRUE(Sees("復旧しますか"));
    TapText("はい");
    ASSERT_TRUE(Sees("復旧しました"));
    // The confirmation was opened twice, but the names were requested once.
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_USER_RESTORE_INFO), 1u);
    EXPECT_EQ(server_->Calls(CairnConfig::API_USER_RESTORE).at(0).fields.at("restore_type"), 1);
}

TEST_F(RestoreTest, AConfirmationThatIsClosingIgnoresTaps) {
    TapText("データ復旧する");
    ASSERT_TRUE(Sees("復旧しますか"));
    Tap("NoButton");
    // No time passes between the two taps, so this one meets a popup that "NoButton" is already
    // closing.
    Tap("YesButton");
    Wait(1);
    EXPECT_TRUE(Sees("無効になりました", 0));
    EXPECT_TRUE(server_->Calls(CairnConfig::API_USER_RESTORE).empty());
}

TEST_F(RestoreTest, AFailedRestoreLeadsToTheSupportPage) {
    Browser::Install();
    Answer(0);
    TapText("データ復旧する");
    ASSERT_TRUE(Sees("復旧しますか"));
    TapText("はい");
    ASSERT_TRUE(Sees("アカウント復元に失敗しました"));
    TapText("はい");
    Tick(2);
    const std::string opened = Browser::pages->back();
    EXPECT_TRUE(opened.ends_with("d=" + ReaderId())) << opened;
}

TEST_F(RestoreTest, DecliningToRestoreAnotherAccountKeepsTheCurrentAccount) {
    const std::string own = ReaderId();
    // The session now names an account other than the phone's own. This must precede the second
    // load of the scene.
    SessionData::Set(SessionDataKey::PRIVATE_CODE, "another");
    Scenes::Load("UserRestoreScene");
    Tick();  // the scene before it has the same texts
    TapText("データ復旧しない");
    EXPECT_TRUE(Arrives(SceneName::TopScene)) << "no confirmation is needed";
    EXPECT_EQ(ReaderId(), own);
}

TEST_F(RestoreTest, AnUnknownAccountCannotBeRestored) {
    // Only the stored ID changes, and no reply is fixed, so the server itself has to reject the
    // ID.
    Tacet::Core::TcPermanentDataCore::SetData(KEY::UID, "1Stranger");
    TapText("データ復旧する");
    ASSERT_TRUE(Sees("復旧しますか"));
    TapText("はい");
    EXPECT_TRUE(Sees("アカウント復元に失敗しました"));
}

TEST_F(RestoreTest, StartingOverClearsTheOldReadersData) {
    EditUser().purchaseGstoryList.Add(5);
    TapText("データ復旧しない");
    ASSERT_TRUE(Sees("新しくはじめますか"));
    // Opening the question deletes nothing yet; the ID goes only after the second tap.
    EXPECT_NE(ReaderId(), "");
    TapText("はい");
    Tick();
    EXPECT_EQ(ReaderId(), "");
    EXPECT_FALSE(User().isPurchase()) << "the old reader's purchases are deleted";
    EXPECT_TRUE(Arrives(SceneName::TopScene));
}

}  // namespace
