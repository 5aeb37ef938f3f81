// Shows the text of the terms of use or of the privacy policy. Others open it with Account::ShowPolicy.
#pragma once

#include "platform/ui/ui.h"

class PolicyPopup : public Component {
public:
    void ShowPopup(const std::string& url, const std::string& toptext);

    void OnAgreeButton();
    void OnNotAgreeButton();

protected:
    void OnCreate() override;

private:
    Task<> ShowTask(std::string url);
    void ShowText(std::string_view text);
};

// The same text, with the way to take back one's consent: nothing of the reader stays on this device.
class PolicyDisagreePopup : public PolicyPopup {
public:
    void OnDisagreeBotton();

protected:
    void OnCreate() override;
};
