// Offers a character's own key to readers who have none, for points.
#pragma once

#include "myroom/characters/my_room_chara_list_dao.h"
#include "platform/ui/ui.h"

class MyRoomCharaExchangePopup : public Component {
public:
    // `changed` runs when the reader comes back from the exchange, whether it was made or not.
    static void Open(const MyRoomCharaDto& chara, const std::string& name, std::function<void()> changed);

    void OnExchangeButton();

private:
    int exchangeItemId_ = 0, charaId_ = 0;
    std::function<void()> changed_;
};
