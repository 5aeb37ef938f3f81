// Opens and closes popups:
//
//     auto* popup = CommonPopupManager::ShowPopup<GiftPopup>(path, [this] { Reload(); });
//     popup->ShowPopup(story);
//
// The new popup is there at once, so that it can be filled. Each scene has its own stack. Main thread only.
#pragma once

#include "core/net/cairn_config.h"
#include "platform/scene/layout.h"
#include "shell/popups/message_popup.h"
#include "shell/popups/popup_layout_manager.h"
#include "shell/popups/prefab_paths.h"

namespace CommonPopupManager {

using Action = std::function<void()>;

// `close` runs when the popup is closed. Layout and size, both given, put a shared frame behind it. Where the
// layout can't be read, this throws, and the reader gets back to the title screen: nobody needs to ask.
Object* ShowPopup(std::string_view path, Action close = {}, PopupLayoutManager::LAYOUT_TYPE layout = {},
                  PopupLayoutManager::SIZE_TYPE size = {});

// The same for its component.
template <class T>
T* ShowPopup(std::string_view path, Action close = {}, PopupLayoutManager::LAYOUT_TYPE layout = {},
             PopupLayoutManager::SIZE_TYPE size = {}) {
    return ShowPopup(path, std::move(close), layout, size)->Get<T>();
}

void ShowPopupMessage(const std::string& message, Action close = {},
                      int fontsize = MessagePopup::DEFAULT_FONT_SIZE, MessagePopup::Format format = {});

// The usual message box. `color` is a tag in front of the message. The call-outs show beside two buttons
// only.
Object* ShowSmallPopupMessage(const std::string& message, Action close = {},
                              int fontsize = MessagePopup::DEFAULT_FONT_SIZE,
                              MessagePopup::Format format = {}, bool closeButton = false,
                              bool rightBalloon = false,
                              const std::string& color = CairnConfig::LABEL_COLOR_NAVY,
                              bool leftBalloon = false);

// Opens a message box at once. The task waits until it is closed.
Task<> Tell(const std::string& message, MessagePopup::Format format = {});
// The same with two buttons. True for the left one.
Task<bool> Ask(const std::string& message, const std::string& yes, const std::string& no,
               const std::string& smallPrint = "");
Task<bool> AskToRetry();  // what the server hasn't answered

void ClosePopup();                      // the top one
void Close(const Object& popup);        // wherever it lies
Action TakeClose(const Object& popup);  // what it would run when it is closed: for the one that follows it
bool IsOpen(const Object& popup);       // one that was closed lives on for a moment
bool IsInFront(const Object& page);     // a popup, a screen, or a part of one: no popup lies over it
// After a popup was closed: the next one comes in so many seconds, and the scene doesn't flash up in between.
void ExpectPopup(float seconds);

}  // namespace CommonPopupManager
