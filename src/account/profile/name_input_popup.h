// Popup that asks for the reader's name before their first story, and then starts the story.
#pragma once

#include "platform/ui/controls/input_field.h"

class NameInputPopup : public Component {
public:
    void OnPressOkButton();
    void OnPressSampleButton();  // fills in a random name
    void OnCloseButton();        // returns to the previous screen

    Ref<InputField> firstNameInput;  // for the family name, which comes first on the screen
    Ref<InputField> lastNameInput;   // for the given name
    Ref<Label> NoticeLabel;          // advertises a present for new readers

protected:
    void OnCreate() override;

private:
    void ShowLimit(const InputField& field);
    Task<> SaveNameAndStart(std::string familyName, std::string givenName);
};
