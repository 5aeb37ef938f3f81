// Popup that asks for the reader's consent to the terms of use and the privacy policy. It only closes when
// they consent.

#include "account/terms/policy_agreement.h"
#include "core/net/api_paths.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/account.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/calls/event_log.h"
#include "shell/texts/message.h"

namespace {

// Before the reader is registered, the texts have other paths on the server.
void ShowText(const char* path, const char* initialPath, const char* title) {
    using namespace Tacet::TcPermanentData;
    // The stored user ID decides which of the two paths is asked.
    Account::ShowPolicy(HasKeyAndNullOrEmptyCheck(KEY::UID) ? path : initialPath, title);
}

// Holds two ticks, one for each text. A tap on a box flips its tick, and ShowChecks then derives
// both pictures and the state of the agree button from the two ticks, so they can't drift apart.
class PolicyAgreePopup : public Component {
public:
    void OnPolicyCheckButton() {
        isCheckPolicy_ = !isCheckPolicy_;
        ShowChecks();
    }

    void OnPrivacyPolicyCheckButton() {
        isCheckPrivacyPolicy_ = !isCheckPrivacyPolicy_;
        ShowChecks();
    }

    void OnPolicyButton() {
        ShowText(CairnConfig::API_GET_POLICY, CairnConfig::API_GET_INITIAL_POLICY, Message::TitlePolicyAgree);
    }

    void OnPrivacyPolicyButton() {
        ShowText(CairnConfig::API_GET_PRIVACY_POLICY, CairnConfig::API_GET_INITIAL_PRIVACY_POLICY,
                 Message::TitlePrivacyPolicyAgree);
    }

    // Agree() stores the consent and closes the popup. The log call is only started, not awaited,
    // so the consent doesn't depend on its result.
    void OnAgreeButton() {
        PolicyAgreement::Agree();
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_TUTORIAL, EventLogDao::CurrentScreenName(),
                                         "PolicyAgreePopup", "", "|status=規約同意した|"));
    }

    // Leaves the ticks as they are, so the reader can still agree afterwards.
    void OnNotAgreeButton() { PolicyAgreement::SayThatConsentIsNeeded(); }

protected:
    void OnCreate() override {
        // The names are paths below the popup's object: "ButtonPolicy/Label" is the label inside
        // ButtonPolicy. They have to match the layout.
        const std::pair<const char*, const char*> texts[] = {
            {"TopLabel", Message::TitlePolicy},
            {"ExplainText", Message::PolicyAgreePopupText},
            {"ButtonPolicy/Label", Message::LabelPolicyAgree},
            {"ButtonPrivacyPolicy/Label", Message::LabelPrivacyPolicyAgree}};
        for (const auto& [name, text] : texts) Host().Child(name)->Get<Label>()->SetText(text);
        // Sets the first state: both boxes empty and the agree button disabled, whatever the
        // layout shows.
        ShowChecks();
    }

private:
    void ShowChecks() {
        const auto show = [this](const char* box, bool isChecked) {
            Host().Child(box)->Get<Sprite>()->SetPictureName(isChecked ? "btn_check_on" : "btn_check_off");
        };
        show("ButtonPolicyCheck", isCheckPolicy_);
        show("ButtonPrivacyPolicyCheck", isCheckPrivacyPolicy_);
        // One tick isn't enough: with the terms ticked and the privacy policy not, the button
        // stays disabled. The second tick enables it, and removing either disables it again.
        Host().Child("ButtonAgree")->Get<Button>()->SetEnabled(isCheckPolicy_ && isCheckPrivacyPolicy_);
    }

    // Kept only in this object, not on the device, so a new popup starts without ticks.
    bool isCheckPolicy_ = false, isCheckPrivacyPolicy_ = false;
};

// The strings are the names under which the handlers are registered. If a method is renamed, its
// string must stay the same for layouts that use it.
const auto type = ComponentType<PolicyAgreePopup>("PolicyAgreePopup")
                      .Method("OnPolicyCheckButton", &PolicyAgreePopup::OnPolicyCheckButton)
                      .Method("OnPrivacyPolicyCheckButton", &PolicyAgreePopup::OnPrivacyPolicyCheckButton)
                      .Method("OnPolicyButton", &PolicyAgreePopup::OnPolicyButton)
                      .Method("OnPrivacyPolicyButton", &PolicyAgreePopup::OnPrivacyPolicyButton)
                      .Method("OnAgreeButton", &PolicyAgreePopup::OnAgreeButton)
                      .Method("OnNotAgreeButton", &PolicyAgreePopup::OnNotAgreeButton);

}  // namespace
