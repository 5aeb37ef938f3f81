// Tells the reader after a chapter how long they must wait for the next chapter, and opens it early for
// points. StoryDetail::ShowWaitForNextChapter starts it.
#pragma once

#include "platform/scene/component.h"
#include "storydetail/release/time_release_calls.h"

class TimeReleasePopupController : public Component {
public:
    // Whether the reader pays for later chapters without being asked. NONE: they haven't chosen yet. LATER:
    // they declined. Reset when the reader leaves the story or starts another story.
    enum class SkipPopupStatus { NONE, SKIP, LATER };

    static TimeReleasePopupController& Singleton();
    void ShowPopup() { Start(Run()); }

private:
    Task<> Run();
    Task<bool> Offer();  // offers the next chapter; returns false if the offer must be repeated
    // Returns true if the reader wants to continue now.
    Task<bool> ShowTimeRelase(TimeReleaseStoryInfoDto info);
    // Returns false if the offer must be repeated.
    Task<bool> Release(TimeReleaseStoryInfoDto info);
    Task<> ShowSkipExchanged(int price);  // offers to pay for later chapters automatically
    // Notifies the reader when the chapter opens.
    static void SetSwoonpickNotification(const TimeReleaseStoryInfoDto& info);
    void GotoStoryPlay(int scenarioId);
    void GotoBackScene();
};
