/*
 * Checks the two forms in which readers enter their names: the small one that opens in a story,
 * and the full profile with nickname and birthday. The tests fill in the fields, press OK, and
 * then compare the message, the call to the server and the user record. The record may change only
 * after the server has accepted the profile, which the tests with invalid input or a failed call
 * rely on.
 */
#include <gmock/gmock.h>

#include "account/profile/name_input_popup.h"
#include "account/profile/profile_popup.h"
#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/popups/prefab_paths.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

namespace {

class ProfileTest : public ServerScreen {
protected:
    ProfileTest() { BecomeUser(); }

    // Returns the popup's component, so that the tests can reach its input fields directly. The
    // wait lets the popup finish opening before it is used.
    template <class Popup>
    Popup* Open(const char* path) {
        Object* popup = CommonPopupManager::ShowPopup(path);
        Wait(0.7f);
        return popup->Get<Popup>();
    }
    // Waits up to five seconds for the first profile call and returns the latest one, or null if
    // none came. The pointer leads into calls_, which the next use of this method replaces, so
    // earlier pointers are no longer valid after that.
    const Sample::ReceivedCall* Sent() {
        WaitUntil([this] { return !server_->Calls(CairnConfig::API_POST_PROFILE).empty(); }, 5);
        calls_ = server_->Calls(CairnConfig::API_POST_PROFILE);
        return calls_.empty() ? nullptr : &calls_.back();
    }

    std::vector<Sample::ReceivedCall> calls_;
};

// The popup opens in a story's scene, which has landscape format.
class NameInputTest : public ProfileTest {
protected:
    NameInputTest() {
        Window::OpenInMemory({800, 450});
        Root()->Get<UIRoot>()->SetDesignSize({800, 450});
    }
};

TEST_F(NameInputTest, SavesOnlyValidNames) {
    auto* popup = Open<NameInputPopup>(CairnConfig::POPUP_NAME_INPUT);
    Tap("ButtonOk");
    EXPECT_TRUE(Sees("入力された名前に")) << "an empty name is rejected";
    TapText("はい");
    Wait(1.5f);
    // The field called firstNameInput holds the family name, which is sent as last_name, and
    // lastNameInput holds the given name. The order follows the Japanese way of writing names.
    Type(popup->firstNameInput->Host(), "佐藤");
    Type(popup->lastNameInput->Host(), "み さ");
    Tap("ButtonOk");
    EXPECT_TRUE(Sees("入力された名前に")) << "a name with a space is rejected";
    Tap("CenterButton");
    Wait(1.5f);
    // SetText replaces the rejected text, while typing would add to it.
    popup->lastNameInput->SetText("美咲");
    Tap("ButtonOk");
    const auto* call = Sent();
    ASSERT_TRUE(call);
    EXPECT_EQ(call->fields.at("last_name"), "佐藤");
    EXPECT_EQ(call->fields.at("first_name"), "美咲");
    EXPECT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }));
    EXPECT_EQ(User().FullName(), "佐藤 美咲");
    // Asks again after the popup has closed, to see that no later call has sent another name.
    EXPECT_EQ(Sent()->fields.at("first_name"), "美咲");
}

TEST_F(NameInputTest, IfSavingTheNameFailsTheReaderCanTryAgain) {
    server_->SetFault(CairnConfig::API_POST_PROFILE, Sample::Fault::EmptyReply);
    auto* popup = Open<NameInputPopup>(CairnConfig::POPUP_NAME_INPUT);
    Tap("ButtonSample");
    // The button fills in a sample name. It is read back from the field, so the test doesn't
    // depend on which name it is.
    const std::string name = popup->lastNameInput->Text();
    EXPECT_NE(name, "");
    Tap("ButtonOk");
    ASSERT_TRUE(Sent());
    ASSERT_TRUE(Sees("リトライ"));
    // Closes the error popup. The form below stays open with its text, so OK can be tapped again.
    CommonPopupManager::ClosePopup();
    Wait(1.5f);
    // The failed call must leave the user record as it was.
    EXPECT_EQ(User().firstName, "");
    server_->ClearFault(CairnConfig::API_POST_PROFILE);
    Tap("ButtonOk");
    EXPECT_TRUE(WaitUntil([&] { return User().firstName == name; }));
}

