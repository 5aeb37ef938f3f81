// The title screen, and all that happens before the reader can begin: who they are, what the server says, and
// what they have to agree to.
#pragma once

#include "platform/ui/ui.h"

class TopSceneController : public Component {
public:
    Ref<Object> BackgroundPanel;    // what is to be seen, with all that belongs to it
    Ref<Object> ControlPanel;       // with the way to transfer an account
    Ref<Object> ZephTransferPopup;  // another such way, for those to whom the server offers it
    Ref<Label> UinfoLabel;          // the reader's id and the app's version

    void SetTopImage();

    void OnTapBackground();  // begins, once everything is ready
    void OnTransferButton();
    void OnZephTransferButton();

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    // The road to the start button: top_scene_controller.cpp
    Task<> StartTask();
    Task<> LoadServerState();
    Task<> StartNext();
    void ShowIdentity();
    void ShowNotices();
    void ShowStartButton();
    Object& Child(const char* path) const { return *BackgroundPanel->Child(path); }

    // Checks: top_scene_checks.cpp
    Task<> FindReader();
    Task<> PlsitFraudcheck();
    Task<> CheckDeviceShortage();

    // Notices: top_scene_notices.cpp
    void TransferPopupRemind();
    void ShowPolicyPopup();
    Task<> ShowNotificationPermitPopup();
    Task<> ShowBirthdayCautionPopup();
    Task<> WaitPopupCheck();

    // The picture: top_scene_image.cpp
    Task<> ShowTopImage();
    void CheckInstalledApps();
    void ImageDisp();

    bool isFinishTask_ = false;         // the start button is there
    bool isFinishPolicyCheck_ = false;  // the terms are agreed, or were before
    bool isFinishTransferPopup_ = false;
    bool checkkeyChain_ = false;  // the account belongs to another device
};
