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

    void SetTopImage();

    void OnTapBackground();  // starts the app, once everything is ready
    void OnTransferButton();
    void OnZephTransferButton();

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    // The steps until the start button appears, in top_scene_controller.cpp.
    Task<> StartTask();
    Task<> LoadServerState();
    Task<> StartNext();  // shows the screen, its popups and the start button
    void ShowIdentity();
    void ShowNotices();
    void ShowStartButton();
    Object& Child(const char* path) const { return *BackgroundPanel->Child(path); }

    // Checks before the reader can start, in top_scene_checks.cpp.
    Task<> LoadAccount();
    Task<> PlsitFraudcheck();      // warns if the account was last used on another device
    Task<> CheckDeviceShortage();  // warns if the device has little free space

    // Popups before the reader can start, in top_scene_notices.cpp.
    void TransferPopupRemind();
    void ShowPolicyPopup();
    Task<> ShowNotificationPermitPopup();
    Task<> ShowBirthdayCautionPopup();
    Task<> WaitPopupCheck();  // waits until the reminder and the terms are closed

    // The title screen's picture, in top_scene_image.cpp.
    Task<> ShowTopImage();
    void CheckInstalledApps();  // the picture depends on them
    void ImageDisp();

    bool isFinishTask_ = false;
    bool isFinishPolicyCheck_ = false;
    bool isFinishTransferPopup_ = false;
    bool checkkeyChain_ = false;  // the account was last used on another device
};
