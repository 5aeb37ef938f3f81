// Opens the links with which the device starts the app or returns to it. Its object "DeepLink" exists as long
// as the app runs.
#pragma once

#include "account/links/deep_link.h"
#include "core/storage/session_data_key.h"
#include "platform/scene/object.h"
#include "shell/names/scene_name.h"

class DeepLinkController : public Component {
public:
    // Opens a link from the device. While the app is starting, the link waits.
    void Receive(std::string link);
    // Opens the link now. Only the latest link opens a screen, but every reward is claimed.
    void MoveScene(std::string link);

private:
    Task<> StartTask(std::string text);
    // Claims the rewards and shows their pages. Returns true if the reader has moved on from such a page to
    // another screen: then the link doesn't open anything else.
    Task<bool> ClaimRewards();
    Task<bool> ShowPage(std::string page);  // returns true if the page led to another screen
    Task<> TutorialLimitItem();             // loads the offers for beginners
    void OpenTarget(const DeepLink& link);
    using SceneData = std::map<SessionKey<int>, int>;
    Task<> OpenScene(SceneName scene, SceneData sceneData);

    std::vector<std::string> rewardCodes_;
    int linkCount_ = 0;
};
