// Where the user edits how other readers see her, and how stories call her.
#pragma once

#include "interfaces/account.h"
#include "review/check/story_review_check_popup.h"
#include "shell/widgets/birthday_input.h"

class IconChoice;

// What other readers see beside the nickname.
struct ReaderProfile {
    std::string introduction;
    bool isPrivate = false;
    int imageId = 0;  // of her icon; 0: none
};

class ProfileEditPopup : public Component {
public:
    using Saved = std::function<void(const ReaderProfile& profile)>;

    // `withIcons`: begins with the choice of an icon. `saved` runs once the server has the profile.
    void ShowPopup(ReaderProfile profile, bool withIcons, Saved saved);

    void OnPressOkButton();
    void OnTapCheckPrivate();
    void OnTapImage();
    void OnTapPolicyButton();

    // Set by the layout. On the screen the family name comes first.
    Ref<InputField> nickNameInput, introductionInput, firstNameInput, lastNameInput;
    Ref<BirthdayInput> birthday;
    Ref<IconChoice> icons;

protected:
    void OnCreate() override;

private:
    NameInputs Names() const;
    void ShowBirthday();
    void ShowIcon() const;
    void ShowPrivacy() const;
    const char* Fault() const;  // null: none
    void Registered(const ProfileDraft& draft);

    ReaderProfile profile_;
    Saved saved_;
    int formerBirthday_ = 0;  // as it opened
};
