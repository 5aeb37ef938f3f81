/*
 * Passes all calls for popups to one PopupPanel, which is created when it is first needed. The
 * message boxes build on ShowPopup, and Tell, Ask and AskToRetry turn the closing of such a box
 * into a task.
 */
#include "shell/popups/common_popup_manager.h"

#include "shell/popups/close_signal.h"
#include "shell/popups/overlay_parent.h"
#include "shell/popups/popup_panel.h"

namespace {

RunState<Ref<PopupPanel>> mPopupPanel;  // the current scene's popups

PopupPanel& GetPopupPanel() {
    // Callers never get a null panel: an empty reference leads to a new one under the overlay
    // parent.
    if (!*mPopupPanel) {
        Object* panel = Layout::Load("Popup/PopupPanel")->Instantiate(OverlayParent());
        panel->SetName("PopupPanel");
        mPopupPanel = panel->Get<PopupPanel>();
    }
    return **mPopupPanel;
}

}  // namespace

namespace CommonPopupManager {

Object* ShowPopup(std::string_view path, Action close, PopupLayoutManager::LAYOUT_TYPE layout,
                  PopupLayoutManager::SIZE_TYPE size) {
    return GetPopupPanel().Show(*Layout::Load(path), std::move(close), layout, size);
}

void ShowPopupMessage(const std::string& message, Action close, int fontsize, MessagePopup::Format format) {
    ShowPopup("Prefabs/Popup/MessagePopup", std::move(close))
        ->Get<MessagePopup>()
        ->SetData(message, fontsize, std::move(format), false, false, false);
}

Object* ShowSmallPopupMessage(const std::string& message, Action close, int fontsize,
                              MessagePopup::Format format, bool closeButton, bool rightBalloon,
                              const std::string& color, bool leftBalloon) {
    Object* popup = ShowPopup("Prefabs/Popup/MessageSmallPopup", std::move(close));
    // The colour tag has to come before the text that it colours.
    popup->Get<MessagePopup>()->SetData(color + message, fontsize, std::move(format), closeButton,
                                        rightBalloon, leftBalloon);
    return popup;
}

Task<> Tell(const std::string& message, MessagePopup::Format format) {
    const CloseSignal closing;
    ShowSmallPopupMessage(message, closing.AsCallback(), MessagePopup::DEFAULT_FONT_SIZE, std::move(format));
    // Not a coroutine, so the box opens even if nobody awaits the task. The local `closing` may
    // go, because the callback and the task share its flag.
    return closing.Wait();
}

Task<bool> Ask(const std::string& message, const std::string& yes, const std::string& no,
               MessagePopup::DelayedButton delayed, const std::string& smallPrint) {
    // Starts as false, so `no` only has to close the popup, and closing it in another way also
    // counts as no. `yes` stores true before it closes the popup, since the waiting task reads the
    // answer after that.
    const Choice<bool> isYes;
    const Object* popup = ShowSmallPopupMessage(message, isYes.AsCallback(), MessagePopup::DEFAULT_FONT_SIZE,
                                                {yes, isYes.AnswerAction(true), no, ClosePopup, delayed});
    if (!smallPrint.empty()) popup->Get<MessagePopup>()->AddSmallPrint(smallPrint);
    return isYes.Wait();
}

Task<bool> AskToRetry(const std::string& message) {
    // `no` is the right button, so the delay falls on giving up, not on trying again.
    return Ask(message, Message::ApiErrorButtonRetry, Message::ApiErrorButtonGiveup,
               MessagePopup::DelayedButton::Right);
}

void ClosePopup() { GetPopupPanel().Close(); }
void Close(const Object& popup) { GetPopupPanel().Close(popup); }
Action TakeCloseCallback(const Object& popup) { return GetPopupPanel().TakeCloseCallback(popup); }
bool IsOpen(const Object& popup) { return GetPopupPanel().IsOpen(popup); }
bool IsInFront(const Object& page) { return GetPopupPanel().IsInFront(page); }
void ExpectPopup(float seconds) { GetPopupPanel().ExpectPopup(seconds); }

}  // namespace CommonPopupManager
