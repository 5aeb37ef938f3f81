// A reader with 蓮 in the room, before the popups that open over it.
#pragma once

#include "sample/server/stories/room.h"
#include "state/user/my_room_dao.h"
#include "tests/support/store_screen.h"

class RoomPopup : public StoreScreen {
protected:
    static constexpr int kRen = 11, kMio = 31;

    void ChangeBond(int person, const std::function<void(Json::Object& bond)>& change) {
        server_->Change(user_, [&](Sample::User& user) {
            Json::Value& bond = Sample::Part(user, "room_bonds")[std::to_string(person)];
            if (!bond.is_object()) bond.emplace_object();
            change(bond.get_object());
        });
    }
    void BeginBreak(std::chrono::minutes length) {
        const auto end = (Dates::Now() + length).time_since_epoch().count();
        ChangeBond(kRen, [end](Json::Object& bond) { bond["break_end"] = end; });
        Result(CommonWebRequest::FetchReader());
    }
    static bool HasPictures() {
        return WaitUntil([] {
            const auto waiting = Object::Find("UIRoot")->All<Sprite>();
            return std::ranges::none_of(
                waiting, [](const Sprite* sprite) { return sprite->Host().Name() == "Loading"; });
        });
    }
    static bool IsGone(const char* name) {
        return WaitUntil([name] { return !Popup(name); });
    }
};
