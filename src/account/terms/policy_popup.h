// Popup with the text of the terms of use or the privacy policy. Other features open it with
// Account::ShowPolicy.
#pragma once

#include "platform/ui/ui.h"

class PolicyPopup : public Component {
public:
    // Loads and shows a text. `url`: its path on the server. `toptext`: heading.
    void ShowPopup(const std::string& url, const std::string& toptext);

    void OnAgreeButton();     // stores the reader's consent
    void OnNotAgreeButton();  // closes the popup, and says that consent is needed

protected:
    void OnCreate() override;

private:
    Task<> ShowTask(std::string url);      // loads the text and shows it, for ShowPopup
    void ShowText(std::string_view text);  // shows the text, divided among several labels
};

// PolicyPopup with an additional button to revoke consent, which deletes the reader's data from this device.
class PolicyDisagreePopup : public PolicyPopup {
public:
    void OnDisagreeBotton();  // asks for confirmation, then revokes consent

protected:
    void OnCreate() override;
};
