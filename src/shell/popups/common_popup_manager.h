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

// `close` runs when the popup is closed. With both layout and size, a shared frame is put behind it. Throws
// if the layout can't be read, which leads back to the title screen: callers needn't check for null.
Object* ShowPopup(std::string_view path, Action close = {}, PopupLayoutManager::LAYOUT_TYPE layout = {},
                  PopupLayoutManager::SIZE_TYPE size = {});

// The same, but returns the component T.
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
Task<bool> AskToRetry();  // after a call without an answer

void ClosePopup();                      // the top one
void Close(const Object& popup);        // wherever it lies
Action TakeClose(const Object& popup);  // takes its `close` callback, for the popup that replaces it
bool IsOpen(const Object& popup);       // false while it fades out after Close
bool IsInFront(const Object& page);     // whether no popup covers this popup, screen or part of one
// After closing a popup: keeps the scene dimmed, as another one opens after this many seconds.
void ExpectPopup(float seconds);

}  // namespace CommonPopupManager
