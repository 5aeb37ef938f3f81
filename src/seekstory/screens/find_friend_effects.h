// Effects on top of the pages: notifications, thoughts, and evidence that the reader saves.
#pragma once

#include "platform/ui/ui.h"
#include "seekstory/data/records.h"

namespace Pirou::SeekStory {

// Shows notifications at the top of the screen.
class FindFriendNotificatoinEffect : public Component {
public:
    void Show(std::vector<MNotificationEffect> notifications);  // replaces the current notifications

private:
    Task<> ShowTask(std::vector<MNotificationEffect> notifications);

    TaskHandle playingCoroutine_;
};

// Types out the thoughts one after the other. A tap leads to the next one.
class FindFriendFeelingEffect : public Component {
public:
    Task<> ShowTask(std::vector<MFeelingEffect> thoughts);  // ends when the reader has read all thoughts
    void OnClickNextButton() { tapNextButtonTrigger_ = true; }

private:
    Task<> TypeText(std::string text);

    bool tapNextButtonTrigger_ = false;
};

// Shows evidence that the reader gets. For some of it, the reader first takes a screenshot or saves a
// picture.
class FindFriendEvidenceEffect : public Component {
public:
    Task<> ShowTask(MEvidenceEffect evidence);  // ends when the evidence is hidden again
    void OnClickStart();                        // the reader takes the screenshot or saves the picture
    void Hide();
    void Anim_OnFinishShow();  // called when the evidence has appeared; lets the reader close it
    void Anim_OnFinishHide() { endTrigger_ = true; }

private:
    Task<> Flash();
    Task<> HideAfterDelay();

    MEvidenceEffect data_;
    bool startTrigger_ = false, endTrigger_ = false;
};

}  // namespace Pirou::SeekStory
