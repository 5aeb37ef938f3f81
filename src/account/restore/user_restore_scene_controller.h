// The scene for readers whose account the server has deleted, as they hadn't come for more than a year: they
// get it back with the stories that they own, or start anew.
#pragma once

#include "core/json/json.h"
#include "platform/scene/object.h"

class UserRestoreSceneController : public Component {
public:
    Ref<Object> AnnouncePanel, ConfirmPanel, ResultPanel;

    void OnRestoreButton();
    void OnResetButton();
    void OnYesButton();
    void OnNoButton();
    void OnTopButton();

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void Act(Task<> task);
    Task<Json::Tree> Ask(const char* path) const;
    Task<> ShowAccount();
    Task<> Restore();
    Task<> Transfer();
    Task<> BeginAnew();
    Task<> ChangePanel(Ref<Object> from, Ref<Object> to);
    void ShowNames(const Json::Value& account);

    int restoreType_ = 0;
    std::string privateCode_, password_;  // of an account that is to come to this device
    bool isGetUserRestoreApiDone_ = false;
    bool isChanging_ = false;
};
