// Popup to edit the reader's profile for other readers, and the name that stories use.
#pragma once

#include "interfaces/account.h"
#include "review/check/story_review_check_popup.h"
#include "shell/widgets/birthday_input.h"

class IconChoice;

// The parts of the profile that other readers see, except the nickname.
struct ReaderProfile {
    std::string introduction;
    bool isPrivate = false;  // hidden from other readers
    int imageId = 0;         // ID of the icon; 0: none
};

class ProfileEditPopup : public Component {
public:
    using SavedCallback = std::function<void(const ReaderProfile& profile)>;

    // `withIcons`: starts with the choice of an icon. `saved` runs when the server has stored the profile.
    void ShowPopup(ReaderProfile profile, bool withIcons, SavedCallback saved);

    void OnPressOkButton();    // checks the input, then shows it before it is sent
    void OnTapCheckPrivate();  // hides the profile from other readers, or shows it
    void OnTapImage();         // opens the choice of an icon
    void OnTapPolicyButton();  // shows the rules for profiles

    // Set by the layout. `firstNameInput` is for the family name, which comes first on the screen.
    Ref<InputField> nickNameInput, introductionInput, firstNameInput, lastNameInput;
    Ref<BirthdayInput> birthday;
    Ref<IconChoice> icons;  // the list to choose an icon from

protected:
    void OnCreate() override;

private:
    NameInputs NameFields() const;  // input fields for the nickname and the name that stories use
    void ShowBirthday();
    void ShowIcon() const;
    void ShowPrivacy() const;
    const char* FindInputError() const;  // null if the input is valid
    // Updates the app's data after the server has stored the profile.
    void OnSaved(const ProfileDraft& draft);

    ReaderProfile profile_;
    SavedCallback saved_;     // runs when the server has stored the profile
    int formerBirthday_ = 0;  // the birthday when the popup was opened
};
