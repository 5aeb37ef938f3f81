// Opens the links with which the device starts the app or returns to it. Its object "DeepLink" exists as long
// as the app runs.
#pragma once

#include "account/links/deep_link.h"
#include "core/storage/session_data_key.h"
#include "platform/scene/object.h"
#include "shell/names/scene_name.h"

class DeepLinkController : public Component {
public:
    void Receive(std::string link);    // from the device; waits while the app is starting
    void MoveScene(std::string link);  // opens it now; the latest link counts, but each reward is claimed

private:
    Task<> StartTask(std::string text);
    // True if the reader has moved on from a reward's page. Then the link doesn't open anything else.
    Task<bool> ClaimRewards();
    Task<bool> ShowPage(std::string page);
    Task<> TutorialLimitItem();  // reads the offers for beginners
    void OpenTarget(const DeepLink& link);
    using SceneData = std::map<SessionKey<int>, int>;  // session data that tells the next screen what to show
    Task<> MoveTo(SceneName scene, SceneData sceneData);

    std::vector<std::string> rewardCodes_;  // codes of rewards to claim
    int linkCount_ = 0;                     // number of links received so far
};
