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
    void OnUpdate() override;

private:
    Task<> ShowStoryPopupTask(bool isFirstTime);
    void SetInformationPanel();
    void MakeRoomForTexts() const;
    void SetChapters();
    void StartStory(int scenarioId);

    Task<> IntroduceCharacter(bool isFirstTime);
    void RefreshHome();
    void OnIntroductionEnd();
    void ScheduleReminder() const;
    Task<> ShowTutorial();

    Object& Contents() const { return *Host().Child("Sheet"); }
    Object& CharacterPart() const { return *Contents().Child("ScrollPanel/Content/InformationPanel"); }
    Object& StoryTab() const { return *Contents().Child("ScrollPanel/Content/StoryTab"); }
    void SetCloseButtonShown(bool isShown) const;

    int dailyFreeId_ = 0;
    DailyFreeDao detail_;
    Countdown nextOpenDailyFreeTime_;
};
