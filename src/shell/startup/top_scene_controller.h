// The title screen, and everything that happens before the reader can start: it loads their account and the
// server's data, and asks them to agree to the terms.
#pragma once

#include "platform/ui/ui.h"

class TopSceneController : public Component {
public:
    Ref<Object> BackgroundPanel;    // contains everything that is visible
    Ref<Object> ControlPanel;       // contains the button for transferring an account
    Ref<Object> ZephTransferPopup;  // the button that opens a web page for transferring purchases
    Ref<Label> UinfoLabel;          // the reader's id and the app's version

    void SetTopImage();  // loads the picture of the title screen

    void OnTapBackground();       // starts the app, once everything is ready
    void OnTransferButton();      // opens the popup for transferring an account
    void OnZephTransferButton();  // opens a web page for transferring purchases

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    // These are the steps until the start button appears, defined in top_scene_controller.cpp.
    Task<> StartTask();        // runs all steps, from loading the account to the start button
    Task<> LoadServerState();  // loads the reader's state and the catalogue
    Task<> StartNext();        // shows the screen, its popups and the start button
    void ShowIdentity();       // shows the reader's id and the app's version
    void ShowNotices();        // opens popups, such as reminders
    void ShowStartButton();
    // Returns the object at this path in BackgroundPanel.
    Object& Child(const char* path) const { return *BackgroundPanel->Child(path); }

    // These are checks before the reader can start, defined in top_scene_checks.cpp.
    Task<> LoadAccount();          // loads the reader's account from this device
    Task<> PlsitFraudcheck();      // warns if the account was last used on another device
    Task<> CheckDeviceShortage();  // warns if the device has little free space

    // These are popups before the reader can start, defined in top_scene_notices.cpp.
    void TransferPopupRemind();            // reminds the reader to link their account
    void ShowPolicyPopup();                // asks the reader to agree to the terms, if they have changed
    Task<> ShowNotificationPermitPopup();  // a web page about allowing notifications, shown once
    Task<> ShowBirthdayCautionPopup();     // a web page about birthdays, shown once
    Task<> WaitPopupCheck();               // waits until the reminder and the terms are closed

    // These show the title screen's picture. Defined in top_scene_image.cpp.
    Task<> ShowTopImage();      // loads and shows the picture; started by SetTopImage
    void CheckInstalledApps();  // checks for other apps of ours, on which the picture depends
    void ImageDisp();           // makes the picture visible

    bool isFinishTask_ = false;           // all steps are done, and the start button is visible
    bool isFinishPolicyCheck_ = false;    // the reader has agreed to the terms
    bool isFinishTransferPopup_ = false;  // the reminder to link the account is closed
    bool checkkeyChain_ = false;          // the account was last used on another device
};
