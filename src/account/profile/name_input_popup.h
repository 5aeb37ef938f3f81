// Asks for the reader's names before the first story, which calls her by them; then the story begins.
#pragma once

#include "platform/ui/controls/input_field.h"

class NameInputPopup : public Component {
public:
    void OnPressOkButton();
    void OnPressSampleButton();  // fills in names to play with
    void OnCloseButton();        // back instead of reading

    // Set by the layout. On the screen the family name comes first.
    Ref<InputField> firstNameInput;  // the family name
    Ref<InputField> lastNameInput;   // the given name
    Ref<Label> NoticeLabel;

protected:
    void OnCreate() override;

private:
    void ShowLimit(const InputField& field);
    Task<> Register(std::string familyName, std::string givenName);
};
