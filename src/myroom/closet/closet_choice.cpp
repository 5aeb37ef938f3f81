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

void ClosetChoice::Open(TAB tab, const std::vector<ClosetItemDto>& items) {
    Kind& kind = Of(tab);
    kind = {.isOpen = true};
    std::ranges::copy_if(items, std::back_inserter(kind.inUse),
                         [](const ClosetItemDto& item) { return item.activeFlag == 1; });
    kind.picked = kind.inUse;
}

void ClosetChoice::Tap(TAB tab, const ClosetItemDto& item) {
    Kind& kind = Of(tab);
    if (tab == TAB::COMMENT_PACK_TAB) {
        Turn(kind.picked, item);
        Turn(kind.changed, item);
        return;
    }
    const bool isPutAway = tab == TAB::BACKGROUNDMUSIC_TAB && Has(kind.picked, item);
    kind.picked.clear();
    kind.changed.clear();
    if (!isPutAway) kind.picked.push_back(item);
    if (isPutAway)
        kind.changed = kind.inUse;
    else if (!Has(kind.inUse, item))
        kind.changed.push_back(item);
}

bool ClosetChoice::IsPicked(TAB tab, const ClosetItemDto& item) const { return Has(Of(tab).picked, item); }

std::string ClosetChoice::ChangedItemNames() const {
    std::string text;
    for (const Kind& kind : kinds_)
        for (const ClosetItemDto& item : kind.changed)
            text += item.name + (Has(kind.picked, item) ? "" : Message::MyRoomClosetPopupRemoveItem) + "\n";
    return text;
}

Json::Object ClosetChoice::Settings() const {
    Json::Array types, ids;
    for (const TAB tab :
         {TAB::DRESS_TAB, TAB::COMMENT_PACK_TAB, TAB::BACKGROUND_TAB, TAB::BACKGROUNDMUSIC_TAB}) {
        const Kind& kind = Of(tab);
        if (!kind.isOpen) continue;
        const auto add = [&](int id) {
            types.push_back(static_cast<int>(tab));
            ids.push_back(id);
        };
        for (const ClosetItemDto& item : kind.picked) add(item.id);
        const bool canBeNone = tab == TAB::COMMENT_PACK_TAB || tab == TAB::BACKGROUNDMUSIC_TAB;
        if (kind.picked.empty() && canBeNone) add(0);
    }
    return {{"setting_type", std::move(types)}, {"setting_id", std::move(ids)}};
}
