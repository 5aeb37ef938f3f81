// Waits until the reader has closed a popup:
//
//     const CloseSignal closing;
//     CommonPopupManager::ShowPopup(path, closing.AsCallback());
//     co_await closing.Wait();
//
// Choice also returns the reader's answer. If they close the popup without one, it returns the value given to
// the constructor:
//
//     const Choice<bool> isSure;
//     CommonPopupManager::ShowPopupMessage(text, isSure.AsCallback(), size,
//                                          {Message::Yes, isSure.AnswerAction(true)});
//     co_return co_await isSure.Wait();
#pragma once

#include "shell/popups/common_popup_manager.h"
#include "shell/popups/is_leaving_screen.h"

class CloseSignal {
public:
    std::function<void()> AsCallback() const {
        return [isClosed = isClosed_] { *isClosed = true; };
    }
    // True once the popup is closed. Stays false if it closed because the reader leaves the screen: callers
    // must not continue then.
    bool IsClosed() const { return *isClosed_ && !IsLeavingScreen(); }
    // Never ends if the popup closed because the reader leaves the screen.
    Task<> Wait() const {
        return Until([closing = *this] { return closing.IsClosed(); });
    }

private:
    std::shared_ptr<bool> isClosed_ = std::make_shared<bool>();
};

template <class T>
class Choice : public CloseSignal {
public:
    explicit Choice(T otherwise = {}) : choice_(std::make_shared<T>(std::move(otherwise))) {}

    const T& Get() const { return *choice_; }  // the reader's answer so far
    void Set(T choice) const { *choice_ = std::move(choice); }
    // A button's action: stores the choice, and closes the top popup.
    std::function<void()> AnswerAction(T choice) const {
        return [choices = *this, choice = std::move(choice)] {
            choices.Set(choice);
            CommonPopupManager::ClosePopup();
        };
    }
    Task<T> Wait() const { return WaitFor(*this); }

private:
    static Task<T> WaitFor(Choice choice) {
        co_await choice.CloseSignal::Wait();
        co_return *choice.choice_;
    }

    std::shared_ptr<T> choice_;
};
