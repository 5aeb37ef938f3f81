// Asks how many candies the reader wants for their points.
#pragma once

#include "myroom/breaks/my_room_coffee_check_dao.h"
#include "platform/ui/ui.h"

class MyRoomCoffeeExchangePopup : public Component {
public:
    static constexpr int FIRST_VALUE = 1;

    // `candies`: the popup that has opened it, which opens anew after an exchange.
    static void Open(const CoffeeCheckDto& check, Ref<Object> candies);

    void OnExchangeButton();
    void ShowPoints();  // what the typed number would leave

private:
    int Typed() const;  // 0 unless it is a number of candies

    CoffeeCheckDto check_;
    Ref<Object> candies_;
};
