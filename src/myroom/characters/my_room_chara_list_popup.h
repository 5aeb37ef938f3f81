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
    Task<> Load();
    void CreateCharaList();
    void CreateCell(const MyRoomCharaDto& chara);
    static void ShowAffection(const Object& cell, const MyRoomCharaDto& chara);
    static void ShowPrice(const Object& cell, const MyRoomCharaDto& chara);
    void OnTapChara(Object& cell, int charaId);
    void OnTapExchangeChara(const MyRoomCharaDto& chara, const std::string& name);
    Task<> MoveIn(std::string name);

    std::vector<MyRoomCharaDto> list_;
    // The catalogue when the list was loaded.
    Json::Shared<MCharaDao> charas_;
    Json::Shared<MTitleDao> titles_;
    Ref<Object> onTapObject_;
    int onTapCharaId_ = 0;
};
