// What the welcome opens, and waits for:
//
//     const Closing closing;
//     if (WebPages::Open(page, closing.Note())) co_await closing.Wait();
#pragma once

#include "shell/popups/common_popup_manager.h"

// Notes that the reader has closed something.
class Closing {
public:
    CommonPopupManager::Action Note() const {
        return [isClosed = isClosed_] { *isClosed = true; };
    }
    Task<> Wait() const {
        return Until([isClosed = isClosed_] { return *isClosed; });
    }

private:
    std::shared_ptr<bool> isClosed_ = std::make_shared<bool>();
};

// A popup of another feature, by what fills it (home/opening/cards.h). Null where the app doesn't have it.
template <class Card>
Card* OpenCard(std::string_view path, CommonPopupManager::Action close = {},
               PopupLayoutManager::LAYOUT_TYPE layout = {}, PopupLayoutManager::SIZE_TYPE size = {}) {
    const Layout* popup = Layout::Load(path);
    if (!popup) return nullptr;
    return CommonPopupManager::ShowPopup(popup, std::move(close), layout, size)->template Get<Card>();
}
