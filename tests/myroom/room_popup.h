// A reader with 蓮 in the room, for tests of the popups in the room.
#pragma once

#include "sample/server/stories/room.h"
#include "state/user/my_room_dao.h"
#include "tests/support/store_screen.h"

// Prepares the state behind a popup on the sample server and waits for the screen to settle.
// BeginBreak stores the end of a break through SetBond and then refreshes the user with a request,
// so that the app gets to know the new bond. SetBond alone changes just the server's copy. The two
// waits poll the scene and return false if their condition isn't met.
class RoomPopup : public StoreScreen {
protected:
    static constexpr int kRen = 11, kMio = 31;

    void SetBond(const Sample::Room::Bond& bond) {
        server_->ChangeUser(user_, [&](Sample::User& user) { Sample::Room::SaveBond(user, kRen, bond); });
    }
    void BeginBreak(std::chrono::minutes length) {
        SetBond({.breakEnd = (Dates::Now() + length).time_since_epoch().count()});
        Result(CommonWebRequest::RefreshUser());
    }
    static bool WaitForPictures() {
        return WaitUntil([] {
            const auto waiting = Object::Find("UIRoot")->All<Sprite>();
            return std::ranges::none_of(
                waiting, [](const Sprite* sprite) { return sprite->Host().Name() == "Loading"; });
        });
    }
    static bool WaitUntilClosed(const char* name) {
        return WaitUntil([name] { return !Popup(name); });
    }
};
