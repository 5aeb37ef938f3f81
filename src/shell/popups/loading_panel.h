// Shows that the app is busy, and blocks touches. One call of Invisibul hides it, however often Visible was
// called.
#pragma once

#include "platform/scene/object.h"

class LoadingPanel : public Component {
public:
    static constexpr int DEFAULT_PANEL_DEPTH = 700;  // above all popups

    // Shows the panel. It blocks touches at once; its pictures and `message` appear half a second later.
    void Visible(int panelDepth = DEFAULT_PANEL_DEPTH, const std::string& message = {});
    void Invisibul();

protected:
    void OnCreate() override;

private:
    void ShowSmallIcon();

    double hiddenSince_ = -1;
};

namespace CommonWebRequest {
LoadingPanel* GetLoadingPanel();  // returns the current scene's panel; creates it if necessary
}
