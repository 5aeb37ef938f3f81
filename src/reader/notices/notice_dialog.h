// What slides over a story from below and goes at a touch: how far love has got, what the reader has found.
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

    // Comes in and then runs the task, if there is one.
    void Open(float place, Task<> then);
    static Task<> Nothing() { co_return; }

private:
    Task<> Showing(float place, Task<> then);
};
