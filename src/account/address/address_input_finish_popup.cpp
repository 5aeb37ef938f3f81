#include "account/address/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"

namespace {

// Tells the reader that their address has been saved, and where they can look it up. The popup's frame
// (LAYOUT_TYPE::simpleA) contains the button that closes it.
class AddressInputFinishPopup : public Component {
protected:
    void OnStart() override {
        SetText(Host(), "Texts/MessageLabel", Message::CampaignFinishAddressInput);
        SetText(Host(), "Texts/NoticeLabel", Message::ExchangeDeliveryItem);
        SetShown(Host(), "Template/Close", false);
        const Object& button = *Host().Child("Template/Button");
        SetText(button, "Label", Message::Close);
        button.Get<Button>()->tap.Set([this] { OnTapClose(); });
    }

private:
    void OnTapClose() { CommonPopupManager::Close(Host()); }
};

const auto type = ComponentType<AddressInputFinishPopup>("AddressInputFinishPopup");

}  // namespace
