// Popup to edit the reader's nickname, name and birthday.
#pragma once

#include "interfaces/account.h"
#include "shell/widgets/birthday_input.h"

class ProfilePopup : public Component {
public:
    void OnPressOkButton();

    // `firstNameInput` is for the family name, which comes first on the screen.
    Ref<InputField> nickNameInput, firstNameInput, lastNameInput;
    Ref<BirthdayInput> birthday;
    Ref<Button> buttonOk;

protected:
    void OnCreate() override;

private:
    struct Profile {
        std::string nickName, familyName, givenName;
        int birthDay = 0;  // such as 20010203
    };
    NameInputs NameFields() const;
    Task<> SendProfile(Profile profile);
};
