// The bars of every scene but the title: where the reader is and what they own, above; the sections of the
// app, below. A scene includes the layout "Parts/HeaderFooterPanel" in its main camera, and AwakeScene fills
// it.
#pragma once

#include "platform/ui/ui.h"
#include "shell/header/home_tabs.h"
#include "shell/scenes/screen_bars.h"

class HeaderFooterPanel : public ScreenBars {
public:
    // True once the bars have their final heights. Screens wait for it to lay out what is between them.
    static inline RunState<bool> setPosFlag;

    HeaderFooterPanel();

    void SetSceneName(const std::string& sceneName) override;
    void SetSelectedFooterButton(SelectedFooterButtonType buttonType, bool isHomeActive) override;
    void SetInfoBadge();
    // On the buttons that lead to the challenges and to the reader's room, wherever they stand.
    void SetChallengeBadge(const Object& button);
    void SetVipBadge(const Object& button);
    void CheckNewstopicsDate();              // marks the news button if there is something new
    void OnNewsTopicsButton(Object* badge);  // opens the news; the mark at what was tapped goes
    // After a reply that may have changed the reader's tickets.
    void SetUnlimitedTicket();
    void SetColor();  // of the skin that the reader has chosen
    // Explains the home to readers who haven't been told yet. Ends when nothing is left to say.
    Task<> ShowTutorialInfo();
    // Once, after a ticket was bought: the time that is left leads to what can be read with it.
    void ShowUnlitedTicketTutorial();

    Object* GetHeader() const { return Host().Child("Header"); }
    Object* GetFooter() const { return Host().Child("Footer"); }

    void TapNewsTopicsButton();
    void OnButton1();
    void OnButton2();
    void OnHomeButton();
    void OnBookshelfButton();
    void OnMypageButton();
    void OnChallengeButton();
    void OnPointClick();
    void OnHeartClick();
    void OnTicketClick();

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    static bool IsOnHome();
    void ShowBadges();
    void SetBookshelfBadge();
    void NameFooterButtons();
    void FitSafeArea();
    void ShowBalances();
    void CountDown();
    void MakeRoomBelowTitle(bool isNeeded);  // for the ticket's time
    void Leave(SceneName scene);             // unless something comes first
    void GoToTab(HomeTabs::TAB tab);
    Task<> ExplainTicket();

    // The renewed home comes with a footer of its own. The server may change the home while this one is
    // there.
    const bool isRenewed_;
    int point_ = 0, heart_ = 0;  // as shown
    bool isCountDownFlag_ = false;
    TaskHandle explaining_;  // the ticket
};
