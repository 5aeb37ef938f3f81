/*
 * Shows what a character's key costs and what the reader would have left, then hands over to the
 * purchase popup. Open fills the layout and stores what the button needs later. OnExchangeButton
 * closes this popup before the next one opens, and its callback updates the shared `roomCharas`
 * after a purchase.
 */
#include "myroom/keys/my_room_chara_exchange_popup.h"

#include "interfaces/storydetail.h"
#include "myroom/texts.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {
// Units by which the points move up, to make room for the line about missing points.
constexpr float kUpForShortage = 15;
}  // namespace

void MyRoomCharaExchangePopup::Open(const MyRoomCharaDto& chara, const std::string& name,
                                    std::function<void()> purchaseClosed) {
    const Object& host = *CommonPopupManager::ShowPopup("Prefabs/Popup/MyRoom/MyRoomCharaExchangePopup");
    auto* popup = host.Get<MyRoomCharaExchangePopup>();
    popup->exchangeItemId_ = chara.exchangeGetItemId;
    popup->charaId_ = chara.charaId;
    popup->purchaseClosed_ = std::move(purchaseClosed);
    SetText(host, "ConfirmLabel", fmt::format(Message::MyRoomCharaExchangeConfirmLabel, chara.point, name));
    // With 300 points and a price of 500, `left` is -200: the second amount and its icon
    // disappear, and the line about the shortage appears. Exactly 0 left still counts as enough.
    const int points = User().TotalPoint(), left = points - chara.point;
    SetText(host, "Point/BeforeLabel", fmt::format(Message::MyRoomPoints, points));
    SetText(host, "Point/AfterLabel", left < 0 ? "" : fmt::format(Message::MyRoomPoints, left));
    SetShown(host, "Point/Icon", left >= 0);
    SetShown(host, "ShortageInfoLabel", left < 0);
    Object& amounts = *host.Child("Point");
    if (left < 0) amounts.SetPosition(amounts.Position().x, amounts.Position().y + kUpForShortage);
}

// The next popup tells the reader if they have too few points, and leads to the shop.
void MyRoomCharaExchangePopup::OnExchangeButton() {
    const StoryDetail::ExchangeItem key{.id = exchangeItemId_};
    // Captures copies instead of `this`, because the callback runs after this popup has closed.
    // `isBought` is read only then, when the outcome is known.
    const auto closed = [chara = charaId_, isBought = key.isBought, changed = purchaseClosed_] {
        // Marked before `changed` runs, so that the opener already finds the character unlocked.
        if (isBought.Get()) roomCharas->MarkUnlocked(chara);
        changed();
    };
    CommonPopupManager::Close(Host());
    StoryDetail::ShowExchange(key, closed);
}

static const auto type = ComponentType<MyRoomCharaExchangePopup>("MyRoomCharaExchangePopup")
                             .Method("OnExchangeButton", &MyRoomCharaExchangePopup::OnExchangeButton);
