/*
 * Opens the popups about the terms of use and follows the reader's choice into the phone's
 * storage. Refusing must leave no accepted version behind, and revoking an earlier consent must
 * delete the account, the settings and the data folder. One test replaces the server's text with a
 * long one to check how it is split into labels and scrolled.
 */
#include "account/terms/policy_popup.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/files/preferences.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/texts/message.h"
#include "tests/support/server_screen.h"

namespace {

using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::KEY;

class TermsTest : public ServerScreen {
protected:
    // Two steps are needed: the manager creates the popup, then its PolicyPopup is told which text
    // to request and which title to show.
    static Object* Open(const char* path) {
        Object* popup = CommonPopupManager::ShowPopup(path);
        popup->Get<PolicyPopup>()->ShowPopup(CairnConfig::API_GET_POLICY, Message::TitlePolicyAgree);
        return popup;
    }
};

TEST_F(TermsTest, LinksOpenTheTermsFromTheServer) {
    BecomeUser();
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_POLICY_AGREE);
    ASSERT_TRUE(Sees(Message::TitlePolicy));
    Tap("ButtonPolicy");
    ASSERT_TRUE(Sees("見本の物語"));
    TapText(Message::Close);
    TapText("同意しない");
    ASSERT_TRUE(Sees("ゲームを開始できません"));
    EXPECT_EQ(GetData(PrefsDataKey::POLICY_VERSION), "");
}

TEST_F(TermsTest, ALongTextScrolls) {
    BecomeUser();
    std::string text = "1";
    // The doubled backslash puts the two characters \n into the JSON, which the parser turns into
    // a line break. The 45 lines fill four labels of ten and a fifth of five.
    for (int line = 2; line <= 45; ++line) text += fmt::format("\\n{}", line);
    server_->SetFault(CairnConfig::API_GET_POLICY, 200,
                      fmt::format(R"({{"result": true, "data": {{"policy_text": "{}"}}}})", text));
    const Object* panel = Open(CairnConfig::POPUP_POLICY)->Child("Panel");
    ASSERT_TRUE(WaitUntil([panel] { return panel->All<Label>().size() == 5; })) << "each label has ten lines";
    float top = panel->All<Label>().front()->Host().Position().y;
    for (const Label* part : panel->All<Label>()) {
        // Each label must start exactly where the one above ends; y falls towards the bottom.
        EXPECT_EQ(part->Host().Position().y, top);
        top -= part->Size().y;
    }
    Wait(0.5f);
    Drag({240, 300}, {0, 200}, 10);
    Wait(1);
    EXPECT_GT(panel->Get<ScrollView>()->Offset(), 100);
}

TEST_F(TermsTest, RevokingConsentDeletesTheReadersData) {
    BecomeUser();
    Tacet::TcPermanentData::SetData(PrefsDataKey::POLICY_VERSION, "1");
    Preferences::Set("BGM", 0.5f);
    // Without this check, the folder's absence at the end would prove nothing.
    ASSERT_TRUE(std::filesystem::exists(Folder() / "Data"));

    Open(CairnConfig::POPUP_POLICY_DISAGREE);
    ASSERT_TRUE(Sees("見本の物語"));
    TapText(Message::Disagree);
    ASSERT_TRUE(Sees("Do you still wish"));
    TapText(Message::Yes);
    ASSERT_TRUE(Arrives(SceneName::SceneConnectScene));
    EXPECT_FALSE(Tacet::TcPermanentData::HasKey(KEY::UID));
    EXPECT_EQ(GetData(PrefsDataKey::POLICY_VERSION), "");
    EXPECT_FALSE(Preferences::Has("BGM"));
    EXPECT_FALSE(std::filesystem::exists(Folder() / "Data"));
}

}  // namespace
