#include "bonuses/gifts/box/gift_get_popup.h"

#include "bonuses/gifts/texts.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/grow_sheet.h"
#include "shell/widgets/fill.h"

void GiftGetPopup::Open(int points, int hearts) {
    constexpr float kPlate = 86;  // layout units; the plate's height with the space below it
    Object& popup = *CommonPopupManager::ShowPopup("Prefabs/Popup/GiftGetPopup");
    std::string amounts;
    if (points > 0) amounts += fmt::format(Message::GiftGetPointLabel, points);
    if (hearts > 0) amounts += fmt::format(Message::GiftGetHeartLabel, hearts);
    if (amounts.ends_with('\n')) amounts.pop_back();  // otherwise, a single line wouldn't be centred
    SetText(popup, "TitleLabel", Message::GiftGetMessage);
    SetText(popup, "Plate/AmountLabel", amounts);
    SetText(popup, "NoteLabel", Message::GiftGetLabel);
    if (!amounts.empty()) return;
    Object& plate = *popup.Child("Plate");  // hidden, because a story has no amount
    plate.SetShown(false);
    GrowSheet(popup, plate.Position().y, -kPlate);
}

static const auto type = ComponentType<GiftGetPopup>("GiftGetPopup");
