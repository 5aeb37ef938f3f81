// The reader's challenges on three tabs: those of these days, the lasting ones, and those that are cleared.
// Rows lead to where the task is done; whatever opened there, a new popup tells afterwards how things stand.
#pragma once

#include "bonuses/challenges/data/challenge_dao.h"
#include "platform/ui/ui.h"

class ChallengePopup : public Component {
public:
    enum class TAB { LIMITED_CHALLENGE, NORMAL_CHALLENGE, CLEAR_CHALLENGE };

    static void Show();
    static ChallengePopup* Current();  // the one that is open

    // Has the server look at what the reader has done. With an id, this one's task was done just now. False
    // when it hasn't answered.
    static Task<bool> CheckChallenge(int challengeId = 0);

    void OnCloseButton();
    void OnLimitedChallengeButton() { StartOnce(ChangeTab(TAB::LIMITED_CHALLENGE)); }
    void OnNormalChallengeButton() { StartOnce(ChangeTab(TAB::NORMAL_CHALLENGE)); }
    void OnClearChallengeButton() { StartOnce(ChangeTab(TAB::CLEAR_CHALLENGE)); }
    void OnChallengeHelp();
    void OnOpenGiftButton();
    void OnRewardButton();  // to the prize wheel

protected:
    void OnCreate() override;

private:
    Task<> ShowTask();
    void MakeRoomForReward();
    void ShowRouletteRemaining() const;
    Task<> ChangeTab(TAB next);
    Task<bool> Fetch(TAB tab);
    void MoveBar(TAB to, bool isFirst) const;
    Task<> FadeOver(TAB to);

    void Prepare(TAB tab);
    void SetClip(TAB tab) const;
    void MakeOpenRows(TAB tab);
    void FillOpenRow(const Object& row, const ChallengeListDto& challenge, TAB tab,
                     const std::string& lastView);
    void MakeClearedRows();

    // What a tap on the row does; nothing where it leads nowhere.
    std::function<void()> TargetOf(const ChallengeListDto& challenge);
    Task<> ShowTitleScene(int titleId, int charaId);
    Task<> ShowTapChallenge(std::string question, int challengeId);
    Task<bool> IsCleared(int challengeId) const;
    Task<> ShowPopupTessera();
    void ShowBookshelf();

    Task<> StartTutorial(std::string page);

    Object& Menu() const { return *Host().Child("Menu"); }
    Object& List(TAB tab) const;

    std::optional<TAB> nowTab_;
    std::set<TAB> fetched_, built_;
    float rewardHeight_ = 0;  // units that the prize wheel's button takes from the lists
    bool isClose_ = false;
    bool tutorialFlag_ = false, isTutorial_ = false;
};
