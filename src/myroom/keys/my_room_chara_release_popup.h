// A popup to unlock a character for the room with a key. Readers without a key can buy one with points.
#pragma once

#include "myroom/characters/my_room_chara_list_dao.h"
#include "platform/ui/ui.h"

class MyRoomCharaReleasePopup : public Component {
public:
    // `changed` is called after a key was used, or when the popup to buy one has closed.
    static void Open(const MyRoomCharaDto& chara, const std::string& name, std::function<void()> changed);

    void OnTapUseButton();  // uses a key, or offers to buy one
    void OnCloseButton();

private:
    void ShowPopup();
    Task<> UnlockCharacter();

    MyRoomCharaDto chara_;
    std::string releaseItemName_;  // name of the character to unlock
    std::function<void()> changed_;
};
