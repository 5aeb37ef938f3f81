#include "account/profile/profile_popup.h"

#include <charconv>

#include "account/profile/name_check.h"
#include "core/net/cairn_config.h"
#include "platform/scene/types.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

namespace {

constexpr int MAX_CHAR_CAPITAL = 6;
constexpr int MIN_BIRTHDAY_YEAR = 1900;
constexpr int EIGHT_DIGITS = 10000000;

int NumberIn(const Ref<InputField>& input) {
    int number = 0;
    const std::string& text = input->Text();
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

}  // namespace

void ProfilePopup::OnCreate() {
    nickNameInput->SetText(User().nickName);
    firstNameInput->SetText(User().lastName);
    lastNameInput->SetText(User().firstName);
    const int birthDay = User().birthDay;
    if (birthDay < EIGHT_DIGITS) return;
    yearInput->SetText(fmt::format("{:04}", birthDay / 10000));
    monthInput->SetText(fmt::format("{:02}", birthDay / 100 % 100));
    dayInput->SetText(fmt::format("{:02}", birthDay % 100));
}

std::optional<int> ProfilePopup::checkBirthDay() const {
    const int year = NumberIn(yearInput), month = NumberIn(monthInput), day = NumberIn(dayInput);
    const std::chrono::year_month_day date = std::chrono::year(year) / month / day;
    if (!date.ok() || year < MIN_BIRTHDAY_YEAR) return std::nullopt;
    return year * 10000 + month * 100 + day;
}

void ProfilePopup::OnPressOkButton() {
    if (isRoll) return;
    isRoll = true;
    const auto isName = [](const Ref<InputField>& input) {
        return NameCheck::checkName(input->Text(), MAX_CHAR_CAPITAL);
    };
    if (!isName(nickNameInput)) return Refuse(Message::NickNameInputError);
    if (!isName(lastNameInput)) return Refuse(Message::NameInputError);
    if (!isName(firstNameInput)) return Refuse(Message::FirstNameInputError);
    const std::optional<int> birthDay = checkBirthDay();
    if (!birthDay) return Refuse(Message::BirthDayInputError);
    buttonOk->SetEnabled(false);
    Start(Register({nickNameInput->Text(), firstNameInput->Text(), lastNameInput->Text(), *birthDay}));
}

void ProfilePopup::Refuse(const char* message) {
    CommonPopupManager::ShowSmallPopupMessage(message, [self = Ref<ProfilePopup>(this)] {
        if (!self) return;
        self->isRoll = false;
        self->buttonOk->SetEnabled(true);
    });
}

Task<> ProfilePopup::Register(Profile profile) {
    const Json::Tree reply =
        co_await CommonWebRequest::Api(CairnConfig::API_POST_PROFILE, {{"nickname", profile.nickName},
                                                                       {"first_name", profile.givenName},
                                                                       {"last_name", profile.familyName},
                                                                       {"birthday", profile.birthDay}});
    isRoll = false;
    buttonOk->SetEnabled(true);
    if (!reply) co_return;  // the reader has been told why, and can try again
    EditUser().nickName = profile.nickName;
    EditUser().lastName = profile.familyName;
    EditUser().firstName = profile.givenName;
    EditUser().birthDay = profile.birthDay;
    CommonPopupManager::ShowSmallPopupMessage(Message::NamePostComp);
}

void ProfilePopup::OnCloseButton() { CommonPopupManager::ClosePopup(); }

static const auto type = ComponentType<ProfilePopup>("ProfilePopup")
                             .Field("nickNameInput", &ProfilePopup::nickNameInput)
                             .Field("firstNameInput", &ProfilePopup::firstNameInput)
                             .Field("lastNameInput", &ProfilePopup::lastNameInput)
                             .Field("yearInput", &ProfilePopup::yearInput)
                             .Field("monthInput", &ProfilePopup::monthInput)
                             .Field("dayInput", &ProfilePopup::dayInput)
                             .Field("buttonOk", &ProfilePopup::buttonOk)
                             .Method("OnPressOkButton", &ProfilePopup::OnPressOkButton)
                             .Method("OnCloseButton", &ProfilePopup::OnCloseButton);
