// A popup in which the reader buys candies with points.
#pragma once

#include "myroom/breaks/my_room_coffee_check_dao.h"
#include "platform/ui/ui.h"

class MyRoomCoffeeExchangePopup : public Component {
public:
    static constexpr int FIRST_VALUE = 1;

    // `candies`: the popup to close and open again after the purchase.
    static void Open(const CoffeeCheckDto& check, Ref<Object> candies);

    void OnExchangeButton();
    void ShowPoints();  // shows the points that would be left

private:
    int TypedCount() const;  // 0 if it isn't a valid number

    CoffeeCheckDto check_;
    Ref<Object> candies_;
};
