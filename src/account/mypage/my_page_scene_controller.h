// The menu. Its entries lead to everything about the reader, and have badges for news.
#pragma once

#include "core/device/tc_qlink_utility.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"

class MyPageSceneController : public Component {
public:
    void OnShopButton();        // opens the shop's monthly plans
    void OnHistoryButton();     // opens the history of the reader's points, hearts and plans
    void OnShopDetailButton();  // shows how many points and hearts are paid or free
    void OnProfileButton();
    void OnNewsTopicsButton();
    void OnCampaignButton();
    void OnScheduleButton();     // opens a web page that says when chapters open
    void OnEnqueteButton();      // opens the surveys
    void OnNotificationPopup();  // opens the notification settings
    void OnAlbumButton();
    void OnSkinButton();  // opens the choice of a skin for the header and the footer
    void OnLanguageButton();
    void OnTransferButton();       // opens the popup to transfer an account
    void OnTesseraAdressButton();  // opens the items sent by post, and their addresses
    void OnHowToPlayButton();      // opens a web page that explains the app
    void OnQuestionButton();       // opens the web page with frequent questions
    void OnInquiryButton();        // offers to open the support page
    void OnCacheClearButton();
    void OnPolicyButton();  // opens the terms of use
    void OnPrivacyPolicyButton();
    void OnSpecialThanksButton();  // opens the credits
    void OnSupportIdCopyButton();  // copies the reader's ID
    void OnTapBanner();

    Ref<Table> contents;  // the menu's entries; set by the layout

protected:
    void OnCreate() override;
    void OnUpdate() override;  // shows and hides the badges for sales and news

private:
    Task<> StartTask();            // runs when the menu opens: loads and shows its data
    void SetFunction();            // hides entries that the server has turned off
    void ShowTesseraInfo();        // shows the reader's passport account
    void ShowBadges();             // shows badges for new campaigns and profile icons
    void UpdateSurveyEntry();      // enables the entry for surveys if there are any
    void SetButtomBanner();        // shows the links to the service's other pages
    Task<> SetBanner();            // loads the banner that advertises another app
    Task<> ShowOpeningMessages();  // says that a ticket has ended, and opens unread news

    Task<> ClearCache();
    Task<> FollowBanner();  // asks whether to open the advertised page

    // Returns the menu's object with this path.
    Object& Part(std::string_view path) const { return *contents->Host().Child(path); }

    Tacet::TcQLinkBanner banner_;  // advertises another app
};
