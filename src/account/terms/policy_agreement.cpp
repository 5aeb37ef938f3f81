/*
 * Stores consent on the device, or tells the reader that it is needed.
 */
#include "account/terms/policy_agreement.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/master/config.h"

void PolicyAgreement::Agree() {
    // Keeps the version, not just a yes, so that consent to different versions can be told apart.
    Tacet::TcPermanentData::SetData(PrefsDataKey::POLICY_VERSION, MasterDao::MPolicyVersion());
    CommonPopupManager::ClosePopup();
}

void PolicyAgreement::SayThatConsentIsNeeded() {
    CommonPopupManager::ShowSmallPopupMessage(Message::PolicyNotAgree);
}
