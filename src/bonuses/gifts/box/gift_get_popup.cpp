#include "bonuses/gifts/box/gift_get_popup.h"

#include "bonuses/gifts/texts.h"
#include "platform/scene/types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"

namespace {

constexpr float kPlate = 86;  // units, with the distance to the next text

// What stands above and below moves together.
void LeaveOutAmounts(Object& popup) {
    SetShown(popup, "Plate", false);
    auto& sheet = *popup.Get<Widget>();
    sheet.SetHeight(sheet.Size().y - kPlate);
    popup.Child("Upper")->SetPosition(0, -kPlate / 2);
    popup.Child("Lower")->SetPosition(0, kPlate / 2);
}

}  // namespace

void GiftGetPopup::Open(int points, int hearts) {
    Object& popup = *CommonPopupManager::ShowPopup("Prefabs/Popup/GiftGetPopup");
    std::string amounts;
    if (points > 0) amounts += fmt::format(Message::GiftGetPointLabel, points);
    if (hearts > 0) amounts += fmt::format(Message::GiftGetHeartLabel, hearts);
    if (amounts.ends_with('\n')) amounts.pop_back();  // alone, points stand in the middle
    SetText(popup, "Upper/TitleLabel", Message::GiftGetMessage);
    SetText(popup, "Plate/AmountLabel", amounts);
    if (amounts.empty()) LeaveOutAmounts(popup);  // a story has none
    SetText(popup, "Lower/NoteLabel", Message::GiftGetLabel);
}

void GiftGetPopup::OnCloseButton() { CommonPopupManager::Close(Host()); }

static const auto type =
    ComponentType<GiftGetPopup>("GiftGetPopup").Method("OnCloseButton", &GiftGetPopup::OnCloseButton);
