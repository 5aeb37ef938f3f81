// A popup in which the reader buys candies with points.
#pragma once

#include "myroom/breaks/my_room_coffee_check_dao.h"
#include "platform/ui/ui.h"

class MyRoomCoffeeExchangePopup : public Component {
public:
    static constexpr int FIRST_VALUE = 1;  // number of candies when the popup opens

    // `candies`: the popup that shows the reader's candies. It is closed and opened again when the purchase
    // popup has closed.
    static void Open(const CoffeeCheckDto& check, Ref<Object> candies);

    void OnExchangeButton();  // opens the purchase popup
    void ShowPoints();        // shows how many points the purchase would leave

private:
    int TypedCount() const;  // returns 0 if the typed text isn't a valid number

    CoffeeCheckDto check_;
    Ref<Object> candyPopup_;
};
