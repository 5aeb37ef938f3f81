#include "bonuses/gifts/box/gift_get_popup.h"

#include "bonuses/gifts/texts.h"
#include "platform/scene/types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"

void GiftGetPopup::Open(int points, int hearts) {
    const Object& popup = *CommonPopupManager::ShowPopup("Prefabs/Popup/GiftGetPopup");
    std::string amounts;
    if (points > 0) amounts += fmt::format(Message::GiftGetPointLabel, points);
    if (hearts > 0) amounts += fmt::format(Message::GiftGetHeartLabel, hearts);
    if (amounts.ends_with('\n')) amounts.pop_back();  // alone, points stand in the middle
    SetText(popup, "TitleLabel", Message::GiftGetMessage);
    SetText(popup, "AmountLabel", amounts);
    SetShown(popup, "Plate", !amounts.empty());  // a story has none
    SetText(popup, "NoteLabel", Message::GiftGetLabel);
}

void GiftGetPopup::OnCloseButton() { CommonPopupManager::Close(Host()); }

static const auto type =
    ComponentType<GiftGetPopup>("GiftGetPopup").Method("OnCloseButton", &GiftGetPopup::OnCloseButton);
