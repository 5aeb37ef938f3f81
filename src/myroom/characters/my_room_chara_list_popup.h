// A popup to choose who lives in the room, and to unlock other characters with a key. Room::ShowCharaList
// opens it.
#pragma once

#include "myroom/characters/my_room_chara_list_dao.h"
#include "platform/ui/ui.h"
#include "state/master/charas.h"
#include "state/master/titles.h"

class MyRoomCharaListPopup : public Component {
public:
    void ShowMyRoomCharaListPopup();  // fills the popup after it has opened

    void OnChangePullDown() { CreateCharaList(); }  // changes the sort order
    void OnTapSubmitCharaButton();                  // lets the chosen character move in

private:
    Task<> Load();           // loads the characters, then lists them
    void CreateCharaList();  // lists the characters in the chosen order
    void CreateCell(const MyRoomCharaDto& chara);
    static void ShowAffection(const Object& cell, const MyRoomCharaDto& chara);
    static void ShowPrice(const Object& cell, const MyRoomCharaDto& chara);  // shows the key's price
    void OnTapChara(Object& cell, int charaId);                              // chooses the character
    // Offers to unlock a locked character with a key.
    void OnTapExchangeChara(const MyRoomCharaDto& chara, const std::string& name);
    Task<> MoveIn(std::string name);  // asks, then changes who lives in the room

    std::vector<MyRoomCharaDto> list_;  // the characters in the chosen order
    Json::Shared<MCharaDao> charas_;    // the catalogue's characters when the list was loaded
    Json::Shared<MTitleDao> titles_;    // the catalogue's titles when the list was loaded
    Ref<Object> onTapObject_;           // cell of the chosen character
    int onTapCharaId_ = 0;              // ID of the chosen character
};
