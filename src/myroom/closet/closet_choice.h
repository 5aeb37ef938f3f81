// The items that the reader has chosen in the closet. The server gets only the choices on tabs that were
// opened.
#pragma once

#include "core/json/json.h"
#include "myroom/closet/my_room_closet_dao.h"

class ClosetChoice {
public:
    // Chooses the items on this tab that the room uses now. Call it when the tab opens for the first time.
    void StartTab(Room::TAB tab, const std::vector<ClosetItemDto>& items);

    // Chooses the item, or turns it off if it is music or a comment pack that is already chosen. There is
    // always one dress and one background.
    void Tap(Room::TAB tab, const ClosetItemDto& item);
    bool IsPicked(Room::TAB tab, const ClosetItemDto& item) const;

    std::string ChangedItemNames() const;  // one name per line
    // The chosen items as fields for the server: two lists of the same length, "setting_type" and
    // "setting_id".
    Json::Object FieldsForServer() const;

private:
    struct TabChoice {
        bool wasOpened = false;
        std::vector<ClosetItemDto> usedItems;
        std::vector<ClosetItemDto> pickedItems;   // in the order of the taps
        std::vector<ClosetItemDto> changedItems;  // items to turn on or off, compared with `usedItems`
    };
    TabChoice& ChoiceFor(Room::TAB tab) { return tabs_.at(static_cast<std::size_t>(tab) - 1); }
    const TabChoice& ChoiceFor(Room::TAB tab) const { return tabs_.at(static_cast<std::size_t>(tab) - 1); }

    std::array<TabChoice, 4> tabs_;
};
