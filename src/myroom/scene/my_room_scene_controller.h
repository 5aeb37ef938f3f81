// The reader's room, where they spend time with a character between chapters.
#pragma once

#include "platform/ui/ui.h"

class MyRoomSceneController : public Component {
public:
    void OnTapCharaChangeButton();                        // opens the list of characters
    void OnTapClosetButton();                             // opens the character's clothes and other items
    void OnTapHistoryButton() { Start(ShowMemories()); }  // opens the memories
    void OnTapEventButton();                              // opens the list of events (prize draws)
    void OnTapCoffee();                                   // opens the popup with candies, which end a break
    // Opens the settings for notifications. `buttonNonActionFlag`: 1 if the one about breaks can't be
    // changed.
    void OnTapNoticeButton(int buttonNonActionFlag);
    void OnTapOpenWebView();    // opens a web page about the affection so far
    void OnTapReleasedStory();  // starts the story that the last level has unlocked
    void OnTapFavoriteButton() { Start(ChangeFavorite()); }  // adds or removes a favourite

protected:
    void OnCreate() override;
    void OnStart() override { Start(LoadAndShowRoom()); }

private:
    Task<> LoadAndShowRoom();
    Task<> AskForNextTouch();    // continues the touch tutorial
    Task<> ResponsiveLayout();   // on tall screens, enlarges the header and the footer
    bool OnStartWelcomeStory();  // starts the story for the first visit; false if none is due
    void SetInfo();              // shows the character, their affection and the room
    void SetBanner();
    void SetFooterBadge();  // marks the events if there is a free play that the reader hasn't seen
    void LocalBgmPlay();    // plays the room's music

    // Shows tutorials and popups at the start of a visit, one after the other.
    Task<> ShowOpeningPopups();
    Task<> OpenFirstLevelUpPopup();  // announces the level reached before the first visit
    Task<> OpenAddStoryPopup();      // announces new stories
    void MarkMessagesSeen();         // removes the footer's marks for new messages

    Task<> ShowMemories();
    Task<> ChangeFavorite();   // makes the character a favourite, or no longer one
    void SetIconAfterLevel();  // marks the buttons that have something new
    // Shows a button's mark for something new. `name`: the mark's path in the layout.
    void ShowMark(const char* name) { Host().Child(name)->SetShown(true); }

    bool isDone_ = false;      // true while a call to change the favourite is running
    int releasedStoryId_ = 0;  // story that the last announced level has unlocked; 0: none
};
