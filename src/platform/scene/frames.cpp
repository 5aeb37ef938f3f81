/*
 * Runs a frame as a fixed sequence of steps and clears everything away at the end of a run.
 * Drawing happens on demand: RequestDraw sets a flag, which Tick checks once, after the late
 * updates, and which Draw clears. Tick frees destroyed objects last, when the frame's tasks and
 * the change of scene are over.
 */
#include "platform/scene/frames.h"

#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/scene/main_thread.h"
#include "platform/scene/object_life.h"
#include "platform/scene/scenes.h"
#include "platform/scene/tasks.h"

namespace {

std::function<void()> touchStep;
std::function<void()> drawStep;
// Starts as true so that the first Tick draws without a request.
bool drawRequested = true;
int drawingCount = 0;

void Free() {
    Tasks::FreeEnded();  // first, because the tasks' variables may still use their components
    ObjectLife::FreeDestroyed();
}

}  // namespace

namespace Frames {

void Tick(float seconds) {
    Clock::Advance(seconds);
    MainThread::RunPosted();
    if (touchStep) touchStep();
    ObjectLife::StartNewComponents();
    ObjectLife::Update();
    Tasks::RunDue();
    ObjectLife::LateUpdate();
    // A request made by one of the steps below waits for the next Tick.
    if (drawRequested) Draw();
    Tasks::RunEndOfFrame();
    ObjectLife::DestroyDue();
    Scenes::ChangeIfRequested();
    Free();
}

void SetTouchStep(std::function<void()> step) { touchStep = std::move(step); }
void SetDrawStep(std::function<void()> step) { drawStep = std::move(step); }

void RequestDraw() { drawRequested = true; }
void Draw() {
    // Cleared before the step runs, so that a request made while drawing still counts for the next
    // Tick.
    drawRequested = false;
    ++drawingCount;
    if (drawStep) drawStep();
}
bool IsDrawRequested() { return drawRequested; }
int DrawingCount() { return drawingCount; }

void Pause(bool paused) { ObjectLife::Pause(paused); }

// Objects go before the RunStates, because a Template, for example, points into a layout document
// that is kept in one. The touch and draw steps stay set for the next run.
void EndRun() {
    ObjectLife::DestroyEverything();
    Free();
    MainThread::DropPosted();
    RunStateBase::ResetAll();
    RequestDraw();
}

}  // namespace Frames
