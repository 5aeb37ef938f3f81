// Opens and closes popups:
//
//     auto* popup = CommonPopupManager::ShowPopup<GiftPopup>(path, [this] { Reload(); });
//     popup->ShowPopup(story);
//
// The new popup exists at once, so that the caller can fill it. Each scene has its own stack. Main thread
// only.
#pragma once

#include "core/net/cairn_config.h"
#include "platform/scene/layout.h"
#include "shell/popups/message_popup.h"
#include "shell/popups/popup_layout_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/texts/message.h"

namespace CommonPopupManager {

using Action = std::function<void()>;

// Opens the popup whose layout is at `path`. `close` runs when it is closed. With both layout and size, a
// shared frame is put behind it. Throws if the layout can't be read, which leads back to the title screen:
// callers needn't check for null.
Object* ShowPopup(std::string_view path, Action close = {}, PopupLayoutManager::LAYOUT_TYPE layout = {},
                  PopupLayoutManager::SIZE_TYPE size = {});

template <class T>
T* ShowPopup(std::string_view path, Action close = {}, PopupLayoutManager::LAYOUT_TYPE layout = {},
             PopupLayoutManager::SIZE_TYPE size = {}) {
    return ShowPopup(path, std::move(close), layout, size)->Get<T>();
}

// Opens the large message box. By default, it has one button, which closes it.
void ShowPopupMessage(const std::string& message, Action close = {},
                      int fontsize = MessagePopup::DEFAULT_FONT_SIZE, MessagePopup::Format format = {});

// Opens the small message box. `color` is a colour tag for the text. If there are two buttons, a balloon with
// an offer can be shown at the right or the left one.
Object* ShowSmallPopupMessage(const std::string& message, Action close = {},
                              int fontsize = MessagePopup::DEFAULT_FONT_SIZE,
                              MessagePopup::Format format = {}, bool closeButton = false,
                              bool rightBalloon = false,
                              const std::string& color = CairnConfig::LABEL_COLOR_NAVY,
                              bool leftBalloon = false);

// Opens a message box, whether or not the task is awaited. The task ends when the reader has closed it.
Task<> Tell(const std::string& message, MessagePopup::Format format = {});
// Opens a message box with two buttons. Returns true for `yes`, the left one.
Task<bool> Ask(const std::string& message, const std::string& yes, const std::string& no,
               MessagePopup::DelayedButton delayed = {}, const std::string& smallPrint = "");
// Asks whether to try again after a failure. Returns false if the reader gives up.
Task<bool> AskToRetry(const std::string& message = Message::ApiErrorTimeout);

void ClosePopup();                // closes the top popup
void Close(const Object& popup);  // also closes a popup that others cover
// Removes a popup's `close` callback, and returns it, so that another popup can call it.
Action TakeCloseCallback(const Object& popup);
bool IsOpen(const Object& popup);    // false as soon as the popup begins to fade out
bool IsInFront(const Object& page);  // true if no popup covers `page`: a popup, a screen, or a part of one
// Keeps the scene dimmed after a popup has closed, because another one will open after this many seconds.
void ExpectPopup(float seconds);

}  // namespace CommonPopupManager
