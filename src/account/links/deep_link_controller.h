// Takes the links with which the device opens the app, to where they lead. Its object "DeepLink" lives as
// long as the app.
#pragma once

#include "account/links/deep_link.h"
#include "core/storage/session_data_key.h"
#include "platform/scene/object.h"
#include "shell/names/scene_name.h"

class DeepLinkController : public Component {
public:
    void Receive(std::string link);    // from the device. While the app starts, the link waits
    void MoveScene(std::string link);  // now. Of several the last one counts, but each reward is claimed

private:
    Task<> StartTask(std::string text);
    // True where a page has led the reader on: then that is their way, and not the link's.
    Task<bool> ClaimRewards();
    Task<bool> ShowPage(std::string page);
    Task<> TutorialLimitItem();
    void Go(const DeepLink& link);
    using Wishes = std::map<SessionKey<int>, int>;  // of the session: what the next screen shows
    Task<> MoveTo(SceneName scene, Wishes wishes);

    std::vector<std::string> codes_;  // of rewards that wait
    int links_ = 0;                   // taken so far
};
