/*
 * Shows the reader's stored profile for editing and saves it if all fields are valid.
 * OnPressOkButton checks the names first and then the birthday, and stops at the first fault.
 * SendProfile posts the values and copies them into User() once the server has replied.
 */
#include "account/profile/profile_popup.h"

#include "core/net/cairn_config.h"
#include "platform/scene/component_types.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

namespace {

constexpr int kLongestNickname = 6;  // UTF-16 units

void Refuse(const char* message) { CommonPopupManager::ShowSmallPopupMessage(message); }

}  // namespace

// The order matters: the family name comes second, although its field is called `firstNameInput`.
NameInputs ProfilePopup::NameFields() const {
    return {*nickNameInput, *firstNameInput, *lastNameInput, kLongestNickname};
}

void ProfilePopup::OnCreate() {
    NameFields().FillFields();
    // A reader without a full eight-digit birthday gets no text from this call.
    birthday->SetBirthday(User().birthDay);
}

void ProfilePopup::OnPressOkButton() {
    if (const char* fault = NameFields().InputError()) return Refuse(fault);
    const std::optional<int> birthDay = birthday->Birthday();
    if (!birthDay) return Refuse(Message::BirthDayInputError);
    // The values must follow the order of Profile's members: nickname, family name, given name,
    // birthday.
    StartOnce(SendProfile({nickNameInput->Text(), firstNameInput->Text(), lastNameInput->Text(), *birthDay}));
}

// Works on a copy, so typing during the call can't make User() differ from what was sent.
Task<> ProfilePopup::SendProfile(Profile profile) {
    buttonOk->SetEnabled(false);
    const Json::Tree reply =
        co_await CommonWebRequest::Api(CairnConfig::API_POST_PROFILE, {{"nickname", profile.nickName},
                                                                       {"first_name", profile.givenName},
                                                                       {"last_name", profile.familyName},
                                                                       {"birthday", profile.birthDay}});
    // Comes before the check of the reply, so that the button works again after a failure, too.
    buttonOk->SetEnabled(true);
    if (!reply) co_return;  // the reader has been told why, and can try again
    // Left until now so that User() keeps the old profile if the call fails.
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
