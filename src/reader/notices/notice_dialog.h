// A notice that slides in from below over a story, and closes at a touch.
#pragma once

#include "platform/scene/object.h"

class NoticeDialog : public Component {
public:
    static constexpr float HIDDEN_POSITION = -360;  // y in units, below the screen

    void Hide();
    bool IsShowing() const { return Host().IsShown(); }
    void OnPress(bool pressed) {
        if (pressed) Hide();
    }

protected:
    void OnCreate() override { Hide(); }

    // Slides the notice up to this y, in units, and then runs `then`.
    void Open(float place, Task<> then);
    static Task<> DoNothing() { co_return; }

private:
    Task<> Showing(float place, Task<> then);
};
