#include "account/profile/profile_popup.h"

#include "core/net/cairn_config.h"
#include "doors/account.h"
#include "platform/scene/types.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

namespace {

constexpr int MAX_CHAR_CAPITAL = 6, kLongestNameTyped = 5;

// A name that was given elsewhere may be longer than what can be typed here.
void Show(InputField& input, const std::string& text, int longestTyped) {
    input.SetText(text);
    input.SetLimit(longestTyped);
}

// What the reader hasn't changed stays good.
bool IsName(const InputField& input, const std::string& known) {
    const std::string& text = input.Text();
    return (!text.empty() && text == known) || NameCheck::checkName(text, MAX_CHAR_CAPITAL);
}

void Refuse(const char* message) { CommonPopupManager::ShowSmallPopupMessage(message); }

}  // namespace

void ProfilePopup::OnCreate() {
    Show(*nickNameInput, User().nickName, MAX_CHAR_CAPITAL);
    Show(*firstNameInput, User().lastName, kLongestNameTyped);
    Show(*lastNameInput, User().firstName, kLongestNameTyped);
    birthday->SetBirthday(User().birthDay);
}

void ProfilePopup::OnPressOkButton() {
    if (!IsName(*nickNameInput, User().nickName)) return Refuse(Message::NickNameInputError);
    if (!IsName(*lastNameInput, User().firstName)) return Refuse(Message::NameInputError);
    if (!IsName(*firstNameInput, User().lastName)) return Refuse(Message::FirstNameInputError);
    const std::optional<int> birthDay = birthday->Birthday();
    if (!birthDay) return Refuse(Message::BirthDayInputError);
    StartOnce(Register({nickNameInput->Text(), firstNameInput->Text(), lastNameInput->Text(), *birthDay}));
}

Task<> ProfilePopup::Register(Profile profile) {
    buttonOk->SetEnabled(false);
    const Json::Tree reply =
        co_await CommonWebRequest::Api(CairnConfig::API_POST_PROFILE, {{"nickname", profile.nickName},
                                                                       {"first_name", profile.givenName},
                                                                       {"last_name", profile.familyName},
                                                                       {"birthday", profile.birthDay}});
    buttonOk->SetEnabled(true);
    if (!reply) co_return;  // the reader has been told why, and can try again
    EditUser().nickName = profile.nickName;
    EditUser().lastName = profile.familyName;
    EditUser().firstName = profile.givenName;
    EditUser().birthDay = profile.birthDay;
    CommonPopupManager::ShowSmallPopupMessage(Message::NamePostComp);
}

static const auto type = ComponentType<ProfilePopup>("ProfilePopup")
                             .Field("nickNameInput", &ProfilePopup::nickNameInput)
                             .Field("firstNameInput", &ProfilePopup::firstNameInput)
                             .Field("lastNameInput", &ProfilePopup::lastNameInput)
                             .Field("birthday", &ProfilePopup::birthday)
                             .Field("buttonOk", &ProfilePopup::buttonOk)
                             .Method("OnPressOkButton", &ProfilePopup::OnPressOkButton);
