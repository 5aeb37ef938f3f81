// What the reader picks in the closet. A kind counts once its tab was opened: before, nothing of it is picked
// or sent.
#pragma once

#include "core/json/json.h"
#include "myroom/closet/my_room_closet_dao.h"

class ClosetChoice {
public:
    // From now on the kind is as it is in the room.
    void Open(Room::TAB tab, const std::vector<ClosetItemDto>& items);

    // One dress and one background are always worn; music can be put away, and lines are taken one by one.
    void Tap(Room::TAB tab, const ClosetItemDto& item);
    bool IsPicked(Room::TAB tab, const ClosetItemDto& item) const;

    std::string Changes() const;  // by name, one a line
    // The lists that go together, as the server wants them: "setting_type" and "setting_id".
    Json::Object Settings() const;

private:
    struct Kind {
        bool isOpen = false;
        std::vector<ClosetItemDto> inUse;
        std::vector<ClosetItemDto> picked;   // in the reader's order
        std::vector<ClosetItemDto> changed;  // likewise
    };
    Kind& Of(Room::TAB tab) { return kinds_.at(static_cast<std::size_t>(tab) - 1); }
    const Kind& Of(Room::TAB tab) const { return kinds_.at(static_cast<std::size_t>(tab) - 1); }

    std::array<Kind, 4> kinds_;
};
