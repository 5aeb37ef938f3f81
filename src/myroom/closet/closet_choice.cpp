/*
 * Keeps, for each tab, the items that the room uses, those picked now and the difference between
 * them, and turns these into text for the reader and fields for the server. StartTab must run
 * before the taps on a tab, because it copies the used items and marks the tab for sending.
 */
#include "myroom/closet/closet_choice.h"

#include "myroom/texts.h"

using Room::TAB;

namespace {

bool Has(const std::vector<ClosetItemDto>& items, const ClosetItemDto& item) {
    return std::ranges::count(items, item.id, &ClosetItemDto::id) > 0;
}

void Turn(std::vector<ClosetItemDto>& items, const ClosetItemDto& item) {
    const auto removed = std::erase_if(items, [&](const auto& each) { return each.id == item.id; });
    if (removed == 0) items.push_back(item);
}

}  // namespace

void ClosetChoice::StartTab(TAB tab, const std::vector<ClosetItemDto>& items) {
    TabChoice& kind = ChoiceFor(tab);
    kind = {.wasOpened = true};
    std::ranges::copy_if(items, std::back_inserter(kind.usedItems),
                         [](const ClosetItemDto& item) { return item.activeFlag == 1; });
    kind.pickedItems = kind.usedItems;
}

void ClosetChoice::Tap(TAB tab, const ClosetItemDto& item) {
    TabChoice& kind = ChoiceFor(tab);
    if (tab == TAB::COMMENT_PACK_TAB) {
        // Turning the item in both lists keeps `changedItems` equal to the difference from
        // `usedItems`. With pack 5 in use, the first tap takes 5 out of the picks and adds it to
        // the changes; the second tap undoes both.
        Turn(kind.pickedItems, item);
        Turn(kind.changedItems, item);
        return;
    }
    const bool isPutAway = tab == TAB::BACKGROUNDMUSIC_TAB && Has(kind.pickedItems, item);
    kind.pickedItems.clear();
    kind.changedItems.clear();
    if (!isPutAway) kind.pickedItems.push_back(item);
    // With music 3 in use, picking 7 makes 7 the change. Tapping 7 again leaves no music, so 3
    // becomes the change and is named as removed.
    if (isPutAway)
        kind.changedItems = kind.usedItems;
    else if (!Has(kind.usedItems, item))
        kind.changedItems.push_back(item);
}

bool ClosetChoice::IsPicked(TAB tab, const ClosetItemDto& item) const {
    return Has(ChoiceFor(tab).pickedItems, item);
}

std::string ClosetChoice::ChangedItemNames() const {
    std::string text;
    for (const TabChoice& kind : tabs_)
        for (const ClosetItemDto& item : kind.changedItems)
            text +=
                item.name + (Has(kind.pickedItems, item) ? "" : Message::MyRoomClosetPopupRemoveItem) + "\n";
    return text;
}

Json::Object ClosetChoice::FieldsForServer() const {
    Json::Array types, ids;
    for (const TAB tab :
         {TAB::DRESS_TAB, TAB::COMMENT_PACK_TAB, TAB::BACKGROUND_TAB, TAB::BACKGROUNDMUSIC_TAB}) {
        const TabChoice& kind = ChoiceFor(tab);
        // A tab that wasn't opened has no picks, so without this check it would send 0, the ID for
        // no choice, for the comments or the music.
        if (!kind.wasOpened) continue;
        const auto add = [&](int id) {
            types.push_back(static_cast<int>(tab));
            ids.push_back(id);
        };
        for (const ClosetItemDto& item : kind.pickedItems) add(item.id);
        const bool canBeNone = tab == TAB::COMMENT_PACK_TAB || tab == TAB::BACKGROUNDMUSIC_TAB;
        if (kind.pickedItems.empty() && canBeNone) add(0);
    }
    return {{"setting_type", std::move(types)}, {"setting_id", std::move(ids)}};
}
