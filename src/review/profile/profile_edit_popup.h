// Popup to edit the reader's profile for other readers, and the name that stories use.
#pragma once

#include "interfaces/account.h"
#include "review/check/story_review_check_popup.h"
#include "shell/widgets/birthday_input.h"

class IconChoice;

// The parts of the profile that other readers see, except the nickname.
struct ReaderProfile {
    std::string introduction;
    bool isPrivate = false;
    int imageId = 0;  // ID of the icon; 0: none
};

class ProfileEditPopup : public Component {
public:
    using SavedCallback = std::function<void(const ReaderProfile& profile)>;

    // `withIcons`: starts with the choice of an icon. `saved` runs when the server has stored the profile.
    void ShowPopup(ReaderProfile profile, bool withIcons, SavedCallback saved);

    void OnPressOkButton();  // checks the input, then shows it before it is sent
    void OnTapCheckPrivate();
    void OnTapImage();
    void OnTapPolicyButton();

    // `firstNameInput` is for the family name, which comes first on the screen.
    Ref<InputField> nickNameInput, introductionInput, firstNameInput, lastNameInput;
    Ref<BirthdayInput> birthday;
    Ref<IconChoice> icons;

protected:
    void OnCreate() override;

private:
    NameInputs NameFields() const;
    void ShowBirthday();
    void ShowIcon() const;
    void ShowPrivacy() const;
    const char* FindInputError() const;  // null if the input is valid
    void OnSaved(const ProfileDraft& draft);

    ReaderProfile profile_;
    SavedCallback saved_;
    int formerBirthday_ = 0;
};
