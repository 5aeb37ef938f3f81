// What the app does on any screen: it asks before it quits, reminds readers who stay away, catches up with
// the server when they come back, and tells them of what the device doesn't keep.
#pragma once

#include "platform/device/date_time.h"
#include "platform/scene/object.h"

class ResidentController : public Component {
public:
    // For what must come to its end, whatever becomes of the screen that began it: tasks started on this one
    // do.
    static ResidentController& Singleton();

    void OnQuit();  // the back key

protected:
    void OnCreate() override;
    void OnPause(bool paused) override;

private:
    void ComeBack();
    Task<> CheckResume(bool startsAgain);
    Task<> ShowTask();
    Task<> TellOfUnsaved();

    std::optional<std::chrono::seconds> pauseStartTime_;  // since 1970; none before the first pause
    Ref<Object> quitPopup_;
    bool hasToldOfUnsaved_ = false;
};
