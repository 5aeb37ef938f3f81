/*
 * Edits a working copy of the reader's profile, `profile_`, which the caller gets back once it is
 * saved. The checkbox and the choice of an icon change the copy at once, while the text fields are
 * read in OnPressOkButton(). That method puts all input into a draft for StoryReviewCheckPopup,
 * whose callback leads to OnSaved(). There the local user data is updated, the caller's callback
 * runs and the popup closes.
 */
#include "review/profile/profile_edit_popup.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/component_types.h"
#include "review/profile/icon_choice.h"
#include "review/texts.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

using Tacet::TcPermanentData::GetData, Tacet::TcPermanentData::SetData;

namespace {

constexpr int MAX_NICKNAME_CHAR_CAPITAL = 30, MAX_INTRODUCTION = 95;  // UTF-16 units
// Dates are single numbers, year * 10000 + month * 100 + day. Anything smaller than this one, such
// as 0, counts as no birthday.
constexpr int kFirstBirthday = 19000101;

// Once the reader has saved a birthday, they can't change it.
bool HasFixedBirthday() {
    // A date alone doesn't fix the birthday: the display flag of BirthdayRegistration must be off
    // too. OnSaved() starts an update of that same entry.
    return User().birthDay >= kFirstBirthday && !User().GetDtoTutorialDisplay(BirthdayRegistration, 0);
}

}  // namespace

// Filling the fields in OnCreate() and checking them in FindInputError() both go through here, so
// they share the same fields and limit.
NameInputs ProfileEditPopup::NameFields() const {
    return {*nickNameInput, *firstNameInput, *lastNameInput, MAX_NICKNAME_CHAR_CAPITAL};
}

void ProfileEditPopup::OnCreate() {
    NameFields().FillFields();
    // Changes only the working copy; the icon is saved with the rest of the profile, after the OK
    // button.
    icons->chosen.Add(this, [this](int imageId) {
        profile_.imageId = imageId;
        ShowIcon();
    });
    // OnTapImage() hides the form, so it must come back here, whether or not an icon was chosen.
    icons->closed.Add(this, [this] { SetShown(Host(), "Form", true); });
}

void ProfileEditPopup::ShowPopup(ReaderProfile profile, bool withIcons, SavedCallback saved) {
    profile_ = std::move(profile);
    saved_ = std::move(saved);
    introductionInput->SetText(profile_.introduction);
    introductionInput->SetMaxLength(MAX_INTRODUCTION);
    ShowBirthday();
    ShowPrivacy();
    ShowIcon();
    SetShown(Host(), "Form/New", homeNotices->ProfileImageBadgeFlag);
    // Needs `profile_` to be set already, because the choice opens with the icon in it.
    if (withIcons) OnTapImage();
    if (GetData(PrefsDataKey::PROFILE_FIRST_FLAG).empty()) {
        SetData(PrefsDataKey::PROFILE_FIRST_FLAG, "1");
        OnTapPolicyButton();
    }
}

void ProfileEditPopup::ShowBirthday() {
    const int date = formerBirthday_ = User().birthDay;
    birthday->SetBirthday(date);
    SetShown(Host(), "Form/BirthdayInput", !HasFixedBirthday());
    SetShown(Host(), "Form/BirthdayInfo", HasFixedBirthday());
    // For 19950407 the parts are 1995, 199504 % 100 = 4, and 7.
    SetText(Host(), "Form/BirthdayInfo",
            fmt::format(Message::BirthdayInfo, date / 10000, date / 100 % 100, date % 100));
}

void ProfileEditPopup::ShowPrivacy() const {
    Host()
        .Child("Form/Private/CheckBox")
        ->Get<Sprite>()
        ->SetPictureName(profile_.isPrivate ? "btn_check_on" : "btn_check_off");
}

