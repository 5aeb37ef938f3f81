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
    void OnScheduleButton();  // opens a web page that says when chapters open
    void OnEnqueteButton();   // opens the surveys
    void OnNotificationPopup();
    void OnAlbumButton();
    void OnSkinButton();
    void OnLanguageButton();
    void OnTransferButton();
    void OnTesseraAdressButton();  // opens the items sent by post, and their addresses
    void OnHowToPlayButton();
    void OnQuestionButton();  // opens the web page with frequent questions
    void OnInquiryButton();   // offers to open the support page
    void OnCacheClearButton();
    void OnPolicyButton();  // opens the terms of use
    void OnPrivacyPolicyButton();
    void OnSpecialThanksButton();  // opens the credits
    void OnSupportIdCopyButton();
    void OnTapBanner();

    Ref<Table> contents;  // the menu's entries

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Task<> StartTask();
    void SetFunction();  // hides entries that the server has turned off
    void ShowTesseraInfo();
    void ShowBadges();
    void UpdateSurveyEntry();
    void SetButtomBanner();  // shows the links to the service's other pages
    Task<> SetBanner();      // loads the banner that advertises another app
    Task<> ShowOpeningMessages();

    Task<> ClearCache();
    Task<> FollowBanner();

    Object& Part(std::string_view path) const { return *contents->Host().Child(path); }

    Tacet::TcQLinkBanner banner_;
};
