// The reader's room, where a character lives with whom they spend time between two chapters.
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
    void OnTapOpenWebView();    // how the affection has grown
    void OnTapReleasedStory();  // that came with a level
    void OnTapFavoriteButton() { Start(ChangeFavorite()); }

protected:
    void OnCreate() override;
    void OnStart() override { Start(Enter()); }

private:
    Task<> Enter();
    Task<> AskForNextTouch();
    Task<> ResponsiveLayout();
    bool OnStartWelcomeStory();  // true: it begins now
    void SetInfo();
    void SetBanner();
    void SetFooterBadge();
    void LocalBgmPlay();

    // What the reader is told when they come, one after the other.
    Task<> Welcome();
    Task<> OpenFirstLevelUpPopup();
    Task<> OpenAddStoryPopup();
    void SettleMessages();

    Task<> ShowMemories();
    Task<> ChangeFavorite();
    void SetIconAfterLevel();
    void ShowMark(const char* name) { Host().Child(name)->SetShown(true); }

    bool isDone_ = false;    // a change of the favourite is under way
    int releasedStory_ = 0;  // by the last level that the reader has been told of
};
