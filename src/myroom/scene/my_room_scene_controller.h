// The reader's room, where they spend time with a character between chapters.
#pragma once

#include "platform/ui/ui.h"

class MyRoomSceneController : public Component {
public:
    void OnTapCharaChangeButton();
    void OnTapClosetButton();
    void OnTapHistoryButton() { Start(ShowMemories()); }
    void OnTapEventButton();
    void OnTapCoffee();
    void OnTapNoticeButton(int buttonNonActionFlag);
    void OnTapOpenWebView();    // shows how the affection has grown
    void OnTapReleasedStory();  // starts the story that the last level has unlocked
    void OnTapFavoriteButton() { Start(ChangeFavorite()); }

protected:
    void OnCreate() override;
    void OnStart() override { Start(Enter()); }

private:
    Task<> Enter();
    Task<> AskForNextTouch();
    Task<> ResponsiveLayout();
    bool OnStartWelcomeStory();  // returns true if a story starts now
    void SetInfo();
    void SetBanner();
    void SetFooterBadge();
    void LocalBgmPlay();

    // Shows tutorials and popups at the start of a visit, one after the other.
    Task<> Welcome();
    Task<> OpenFirstLevelUpPopup();
    Task<> OpenAddStoryPopup();
    void MarkMessagesSeen();

    Task<> ShowMemories();
    Task<> ChangeFavorite();
    void SetIconAfterLevel();
    void ShowMark(const char* name) { Host().Child(name)->SetShown(true); }

    bool isDone_ = false;    // a call to change the favourite is running
    int releasedStory_ = 0;  // unlocked by the last level that the reader was told about
};
