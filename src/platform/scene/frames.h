// The frame: what happens in which order. The app's loop calls Tick 30 times a second; tests call it as they
// like.
#pragma once

namespace Frames {

inline constexpr float kTickSeconds = 1.0f / 30;

// In this order: posted work, touches, starts, updates, tasks, late updates, drawing, tasks that wait for the
// frame's end, destruction, change of scene.
void Tick(float seconds = kTickSeconds);

// What the widgets do in a frame; the app binds them once.
void SetTouchStep(std::function<void()> step);
void SetDrawStep(std::function<void()> step);  // called only when something on the screen has changed

void RequestDraw();  // something on the screen has changed
void Draw();         // now, without a frame
bool IsDrawRequested();

void Pause(bool paused);  // the app goes to the background, or comes back
void EndRun();            // destroys everything: what follows is a new start of the app

}  // namespace Frames
