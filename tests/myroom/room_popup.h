// A reader with 蓮 in the room, for tests of the popups in the room.
#pragma once

#include "sample/server/stories/room.h"
#include "state/user/my_room_dao.h"
#include "tests/support/store_screen.h"

class RoomPopup : public StoreScreen {
protected:
    static constexpr int kRen = 11, kMio = 31;  // ids of two characters

    // Sets the bond with 蓮, who lives in the room: affection, breaks and more.
    void SetBond(const Sample::Room::Bond& bond) {
        server_->ChangeUser(user_, [&](Sample::User& user) { Sample::Room::SaveBond(user, kRen, bond); });
    }
    void BeginBreak(std::chrono::minutes length) {
        SetBond({.breakEnd = (Dates::Now() + length).time_since_epoch().count()});
        Result(CommonWebRequest::RefreshUser());
    }
    static bool HasPictures() {  // waits until all pictures have loaded
        return WaitUntil([] {
            const auto waiting = Object::Find("UIRoot")->All<Sprite>();
            return std::ranges::none_of(
                waiting, [](const Sprite* sprite) { return sprite->Host().Name() == "Loading"; });
        });
    }
    static bool IsGone(const char* name) {  // waits until the popup has closed
        return WaitUntil([name] { return !Popup(name); });
    }
};
