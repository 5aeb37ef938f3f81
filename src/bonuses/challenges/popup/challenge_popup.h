// Popup with the reader's challenges on three tabs: limited, permanent and cleared ones. A tap on a challenge
// opens the screen or popup for its task. After most of these popups, this one opens again with the current
// progress.
#pragma once

#include "bonuses/challenges/data/challenge_dao.h"
#include "platform/ui/ui.h"

class ChallengePopup : public Component {
public:
    enum class TAB { LIMITED_CHALLENGE, NORMAL_CHALLENGE, CLEAR_CHALLENGE };

    static void Show();
    static ChallengePopup* Current();  // the open popup, or null

    // Makes the server check which challenges the reader has cleared. `challengeId`: the challenge whose task
    // was just done. False if the call failed.
    static Task<bool> CheckChallenge(int challengeId = 0);

    void OnCloseButton();
    void OnLimitedChallengeButton() { StartOnce(ChangeTab(TAB::LIMITED_CHALLENGE)); }
    void OnNormalChallengeButton() { StartOnce(ChangeTab(TAB::NORMAL_CHALLENGE)); }
    void OnClearChallengeButton() { StartOnce(ChangeTab(TAB::CLEAR_CHALLENGE)); }
    void OnChallengeHelp();
    void OnOpenGiftButton();  // opens the present box with the gifts
    void OnRewardButton();    // opens the prize wheel

protected:
    void OnCreate() override;

private:
    Task<> ShowTask();
    void AddRouletteButton();
    void ShowRouletteRemaining() const;
    Task<> ChangeTab(TAB next);
    Task<bool> LoadChallenges(TAB tab);
    void MoveBar(TAB to, bool isFirst) const;  // moves the line under the tabs; `isFirst`: at once
    Task<> CrossFadeTo(TAB to);

    void FillTab(TAB tab);
    void FitListToTab(TAB tab) const;
    void MakeOpenRows(TAB tab);
    // `lastView`: when the reader last opened this tab; later challenges are marked as new.
    void FillOpenRow(const Object& row, const ChallengeListDto& challenge, TAB tab,
                     const std::string& lastView);
    void MakeClearedRows();

    std::function<void()> ActionFor(const ChallengeListDto& challenge);
    Task<> ShowTitleScene(int titleId, int charaId);
    Task<> ShowTapChallenge(std::string question, int challengeId);
    Task<bool> IsCleared(int challengeId) const;
    Task<> ShowPopupTessera();
    void ShowBookshelf();

    Task<> StartTutorial(std::string page);

    Object& Contents() const { return *Host().Child("Menu"); }
    Object& List(TAB tab) const;

    std::optional<TAB> nowTab_;
    std::set<TAB> loadedTabs_, filledTabs_;  // `loadedTabs_`: with data; `filledTabs_`: with rows
    float rewardHeight_ = 0;  // height of the prize wheel's button in layout units; 0 if hidden
    bool isClose_ = false;
    // `tutorialFlag_`: the tutorial has to be shown. `isTutorial_`: the tutorial is open.
    bool tutorialFlag_ = false, isTutorial_ = false;
};
