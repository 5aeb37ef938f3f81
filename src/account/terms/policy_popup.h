// Popup with the text of the terms of use or the privacy policy. Other features open it with
// Account::ShowPolicy.
#pragma once

#include "platform/ui/ui.h"

class PolicyPopup : public Component {
public:
    // `url`: the text's path on the server. `toptext`: the heading.
    void ShowPopup(const std::string& url, const std::string& toptext);

    void OnAgreeButton();
    void OnNotAgreeButton();  // closes the popup, and says that consent is needed

protected:
    void OnCreate() override;

private:
    Task<> ShowTask(std::string url);
    void ShowText(std::string_view text);
};

// PolicyPopup with an additional button to revoke consent, which deletes the reader's data from this device.
class PolicyDisagreePopup : public PolicyPopup {
public:
    void OnDisagreeBotton();

protected:
    void OnCreate() override;
};
