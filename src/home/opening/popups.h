// What the welcome opens, and waits for.
#pragma once

#include "shell/popups/closing.h"
#include "shell/popups/common_popup_manager.h"

// A popup of another feature, by what fills it (home/cards.h). Null where the app doesn't have it.
template <class Card>
Card* OpenCard(std::string_view path, CommonPopupManager::Action close = {},
               PopupLayoutManager::LAYOUT_TYPE layout = {}, PopupLayoutManager::SIZE_TYPE size = {}) {
    const Layout* popup = Layout::Load(path);
    if (!popup) return nullptr;
    return CommonPopupManager::ShowPopup(popup, std::move(close), layout, size)->template Get<Card>();
}
