// The scene after a chapter. It shows the offers in the session's data one by one, and then returns to the
// last screen.
#pragma once

#include "platform/scene/component.h"

class ClearPopupSceneController : public Component {
protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Task<> Check();  // shows all offers, then leaves the scene
    static Task<> Return();
    Task<bool> ShowPopup();  // shows one offer; returns false when the reader leaves the scene
    Task<bool> Recommend();  // returns false if there is nothing to recommend
    Task<> ShowStoryRecommendWebviewPopupPanel();
};
