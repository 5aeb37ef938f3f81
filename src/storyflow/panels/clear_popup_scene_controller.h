// The scene after a story: offers, one at a time, what the reader's screen has noted in the session, and then
// returns to where the reader came from.
#pragma once

#include "platform/scene/component.h"

class ClearPopupSceneController : public Component {
protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Task<> Check();
    static Task<> Return();  // to where the reader came from
    Task<bool> ShowPopup();  // one offer; false when the reader leaves the scene
    Task<bool> Recommend();  // other stories; false where there are none
    Task<> ShowStoryRecommendWebviewPopupPanel();
};
