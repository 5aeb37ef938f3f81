// The header and footer of all screens except stories, the title screen and the screen for restoring an
// account. The header shows the scene's name and the reader's balance, the footer the sections of the app. A
// scene includes the layout "Parts/HeaderFooterPanel" in its main camera, and AwakeScene fills it.
#pragma once

#include "platform/ui/ui.h"
#include "shell/header/home_tabs.h"
#include "shell/scenes/screen_bars.h"

class HeaderFooterPanel : public ScreenBars {
public:
    // The header and footer have got their final heights. Stays true until the app ends. The reader's room
    // waits for this before it makes them taller.
    static inline RunState<bool> setPosFlag;

    HeaderFooterPanel();

    void SetSceneName(const std::string& sceneName) override;
    void SetSelectedFooterButton(SelectedFooterButtonType buttonType, bool isHomeActive) override;
    void SetInfoBadge();  // updates the badge of the button for the reader's page
    // `button` opens the challenges: a button in the footer or, on the new home screen, a tab.
    void SetChallengeBadge(const Object& button);
    void SetVipBadge(const Object& button);  // updates the badge of the button for the reader's room
    void CheckNewstopicsDate();              // shows a badge on the news button if there is news
    void OnNewsTopicsButton(Object* badge);  // opens the news, and hides the badge of the tapped button
    // Updates the countdown of the reader's unlimited ticket. Call it after a reply that may have changed
    // their tickets.
    void SetUnlimitedTicket();
    void SetColor();  // applies the skin that the reader has chosen
    // Explains the home to new readers, one balloon after the other. Ends after the last balloon of this
    // visit.
    Task<> ShowTutorialInfo();
    // Explains once, after the reader has bought a ticket, that a tap on the countdown opens the ticket's
    // stories.
    void ShowUnlitedTicketTutorial();

    Object* GetHeader() const { return Host().Child("Header"); }
    Object* GetFooter() const { return Host().Child("Footer"); }

    void TapNewsTopicsButton();  // does the same as a tap on the header's news button
    void OnButton1();            // opens the reader's room; with the new home screen, the rankings
    void OnButton2();            // opens the challenges; with the new home screen, the search
    void OnHomeButton();         // opens the home's main tab
    void OnBookshelfButton();
    void OnMypageButton();
    void OnChallengeButton();
    void OnPointClick();  // opens the shop's tab for points
    void OnHeartClick();
    void OnTicketClick();  // lists the stories that the ticket opens

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    static bool IsOnHome();
    void UpdateFooterBadges();
    void SetBookshelfBadge();
    void FillFooterButtons();
    void FitSafeArea();
    void ShowBalances();
    void UpdateTicketCountdown();
    void MakeRoomBelowTitle(bool isNeeded);
    void GoToSection(SceneName scene);  // opens the scene, unless an offer opens instead
    void GoToTab(HomeTabs::TAB tab);
    Task<> ExplainTicket();

    // Constant, because the server may switch to the other home screen while this panel exists.
    const bool hasNewHome_;
    int point_ = 0, heart_ = 0;
    bool isCountDownFlag_ = false;  // a ticket's countdown is visible
    TaskHandle ticketExplanation_;
};
