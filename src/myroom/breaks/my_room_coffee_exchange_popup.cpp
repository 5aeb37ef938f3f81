/*
 * Lets the reader type a number of candies, shows the points that would remain, and passes the
 * order on. Open stores the offer and fills in the first number; ShowPoints and OnExchangeButton
 * each read the text field again, so there is no stored count to keep in step. Nothing is bought
 * here: StoryDetail::ShowExchange takes over after this popup has closed.
 */
#include "myroom/breaks/my_room_coffee_exchange_popup.h"

#include "interfaces/storydetail.h"
#include "myroom/texts.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "platform/ui/controls/input_field.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

void MyRoomCoffeeExchangePopup::Open(const CoffeeCheckDto& check, Ref<Object> candies) {
    const Object* object = CommonPopupManager::ShowPopup("Prefabs/Popup/MyRoom/MyRoomCoffeeExchangePopup");
    auto* popup = object->Get<MyRoomCoffeeExchangePopup>();
    popup->check_ = check;
    popup->candyPopup_ = candies;
    // The text must be set before ShowPoints, which reads the count from this field and the price
    // from check_.
    object->First<InputField>()->SetText(std::to_string(FIRST_VALUE));
    popup->ShowPoints();
}

int MyRoomCoffeeExchangePopup::TypedCount() const {
    // A negative number also counts as 0, or it would seem to add points.
    return std::max(0, ParseNumber<int>(Host().First<InputField>()->Text()).value_or(0));
}

void MyRoomCoffeeExchangePopup::ShowPoints() {
    // With 500 points and a price of 100, 3 candies leave 200. 6 candies give -100, so the
    // remaining points are hidden and the shortage label appears.
    const int points = User().TotalPoint(), left = points - TypedCount() * check_.point;
    SetText(Host(), "Point/BeforeLabel", fmt::format(Message::MyRoomPoints, points));
    SetText(Host(), "Point/AfterLabel", left < 0 ? "" : fmt::format(Message::MyRoomPoints, left));
    SetShown(Host(), "Point/Icon", left >= 0);
    SetShown(Host(), "ShortageInfoLabel", left < 0);
}

// The next popup tells the reader if they have too few points, and leads to the shop.
void MyRoomCoffeeExchangePopup::OnExchangeButton() {
    const int count = TypedCount();
    if (count == 0) {
        CommonPopupManager::ShowSmallPopupMessage(Message::MyRoomCoffeeInputError);
        return;
    }
    // The reference is copied because this popup is already closed when the callback runs. The
    // candies' popup may be gone by then too, hence the check.
    const auto reopen = [candies = candyPopup_] {
        if (candies) CommonPopupManager::Close(*candies);
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_COFFEE);
    };
    // Read before Close, since check_ belongs to the popup that is being closed.
    const int item = check_.exchangeGetItemId;
    CommonPopupManager::Close(Host());
    StoryDetail::ShowExchange({.id = item, .count = count}, reopen);
}

static const auto type = ComponentType<MyRoomCoffeeExchangePopup>("MyRoomCoffeeExchangePopup")
                             .Method("OnExchangeButton", &MyRoomCoffeeExchangePopup::OnExchangeButton)
                             .Method("ShowPoints", &MyRoomCoffeeExchangePopup::ShowPoints);
