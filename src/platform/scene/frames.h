// Runs the app frame by frame. The main loop calls Tick 30 times a second, and less often while nothing
// changes. Tests call it as needed.
#pragma once

namespace Frames {

inline constexpr float kTickSeconds = 1.0f / 30;

// Runs, in this order: posted work, touches, OnStart, OnUpdate, tasks, OnLateUpdate, drawing, tasks that wait
// for the end of the frame, destruction of objects, change of scene.
void Tick(float seconds = kTickSeconds);

// The app sets these once: the functions that handle touches and draw the widgets.
void SetTouchStep(std::function<void()> step);
void SetDrawStep(std::function<void()> step);  // only called after RequestDraw, or by Draw

void RequestDraw();  // call it when something on the screen has changed
void Draw();         // draws immediately, not in the next frame
bool IsDrawRequested();
int DrawingCount();  // how often the screen has been drawn

void Pause(bool paused);  // tells the components that the app goes to the background or returns
void EndRun();            // destroys all objects and resets each RunState, so that the app can start again

}  // namespace Frames