void ProfileEditPopup::ShowIcon() const {
    const std::string icon = MasterDao::MProfileImageDao()->GetProfileImage(profile_.imageId);
    // Without a picture for the ID, the object is hidden, so that it can't go on showing an
    // earlier icon.
    SetShown(Host(), "Form/Icon", !icon.empty());
    if (!icon.empty()) Host().Child("Form/Icon")->GetOrAdd<LazyLoadTexture>()->SetUrl(icon);
}

void ProfileEditPopup::OnTapCheckPrivate() {
    profile_.isPrivate = !profile_.isPrivate;
    ShowPrivacy();
}

void ProfileEditPopup::OnTapImage() {
    SetShown(Host(), "Form", false);
    icons->Open(profile_.imageId);
}

void ProfileEditPopup::OnTapPolicyButton() {
    StoryReviewCheckPopup::ShowPolicy(StoryReviewCheckPopup::CHECK_TYPE::PROFILE_POLICY);
}

const char* ProfileEditPopup::FindInputError() const {
    if (const char* error = NameFields().InputError()) return error;
    // With a fixed birthday the input is hidden, so its content doesn't matter. Otherwise it must
    // hold a date, which OnPressOkButton() relies on when it calls value().
    return HasFixedBirthday() || birthday->Birthday() ? nullptr : Message::BirthDayInputError;
}

void ProfileEditPopup::OnPressOkButton() {
    if (const char* error = FindInputError()) {
        CommonPopupManager::ShowSmallPopupMessage(error);
        return;
    }
    // Goes into `profile_` as well as the draft, because OnSaved() hands `profile_` to the caller.
    profile_.introduction = introductionInput->Text();
    const ProfileDraft draft{.nickname = nickNameInput->Text(),
                             .familyName = firstNameInput->Text(),
                             .givenName = lastNameInput->Text(),
                             .birthday = HasFixedBirthday() ? User().birthDay : birthday->Birthday().value(),
                             .introduction = profile_.introduction,
                             .isPrivate = profile_.isPrivate,
                             .imageId = profile_.imageId};
    // The lambda keeps its own copy of the draft, so OnSaved() records the values that were
    // checked, whatever the fields hold by then.
    StoryReviewCheckPopup::ShowPopup(draft, [self = Ref<ProfileEditPopup>(this), draft] {
        if (self) self->OnSaved(draft);
    });
}

// Records that a birthday was saved, because it can't be changed afterwards. Compares it with the earlier
// birthday, because the reply may have updated User() already.
void ProfileEditPopup::OnSaved(const ProfileDraft& draft) {
    EditUser().nickName = draft.nickname;
    // The text of `firstNameInput` ends up in `lastName`, and that of `lastNameInput` in
    // `firstName`.
    EditUser().lastName = draft.familyName;
    EditUser().firstName = draft.givenName;
    EditUser().birthDay = draft.birthday;
    if (draft.birthday != formerBirthday_ && GetData(PrefsDataKey::PROFILE_BIRTHDAY_FLAG).empty()) {
        SetData(PrefsDataKey::PROFILE_BIRTHDAY_FLAG, "True");
        Start(TutorialUpdateDao::Using(BirthdayRegistration, true, 0));
    }
    // Runs before the popup closes, while `saved_` and `profile_` are sure to exist.
    if (saved_) saved_(profile_);
    CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<ProfileEditPopup>("ProfileEditPopup")
                             .Field("nickNameInput", &ProfileEditPopup::nickNameInput)
                             .Field("introductionInput", &ProfileEditPopup::introductionInput)
                             .Field("firstNameInput", &ProfileEditPopup::firstNameInput)
                             .Field("lastNameInput", &ProfileEditPopup::lastNameInput)
                             .Field("birthday", &ProfileEditPopup::birthday)
                             .Field("icons", &ProfileEditPopup::icons)
                             .Method("OnPressOkButton", &ProfileEditPopup::OnPressOkButton)
                             .Method("OnTapCheckPrivate", &ProfileEditPopup::OnTapCheckPrivate)
                             .Method("OnTapImage", &ProfileEditPopup::OnTapImage)
                             .Method("OnTapPolicyButton", &ProfileEditPopup::OnTapPolicyButton);
