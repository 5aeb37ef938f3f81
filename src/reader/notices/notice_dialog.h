// A notice that slides in from below over a story, and closes at a touch.
#pragma once

#include "platform/scene/object.h"

class NoticeDialog : public Component {
public:
    static constexpr float HIDDEN_POSITION = -360;

    void Hide();
    bool IsShowing() const { return Host().IsShown(); }
    void OnPress(bool pressed) {
        if (pressed) Hide();
    }

protected:
    void OnCreate() override { Hide(); }

    // Slides the notice up to `place` and then runs `then`.
    void Open(float place, Task<> then);
    static Task<> Nothing() { co_return; }

private:
    Task<> Showing(float place, Task<> then);
};
