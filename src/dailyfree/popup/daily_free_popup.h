// Popup with the daily character, the free chapters of their story, and a button for the next character.
#pragma once

#include "dailyfree/data/daily_free_dao.h"
#include "platform/device/countdown.h"
#include "platform/ui/ui.h"

class DailyFreePopup : public Component {
public:
    // Loads and shows the character. `isFirstTime`: begins with the animation that introduces them.
    void ShowDailyFreePopup(int dailyFreeId, bool isFirstTime);

    void OnTapNextCharaGacha();  // opens the popup that unlocks the next character
    void OnTapTitleGuide();      // opens a web page about the title
    void OnTapCharaGuide();      // shows the character's profile
    void OnTapStoryDetail();     // opens the character's main story
    void OnCloseButton();

protected:
    void OnUpdate() override;  // shows the time until the next character is free

private:
    Task<> ShowStoryPopupTask(bool isFirstTime);  // loads the character and fills the popup
    void SetInformationPanel();                   // shows the character and their story
    void MakeRoomForTexts() const;                // makes the popup's parts fit long texts
    void SetChapters();                           // lists the free chapters
    void StartStory(int scenarioId);              // closes the popup and starts this chapter

    // Plays the animation, if `isFirstTime`, and shows the tutorial.
    Task<> IntroduceCharacter(bool isFirstTime);
    void RefreshHome();  // updates the daily character on the home screen
    void OnIntroductionEnd();
    void ScheduleReminder() const;  // schedules a notification about the next free character
    Task<> ShowTutorial();          // explains this popup to new readers

    Object& Contents() const { return *Host().Child("Sheet"); }
    Object& CharacterPart() const { return *Contents().Child("ScrollPanel/Content/InformationPanel"); }
    Object& StoryTab() const { return *Contents().Child("ScrollPanel/Content/StoryTab"); }  // the chapters
    void SetCloseButtonShown(bool isShown) const;  // hidden during the animation and the tutorial

    int dailyFreeId_ = 0;              // the daily character's ID
    DailyFreeDao detail_;              // the character and their free chapters
    Countdown nextOpenDailyFreeTime_;  // time until the next character is free
};