TEST_F(NameInputTest, AfterAChatIsCancelledTheNextStoryDoesNotOpenAsAChat) {
    // The flag is set when a chat is opened. If closing the form left it behind, the next story
    // would be taken for a chat.
    SessionData::Set(SessionDataKey::CHAT_STORY_FLAG, true);
    Open<NameInputPopup>(CairnConfig::POPUP_NAME_INPUT)->OnCloseButton();
    EXPECT_FALSE(SessionData::Get<bool>(SessionDataKey::CHAT_STORY_FLAG));
}

TEST_F(ProfileTest, SaysWhichFieldIsInvalid) {
    // Birthdays are stored as one number, year, month and day in a row, so 20010203 fills the
    // month field with "02".
    EditUser().birthDay = 20010203;
    auto* popup = Open<ProfilePopup>("Prefabs/Popup/ProfilePopup");
    EXPECT_EQ(popup->birthday->monthInput->Text(), "02");
    // Each row but the last breaks one rule: an empty nickname, a hyphen in it, a space in the
    // given name, a wide Japanese space in the family name, a year before 1900, and 29 February in
    // 2001, which wasn't a leap year. The last row has the earliest year allowed and is saved.
    const struct {
        const char *nickName, *familyName, *givenName, *year, *month, *day, *message;
    } cases[] = {
        {"", "佐藤", "美咲", "2001", "2", "3", "入力されたニックネームに\n不備があります。"},
        {"み-ちゃん", "佐藤", "美咲", "2001", "2", "3", "入力されたニックネームに\n不備があります。"},
        {"みさきちゃん", "佐藤", "美 咲", "2001", "2", "3", "入力された名前に\n不備があります。"},
        {"みさきちゃん", "佐\u3000藤", "美咲", "2001", "2", "3", "入力された名字に\n不備があります。"},
        {"みさきちゃん", "佐藤", "美咲", "1899", "2", "3", "入力された誕生日に\n不備があります。"},
        {"みさきちゃん", "佐藤", "美咲", "2001", "2", "29", "入力された誕生日に\n不備があります。"},
        {"みさきちゃん", "佐藤", "美咲", "1900", "2", "3", "登録完了"},
    };
    for (const auto& [nickName, familyName, givenName, year, month, day, message] : cases) {
        popup->nickNameInput->SetText(nickName);
        popup->firstNameInput->SetText(familyName);
        popup->lastNameInput->SetText(givenName);
        popup->birthday->yearInput->SetText(year);
        popup->birthday->monthInput->SetText(month);
        popup->birthday->dayInput->SetText(day);
        // Still empty before each press, which proves that no earlier row was saved.
        EXPECT_EQ(User().nickName, "");
        popup->OnPressOkButton();
        // Two popups are open when the message has appeared: the profile and the message above it.
        ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 2; })) << message;
        EXPECT_EQ(Popup("MessageSmallPopup")->Child("Label")->Get<Label>()->Text(),
                  CairnConfig::LABEL_COLOR_NAVY + std::string(message));
        // Closes only the message, so the next row is entered into the same form.
        CommonPopupManager::ClosePopup();
        Wait(1.5f);
    }
    // 1900, 2 and 3 become 19000203: month and day are filled up to two digits.
    EXPECT_EQ(Json::TextOf(Sent()->fields.at("birthday")), "19000203");
    EXPECT_EQ(User().birthDay, 19000203);
    EXPECT_EQ(User().FullName(), "佐藤 美咲");
}

// The name may come from the other profile form, which allows more characters.
TEST_F(ProfileTest, AnOverlongNicknameIsAcceptedUntilItIsEdited) {
    // The hyphen alone would make this nickname invalid if it were typed into the form, as the
    // test above shows.
    EditUser().nickName = "月夜の-読書家さん";
    EditUser().lastName = "勅使河原宮";
    EditUser().firstName = "美咲";
    EditUser().birthDay = 20010203;
    auto* popup = Open<ProfilePopup>("Prefabs/Popup/ProfilePopup");
    popup->OnPressOkButton();
    const auto* call = Sent();
    ASSERT_TRUE(call);
    EXPECT_EQ(call->fields.at("nickname"), "月夜の-読書家さん");
    ASSERT_TRUE(Sees("登録完了"));
    CommonPopupManager::ClosePopup();
    Wait(1.5f);
    // Deletes one character. The text gets shorter but still has its hyphen, and since it has now
    // been edited, it is checked and rejected.
    popup->nickNameInput->Focus();
    Keyboard::Press(Key::Backspace);
    Wait(0.1f);
    popup->OnPressOkButton();
    EXPECT_TRUE(Sees("入力されたニックネームに"));
}

}  // namespace
