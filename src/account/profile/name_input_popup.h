// Popup that asks for the reader's name before their first story, and then starts the story.
#pragma once

#include "platform/ui/controls/input_field.h"

class NameInputPopup : public Component {
public:
    void OnPressOkButton();      // stores the entered name, and starts the story
    void OnPressSampleButton();  // fills in a random name
    void OnCloseButton();        // returns to the previous screen

    // Set by the layout. On the screen the family name comes first.
    Ref<InputField> firstNameInput;  // the family name
    Ref<InputField> lastNameInput;   // the given name
    Ref<Label> NoticeLabel;          // advertises a present for new readers

protected:
    void OnCreate() override;

private:
    void ShowLimit(const InputField& field);  // highlights the maximum length when it is reached
    // If the call fails, the popup stays open, and the reader can try again.
    Task<> SaveNameAndStart(std::string familyName, std::string givenName);
};
