/*
 * Fills in the popup's labels when it is created and closes it when OnClose is called. Registering
 * the class and its method under their names lets the popup's prefab refer to both by text.
 */
#include "bonuses/challenges/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"

namespace {

// Thanks the reader for answering a challenge's question.
class ChallengeThanksPopup : public Component {
public:
    void OnClose() { CommonPopupManager::Close(Host()); }

protected:
    void OnCreate() override {
        SetText(Host(), "Label", Message::ChallengeThanksPopupLabel);
        SetText(Host(), "CloseButton/Label", Message::Close);
    }
};

const auto type = ComponentType<ChallengeThanksPopup>("ChallengeThanksPopup")
                      .Method("OnClose", &ChallengeThanksPopup::OnClose);

}  // namespace
