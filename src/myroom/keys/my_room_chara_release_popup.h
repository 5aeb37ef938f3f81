// Opens the room to a character with a key. Readers without one are offered the character's own for points.
#pragma once

#include "myroom/characters/my_room_chara_list_dao.h"
#include "platform/ui/ui.h"

class MyRoomCharaReleasePopup : public Component {
public:
    // `changed` runs when the reader is back from the end of the way, whatever has become of it.
    static void Open(const MyRoomCharaDto& chara, const std::string& name, std::function<void()> changed);

    void OnTapUseButton();
    void OnCloseButton();

private:
    void ShowPopup();
    Task<> Release();

    MyRoomCharaDto chara_;
    std::string releaseItemName_;
    std::function<void()> changed_;
};
