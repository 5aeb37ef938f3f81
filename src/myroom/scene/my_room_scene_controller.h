// The reader's room, where they spend time with a character between chapters.
#pragma once

#include "platform/ui/ui.h"

class MyRoomSceneController : public Component {
public:
    void OnTapCharaChangeButton();
    void OnTapClosetButton();
    void OnTapHistoryButton() { Start(ShowMemories()); }
    void OnTapEventButton();  // opens the list of gacha events
    void OnTapCoffee();       // opens the popup to end or shorten a break
    // `buttonNonActionFlag`: see MyRoomNoticePopup::SetLayout.
    void OnTapNoticeButton(int buttonNonActionFlag);
    void OnTapOpenWebView();    // opens a web page about the affection so far
    void OnTapReleasedStory();  // starts the story that the last level has unlocked
    void OnTapFavoriteButton() { Start(ChangeFavorite()); }

protected:
    void OnCreate() override;
    void OnStart() override { Start(LoadAndShowRoom()); }

private:
    Task<> LoadAndShowRoom();
    Task<> AskForNextTouch();
    Task<> ResponsiveLayout();
    bool OnStartWelcomeStory();  // returns false if no welcome story is due
    void SetInfo();              // shows the character and their affection
    void SetBanner();
    void SetFooterBadge();  // marks a new free play of a gacha
    void LocalBgmPlay();

    Task<> ShowOpeningPopups();
    Task<> OpenFirstLevelUpPopup();
    Task<> OpenAddStoryPopup();
    void MarkMessagesSeen();

    Task<> ShowMemories();
    Task<> ChangeFavorite();
    void SetIconAfterLevel();  // marks the buttons that have something new
    void ShowMark(const char* name) { Host().Child(name)->SetShown(true); }

    bool isDone_ = false;  // true while a call to change the favourite is running
    int releasedStoryId_ = 0;
};
