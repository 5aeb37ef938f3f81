// Asks for the reader's consent to the terms of use and the privacy policy. Only consent closes it.
#pragma once

#include "platform/ui/ui.h"

class PolicyAgreePopup : public Component {
public:
    void OnPolicyCheckButton();
    void OnPrivacyPolicyCheckButton();
    void OnPolicyButton();
    void OnPrivacyPolicyButton();
    void OnAgreeButton();
    void OnNotAgreeButton();

protected:
    void OnCreate() override;

private:
    void ShowChecks();

    bool IsCheckPolicy_ = false, IsCheckPrivacyPolicy_ = false;
};
