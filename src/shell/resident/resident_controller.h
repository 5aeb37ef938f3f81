// What the app does on any screen: it asks before it quits, reminds readers who stay away, catches up with
// the server when they come back, and tells them of what the device doesn't keep.
#pragma once

#include "platform/scene/clock.h"
#include "platform/scene/object.h"

class ResidentController : public Component {
public:
    // For what must come to its end, whatever becomes of the screen that began it: tasks started on this one
    // do.
    static ResidentController& Singleton();

    void OnQuit();  // the back key

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;

private:
    Task<> CheckResume(bool startsAgain);
    Task<> ShowTask();
    Task<> TellOfUnsaved();

    double skipped_ = Clock::Skipped();  // by the last frame
    bool isBack_ = false;                // since then
    Ref<Object> quitPopup_;
    bool hasToldOfUnsaved_ = false;
};
