// Shows that the app is busy, and blocks touches. Calls aren't counted: one Invisibul hides it for all
// callers.
#pragma once

#include "platform/scene/object.h"

class LoadingPanel : public Component {
public:
    static constexpr int DEFAULT_PANEL_DEPTH = 700;

    void Visible(int panelDepth = DEFAULT_PANEL_DEPTH, const std::string& message = {});
    void Invisibul();

protected:
    void OnCreate() override;

private:
    void ShowSmallIcon();

    double hiddenSince_ = -1;  // the app's time
};

namespace CommonWebRequest {
LoadingPanel* GetLoadingPanel();  // the scene's, made when it isn't there
}
