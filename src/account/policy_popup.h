// Shows the text of the terms of use or of the privacy policy:
//
//     PolicyPopup::Open(CairnConfig::API_GET_POLICY, Message::TitlePolicyAgree);
#pragma once

#include "platform/ui/ui.h"
#include "shell/popups/prefab_paths.h"

class PolicyPopup : public Component {
public:
    static void Open(const std::string& url, const std::string& toptext,
                     const char* layout = CairnConfig::POPUP_POLICY);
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
