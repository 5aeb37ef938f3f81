// Popup with the reader's challenges on three tabs: limited, permanent and cleared ones. A tap on a challenge
// opens the screen or popup for its task. After most of these popups, this one opens again with the current
// progress.
#pragma once

#include "bonuses/challenges/data/challenge_dao.h"
#include "platform/ui/ui.h"

class ChallengePopup : public Component {
public:
    // LIMITED_…: for a few days only; NORMAL_…: permanent; CLEAR_…: cleared.
    enum class TAB { LIMITED_CHALLENGE, NORMAL_CHALLENGE, CLEAR_CHALLENGE };

    static void Show();
    static ChallengePopup* Current();  // the open popup, or null

    // Makes the server check which challenges the reader has cleared. `challengeId`: the challenge whose task
    // was just done. False if the call failed.
    static Task<bool> CheckChallenge(int challengeId = 0);

    void OnCloseButton();
    // Shows the challenges that are open for a few days only.
    void OnLimitedChallengeButton() { StartOnce(ChangeTab(TAB::LIMITED_CHALLENGE)); }
    // Shows the permanent challenges.
    void OnNormalChallengeButton() { StartOnce(ChangeTab(TAB::NORMAL_CHALLENGE)); }
    // Shows the challenges that the reader has cleared.
    void OnClearChallengeButton() { StartOnce(ChangeTab(TAB::CLEAR_CHALLENGE)); }
    void OnChallengeHelp();   // opens a web page about the challenges
    void OnOpenGiftButton();  // opens the present box with the gifts
    void OnRewardButton();    // opens the prize wheel

protected:
    void OnCreate() override;

private:
    Task<> ShowTask();                         // loads and shows the challenges
    void AddRouletteButton();                  // adds a button for the prize wheel, if the server allows it
    void ShowRouletteRemaining() const;        // shows how often the wheel can still be played today
    Task<> ChangeTab(TAB next);                // loads the tab if necessary, and shows it
    Task<bool> LoadChallenges(TAB tab);        // false if loading failed
    void MoveBar(TAB to, bool isFirst) const;  // moves the line under the tabs; `isFirst`: at once
    Task<> CrossFadeTo(TAB to);

    void FillTab(TAB tab);             // fills the tab's list, if it is still empty
    void FitListToTab(TAB tab) const;  // leaves room above the list for the number of cleared challenges
    void MakeOpenRows(TAB tab);        // lists challenges that aren't cleared yet
    // Fills the row of a challenge that isn't cleared yet. `lastView`: when the reader last opened this tab;
    // later challenges are marked as new.
    void FillOpenRow(const Object& row, const ChallengeListDto& challenge, TAB tab,
                     const std::string& lastView);
    void MakeClearedRows();  // lists the challenges that the reader has cleared

    // The action for a tap on the challenge; empty if there is none.
    std::function<void()> ActionFor(const ChallengeListDto& challenge);
    Task<> ShowTitleScene(int titleId, int charaId);  // asks whether to open the title's page
    // Asks the challenge's question. The server decides whether the answer clears the challenge.
    Task<> ShowTapChallenge(std::string question, int challengeId);
    Task<bool> IsCleared(int challengeId) const;  // whether the reader has cleared it; may ask the server
    Task<> ShowPopupTessera();  // explains the passport account (Tessera), and offers to link it
    void ShowBookshelf();       // opens the new stories on the bookshelf

    Task<> StartTutorial(std::string page);  // explains the first challenge, then opens `page`

    Object& Contents() const { return *Host().Child("Menu"); }
    Object& List(TAB tab) const;

    std::optional<TAB> nowTab_;              // the open tab; empty at first
    std::set<TAB> loadedTabs_, filledTabs_;  // `loadedTabs_`: with data; `filledTabs_`: with rows
    float rewardHeight_ = 0;  // height of the prize wheel's button in layout units; 0 if hidden
    bool isClose_ = false;    // the reader has closed the popup
    // `tutorialFlag_`: the tutorial has to be shown. `isTutorial_`: the tutorial is open.
    bool tutorialFlag_ = false, isTutorial_ = false;
};
