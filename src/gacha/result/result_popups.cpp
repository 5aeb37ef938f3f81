/*
 * Opens the popups that follow a play and suspends the calling task until they are closed. Open()
 * ties a popup to a CloseSignal, and both tasks fill the popup's parts before they wait for that
 * signal. A caller can therefore show several popups in a row by awaiting one task after another.
 */
#include "gacha/result/result_popups.h"

#include "gacha/texts.h"
#include "gacha/widgets.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fill.h"

namespace {

struct Opened {
    const Object* popup = nullptr;
    CloseSignal closing;
};

Opened Open(const char* path) {
    const CloseSignal closing;
    // The callback comes from the local signal while the task waits on the copy in Opened, so this
    // relies on copies sharing one state.
    return {CommonPopupManager::ShowPopup(path, closing.AsCallback()), closing};
}

void Fill(const Object& cell, const GetItemInfoDto& item) {
    SetText(cell, "ItemName", item.itemName);
    GachaWidgets::ShowIcon(*cell.Child("ItemIcon"), item.GetItemImageUrl(), item.rate);
}

}  // namespace

// The first item is shown larger than the others.
Task<> GachaResultPopups::ShowAllItems(std::vector<GetItemInfoDto> items) {
    const Opened opened = Open("Prefabs/Popup/GachaEvent/GachaEventResultPopup");
    SetText(*opened.popup, "AttentionLabel", Message::GachaEventAttention);
    const Object& list = *opened.popup->Child("ItemList");
    // The first item has a fixed cell in the layout, so the loop below starts at 1. With an empty
    // list, neither fills a cell.
    if (!items.empty()) Fill(*list.Child("Rows/RareItemBase"), items.front());
    auto* grid = list.First<Grid>();
    for (std::size_t place = 1; place < items.size(); ++place)
        Fill(*list.First<Template>()->Make(&grid->Host()), items[place]);
    // The grid is arranged before the table, so the new cells are in place when the table is laid
    // out.
    grid->Reposition();
    list.First<Table>()->Reposition();
    co_await opened.closing.Wait();
}

Task<> GachaResultPopups::ShowBonus(GetPlayCountItemInfoDto bonus, bool isLast) {
    const Opened opened = Open("Prefabs/Popup/GachaEvent/GachaPlayCountItemPopup");
    SetText(*opened.popup, "ItemName", fmt::format(Message::GachaEventPlayCount, bonus.playCount));
    SetText(*opened.popup, "ItemDetail", bonus.itemName);
    // A bonus is shown without a rarity: with NORMAL, ShowIcon() hides both rare frames.
    GachaWidgets::ShowIcon(*opened.popup->Child("ItemIcon"), bonus.GetItemImageUrl(), GACHA_RATE::NORMAL);
    // The button leads to another scene, so it waits for the last bonus, when no other popup is
    // due.
    SetShown(*opened.popup, "ItemListButton", isLast);
    co_await opened.closing.Wait();
}

// Component of both popups in this file. Only the popup for a bonus has a button for the list of items.
class GachaResultPopup : public Component {
public:
    void OnItemListButton() { CommonSceneManager::Go(SceneName::GachaEventItemListScene); }
};

static const auto type = ComponentType<GachaResultPopup>("GachaResultPopup")
                             .Method("OnItemListButton", &GachaResultPopup::OnItemListButton);
