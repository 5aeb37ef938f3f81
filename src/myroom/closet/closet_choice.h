// The items that the reader has chosen in the closet. A kind of item counts only after its tab was opened.
// Before, nothing of that kind is chosen or sent.
#pragma once

#include "core/json/json.h"
#include "myroom/closet/my_room_closet_dao.h"

class ClosetChoice {
public:
    // Starts with the items of this kind that the room uses.
    void Open(Room::TAB tab, const std::vector<ClosetItemDto>& items);

    // There is always one dress and one background. Music can be turned off, and each comment pack can be
    // turned on or off.
    void Tap(Room::TAB tab, const ClosetItemDto& item);
    bool IsPicked(Room::TAB tab, const ClosetItemDto& item) const;

    std::string Changes() const;  // names of the changed items, one per line
    // The fields for the server: two lists of the same length, "setting_type" and "setting_id".
    Json::Object Settings() const;

private:
    struct Kind {
        bool isOpen = false;
        std::vector<ClosetItemDto> inUse;
        std::vector<ClosetItemDto> picked;   // in the order in which the reader chose them
        std::vector<ClosetItemDto> changed;  // in the same order
    };
    Kind& Of(Room::TAB tab) { return kinds_.at(static_cast<std::size_t>(tab) - 1); }
    const Kind& Of(Room::TAB tab) const { return kinds_.at(static_cast<std::size_t>(tab) - 1); }

    std::array<Kind, 4> kinds_;
};
