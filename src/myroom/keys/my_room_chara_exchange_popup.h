// A popup that offers a character's key for points to readers who have no key.
#pragma once

#include "myroom/characters/my_room_chara_list_dao.h"
#include "platform/ui/ui.h"

class MyRoomCharaExchangePopup : public Component {
public:
    // `purchaseClosed` is called when the purchase popup has closed, even if nothing was bought.
    static void Open(const MyRoomCharaDto& chara, const std::string& name,
                     std::function<void()> purchaseClosed);

    void OnExchangeButton();  // opens the purchase popup

private:
    int exchangeItemId_ = 0, charaId_ = 0;
    std::function<void()> purchaseClosed_;
};
