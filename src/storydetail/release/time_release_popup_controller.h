// After a chapter whose next one still waits: says how long, and opens it for points. Others start it with
// StoryDetail::ShowWait.
#pragma once

#include "platform/scene/component.h"
#include "storydetail/release/time_release_calls.h"

class TimeReleasePopupController : public Component {
public:
    // Whether later chapters are released without a question. It counts until the reader leaves the story.
    enum class SkipPopupStatus { NONE, SKIP, LATER };

    static TimeReleasePopupController& Singleton();
    void ShowPopup() { Start(Run()); }

private:
    Task<> Run();
    Task<bool> Offer();                                       // false: once more, from the beginning
    Task<bool> ShowTimeRelase(TimeReleaseStoryInfoDto info);  // true: the reader wants to read on
    Task<bool> Release(TimeReleaseStoryInfoDto info);
    Task<> ShowSkipExchanged(int price);
    static void SetSwoonpickNotification(const TimeReleaseStoryInfoDto& info);
    void GotoStoryPlay(int scenarioId);
    void GotoBackScene();
};
