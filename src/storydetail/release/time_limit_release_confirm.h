// Opens a chapter before its time, for points. Others start it with StoryDetail::ShowEarlyRelease.
#pragma once

#include "platform/scene/component.h"
#include "storydetail/release/time_release_calls.h"
#include "storydetail/storydetail.h"

class TimeLimitReleaseConfirm : public Component {
public:
    static TimeLimitReleaseConfirm& Singleton();
    void ShowPopup(int gstoryId, int nextChapterId, StoryDetail::Closed closed);

private:
    Task<> Run(int gstoryId, int chapterId, StoryDetail::Closed closed);
    Task<bool> Release(int gstoryId, TimeReleaseStoryInfoDto info);  // true: the chapter begins
    Task<bool> ReadOpened(int gstoryId, int chapterId);
    void StartStory(int gstoryId, int scenarioId);

    bool isRunning_ = false;  // two fingers start one
};
